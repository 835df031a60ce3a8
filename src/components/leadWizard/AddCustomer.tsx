import Ionicons from '@expo/vector-icons/Ionicons';
import { useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Face } from '@/components/forms/fields/Face';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { Controller } from '@/components/forms/formState/Controller';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { FullName, Mobile, Pan } from '@/components/forms/rules';
import { Button } from '@/components/ui/Button';
import { GradientText } from '@/components/ui/GradientText';
import { Imageurl } from '@/components/ui/Imageurl';
import { Modal } from '@/components/ui/Modal';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { term } from '@/translations';
import { getImage } from '@/utils/images';
import { mobileIn } from '@/utils/mobile';

import { Contact } from './Contact';
import { contactOf, earningOf, type Customer, type CustomerAnswers, type LeadAnswers } from './customer';

type Props = {
  getState: () => Partial<Pick<LeadAnswers, 'ContactId' | 'Contact'>>;
  saveState: (answers: CustomerAnswers & Pick<LeadAnswers, 'Id'>) => void;
  next: () => void;
  /** What the customer is for: "Personal", "Pvt Car", "Health" … */
  type?: string;
  /** "Loan" asks for the PAN. */
  producttype?: string;
  /** The customer that the wizard was opened for. */
  selectedContact?: Customer;
};

const LIST_CLOSES = 450;
const pictures = 'pos/dashboard';
const names = ['FullName', 'Mobile', 'Pan', 'DoB', 'Email', 'Pincode'] as const;

/** The first step of every product wizard: one of the partner's customers, or a new one. */
export function AddCustomer({ getState, saveState, next, type, producttype, selectedContact }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { width, height } = useWindowDimensions();
  const params = useRoute().params as { selectedContact?: Customer } | undefined;

  const given = selectedContact ?? params?.selectedContact;
  const [customer, setCustomer] = useState(given);
  const [open, setOpen] = useState(false);
  const isLoan = producttype === 'Loan';
  const { control, handleSubmit, formState, setValue, setFocus } = usePlatformForm<
    Pick<CustomerAnswers, 'Contact'>
  >({ mode: 'onChange', defaultValues: { Contact: contactOf(customer) } });
  const ready = formState.isValid && !formState.isSubmitting;

  const applyToForm = (chosen: Customer) => {
    const contact = contactOf(chosen);
    for (const name of names) {
      const isShown = name === 'FullName' || name === 'Mobile' || name === 'Pan';
      setValue(`Contact.${name}`, contact[name], {
        shouldValidate: isShown,
        // A message shows for what is wrong, not for what is still to be typed.
        shouldTouch: name === 'Mobile' || Boolean(contact[name]),
      });
    }
  };

  const choose = (chosen: Customer) => {
    setCustomer(chosen);
    applyToForm(chosen);
    setOpen(false);
  };
  // The closing list gives the focus back to the field that opened it; the name is what comes next, unless the partner
  // has gone elsewhere by then.
  const [awaitsName, setAwaitsName] = useState(false);
  useEffect(() => {
    if (!awaitsName || open) return;
    const timer = setTimeout(() => {
      setAwaitsName(false);
      setFocus('Contact.FullName');
    }, LIST_CLOSES);
    return () => clearTimeout(timer);
  }, [awaitsName, open, setFocus]);
  const addNew = (typed: string) => {
    choose({ Mobile: mobileIn(typed) });
    setAwaitsName(Boolean(mobileIn(typed)));
  };

  const savedFor = useRef<Partial<CustomerAnswers['Contact']> & { Id?: string | null }>({});
  const save = (contact: CustomerAnswers['Contact']) => {
    const known = customer?.Id ? customer : undefined;
    const before = savedFor.current;
    // A new customer is a known one as soon as his lead is stored.
    const isSame = before.Id
      ? known?.Id === before.Id
      : contact.Mobile === before.Mobile || (!known && contact.FullName === before.FullName);
    savedFor.current = { ...contact, Id: known?.Id };
    saveState({
      // What later steps have made and asked is his, also once his name or number is mended.
      ...(!isSame && { Id: undefined }),
      Contact: { ...(isSame && getState().Contact), ...contact },
      ContactId: known?.Id ?? undefined,
      SelectedContact: known,
    });
    next();
  };

  // A known customer needs nothing of this step. Coming back to it, the partner finds him here.
  const passOver = useRef(() => {});
  useEffect(() => {
    passOver.current = () => {
      if (customer?.Id && getState().ContactId !== customer.Id) save(contactOf(customer));
    };
  });
  const id = customer?.Id;
  useEffect(() => {
    if (id) passOver.current();
  }, [id]);
  // Nothing of it is seen when the wizard was opened for him.
  if (id && customer === given && getState().ContactId !== id) return <View style={styles.page} />;

  return (
    <View style={styles.page}>
      <Image
        source={getImage(pictures, 'addcustomer-bg.png')}
        style={StyleSheet.absoluteFill}
        contentFit="fill"
        accessible={false}
      />
      <ScreenHeader onPale />
      <FormScroll onDone={() => ready && void handleSubmit(({ Contact: contact }) => save(contact))()}>
        <Imageurl
          path={pictures}
          name="add-customer.png"
          // A short phone needs the room for the button.
          style={{ alignSelf: 'center', width: width * 0.4, height: height * (height < 720 ? 0.1 : 0.2) }}
        />
        {type ? (
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
            {t(id ? 'Select customer for {{type}}' : 'Add customer for {{type}}', { type: t(term(type)) })}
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
          name="Contact.Mobile"
          rules={Mobile(t)}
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
        <Input
          control={control}
          name="Contact.FullName"
          label="Full Name"
          register={FullName(t)}
          autoComplete="off"
          maxLength={60}
        />
        {isLoan && (
          <Input
            control={control}
            name="Contact.Pan"
            label="Pan"
            onFocus={() => setAwaitsName(false)}
            register={Pan(t)}
            autoCapitalize="characters"
            maxLength={10}
          />
        )}
        <View style={[styles.solid, { backgroundColor: Colors.white }]}>
          <Button
            text={id ? 'Continue' : 'Add Customer'}
            onClick={() => handleSubmit(({ Contact: contact }) => save(contact))()}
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
          key={customer?.Mobile}
          handleBackPress={() => setOpen(false)}
          initialQuery={String(customer?.Mobile ?? '')}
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
