import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Face } from '@/components/forms/fields/Face';
import { FormScroll } from '@/components/forms/FormScroll';
import { Controller } from '@/components/forms/formState/Controller';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Mobile, Pan } from '@/components/forms/rules';
import { Button } from '@/components/ui/Button';
import { GradientText } from '@/components/ui/GradientText';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { Modal } from '@/components/ui/Modal';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { MYCONTACTS } from '@/graphql/queries';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { term } from '@/translations';
import { getImage } from '@/utils/images';
import { mobileIn } from '@/utils/mobile';
import { isSameCustomer } from '@/utils/sameCustomer';

import { Contact } from './Contact';
import {
  answersFor,
  contactOf,
  type Customer,
  type CustomerAnswers,
  type LeadAnswers,
  personIn,
} from './customer';
import { KnownCustomer } from './KnownCustomer';
import { namesakeIn, withNumber } from './namesake';
import { PersonField } from './PersonFields';
import { earningOf } from './products';

type Props = {
  getState: () => Partial<LeadAnswers>;
  /** The answers about others, who were chosen before. */
  getEarlier?: () => readonly Partial<LeadAnswers>[];
  /** Goes on with a customer as he is entered now, and with the answers about him, if there are any. */
  onChosen: (customer: CustomerAnswers, before?: Partial<LeadAnswers>) => void;
  /** What the customer is for: "Personal", "Pvt Car", "Health" … */
  type?: string;
  /** "Loan" asks for the PAN. */
  producttype?: string;
};

type Values = CustomerAnswers['Contact'] & {
  /** He was added here. Without that, whoever stands here is corrected. */
  isNew: boolean;
};

const LIST_CLOSES = 450;
const pictures = 'pos/dashboard';

/** The first step of every product wizard: one of the partner's customers, or a new one. */
export function AddCustomer({ getState, getEarlier, onChosen, type, producttype }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { width, height } = useWindowDimensions();
  const answers = getState();
  const { control, handleSubmit, formState, reset, setValue, setFocus, watch } = usePlatformForm<Values>({
    mode: 'onChange',
    defaultValues: { ...contactOf(answers.Contact), isNew: false },
  });
  const [open, setOpen] = useState(false);
  const isLoan = producttype === 'Loan';
  const ready = formState.isValid && !formState.isSubmitting;
  const isNew = watch('isNew');
  const known = isNew ? undefined : answers.SelectedContact;
  const mobile = watch('Mobile');
  // Whoever is typed may be a customer already. The number tells while the name is entered, and nobody waits for it here.
  const { rows: sameNumber } = useRead(
    MYCONTACTS,
    { Filters: withNumber(mobile) },
    {
      skip: mobile.length !== 10 || Boolean(known),
      fetchPolicy: 'network-only',
      beside: true,
    },
  );
  const who = { control, getState: () => ({ SelectedContact: known }) };

  /** With somebody who was added or chosen: the same one again, or another customer. */
  const take = (record: Customer | undefined, typed: object) => {
    const all = [answers, ...(getEarlier?.() ?? [])];
    const before = all.find((one) => isSameCustomer(personIn(one), record ?? typed));
    onChosen(answersFor(record ?? before?.SelectedContact, { ...before?.Contact, ...typed }), before);
  };
  const submit = handleSubmit(({ isNew: isAdded, ...person }) => {
    const others = sameNumber.filter(({ Id }) => Id !== personIn(answers).Id);
    const record = namesakeIn(others, person);
    if (isAdded || record) return take(record, person);
    // Whoever stood here is corrected.
    const { Contact: entered, ContactId, SelectedContact } = answers;
    onChosen({ Contact: { ...entered, ...person }, ContactId, SelectedContact }, answers);
  });
  /** A known customer needs nothing more of this step. */
  const choose = (record: Customer) => {
    setOpen(false);
    if (record.Id === known?.Id) return;
    // Whoever was being typed gives way to him, also where this step stays below the wizard.
    reset({ ...contactOf(record), isNew: false });
    take(record, {});
  };

  // The closing list gives the focus back to the field that opened it; the name is what comes next, unless the partner
  // has gone elsewhere by then.
  const [awaitsName, setAwaitsName] = useState(false);
  useEffect(() => {
    if (!awaitsName || open) return;
    const timer = setTimeout(() => {
      setAwaitsName(false);
      setFocus('FullName');
    }, LIST_CLOSES);
    return () => clearTimeout(timer);
  }, [awaitsName, open, setFocus]);
  const addNew = (typed: string) => {
    const begun = { ...contactOf({ Mobile: mobileIn(typed) }), isNew: true };
    for (const name of Object.keys(begun) as (keyof Values)[]) {
      // A message shows for what is wrong, not for what is still to be typed.
      setValue(name, begun[name], { shouldValidate: true, shouldTouch: name === 'Mobile' });
    }
    setOpen(false);
    setAwaitsName(Boolean(begun.Mobile));
  };

  return (
    <View style={styles.page}>
      <Image
        source={getImage(pictures, 'addcustomer-bg.png')}
        style={StyleSheet.absoluteFill}
        contentFit="fill"
        accessible={false}
      />
      <ScreenHeader onPale />
      <FormScroll onDone={() => ready && void submit()}>
        <Imageurl
          path={pictures}
          name="add-customer.png"
          // A short phone needs the room for the button.
          style={{ alignSelf: 'center', width: width * 0.4, height: height * (height < 720 ? 0.1 : 0.2) }}
        />
        {type ? (
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
            {t(known ? 'Select customer for {{type}}' : 'Add customer for {{type}}', { type: t(term(type)) })}
          </Text>
        ) : null}
        <GradientText
          text={t('Earn Up to ₹{{amount}}', { amount: earningOf(type) })}
          style={styles.earning}
        />
        <Text style={[Fonts.ssmall, Fonts.textblue, Fonts.center]}>{t('for Every New Customer')}</Text>
        <Text style={[Fonts.ssmall, Fonts.textblue, Fonts.center, styles.refer]}>{t('You Refer!')}</Text>

        <Controller
          control={control}
          name="Mobile"
          rules={known?.Mobile ? undefined : Mobile(t)}
          render={({ field, fieldState }) => (
            <Face
              label={t('Mobile')}
              text={field.value}
              placeholder={t('Search or add a customer')}
              onPress={() => setOpen(true)}
              expanded={open}
              error={fieldState.error?.message ?? ''}
              leftIcon={<Ionicons name="search" size={18} color={Colors.darkshadow} />}
              icon={<Ionicons name="arrow-forward" size={20} color={Colors.altprimary} />}
            />
          )}
        />
        <KnownCustomer {...who} />
        <PersonField {...who} name="FullName" />
        {isLoan && (
          <PersonField
            {...who}
            name="Pan"
            register={Pan(t, Boolean(known))}
            onFocus={() => setAwaitsName(false)}
          />
        )}
        <View style={[styles.solid, { backgroundColor: Colors.white }]}>
          <Button
            text={known ? 'Continue' : 'Add Customer'}
            onClick={submit}
            disabled={!ready}
            containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
          />
        </View>
        <View style={[styles.tip, { minHeight: height / 10, backgroundColor: Colors.white }]}>
          <Imageurl path={pictures} name="blub.png" />
          <View style={styles.fill}>
            <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>{t('Do you know')}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>
              {t('Invite friends from your contacts and earn when they buy recommended plans')}
            </Text>
          </View>
        </View>
      </FormScroll>
      <Modal visible={open} animationType="slide" onRequestClose={() => setOpen(false)}>
        <Contact
          key={mobile}
          handleBackPress={() => setOpen(false)}
          initialQuery={mobile}
          onSelect={choose}
          onAddNew={addNew}
        />
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  fill: { flex: 1 },
  earning: { alignItems: 'center', marginTop: 4 },
  refer: { marginBottom: 20 },
  // Otherwise the picture shows through a button that rests.
  solid: { marginTop: 8, borderRadius: 14 },
  button: { borderRadius: 14 },
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 20,
    padding: 14,
    borderRadius: 16,
    boxShadow: shadows.card,
  },
});
