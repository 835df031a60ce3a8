import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { EmailCheck, FullName, Mobile, Pincode } from '@/components/forms/rules';
import { Avatar } from '@/components/ui/Avatar';
import { cardStyle } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { Notice } from '@/components/ui/Notice';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { keepUp } from '@/screens/onboarding/shared/keepUp';
import { useTheme } from '@/theme';
import { initialsOf } from '@/utils/avatar';
import { getImage } from '@/utils/images';
import { useMe } from '@/utils/me';
import { joined } from '@/utils/string';

import { Fact } from '../facts';
import { layout } from '../layout';
import { pictures } from '../pictures';
import { LINE, tints } from '../tints';
import { plotsSelected, referralStop, type BookingStep } from './booking';
import { useBooking, type NewContact } from './useBooking';
import { useContactLookUp, type Contact } from './useContactLookUp';

const blank: NewContact = { Mobile: '', FullName: '', Email: '', Pincode: '' };

export function ContactDetails({ getState, saveState }: BookingStep) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { RealEstateProjectId, ProjectName, selectedPlots = [] } = getState();
  const stop = referralStop(useMe());
  // The referrer may have decided since the user was last read.
  useEffect(() => {
    if (stop) void keepUp();
  }, [stop]);
  const { control, handleSubmit, formState } = usePlatformForm<{ Contact: NewContact }>({
    mode: 'onChange',
    defaultValues: { Contact: blank },
  });
  const lookUp = useContactLookUp();
  const [{ contact }, setChosen] = useKept<{ contact?: Contact }>(() => ({ contact: undefined }));
  const { book, running } = useBooking(RealEstateProjectId, {
    onTaken: (taken) => saveState({ selectedPlots: selectedPlots.filter((plot) => !taken.includes(plot)) }),
    onKnown: (known) => setChosen({ contact: known }),
  });

  const choose = (chosen: Contact) => {
    Keyboard.dismiss();
    lookUp.search('');
    setChosen({ contact: chosen });
  };
  const submit = contact
    ? () => book(contact, selectedPlots)
    : handleSubmit((values) => book(values.Contact, selectedPlots));
  const isReady = (contact || formState.isValid) && selectedPlots.length > 0 && !stop;

  return (
    <View style={layout.fill}>
      <Image
        source={getImage('pos/dashboard', 'addcustomer-bg.png')}
        contentFit="fill"
        style={StyleSheet.absoluteFill}
        accessible={false}
      />
      <FormScroll
        contentContainerStyle={layout.body}
        footer={
          <ScreenFoot bar>
            <WideButton text="Book Plots" onClick={() => submit()} disabled={!isReady} busy={running} />
          </ScreenFoot>
        }
      >
        <View style={[cardStyle, styles.summary]}>
          <Image
            source={pictures.ticket}
            contentFit="fill"
            style={StyleSheet.absoluteFill}
            accessible={false}
          />
          <View style={styles.choice}>
            {ProjectName ? (
              <View style={layout.line}>
                <Ionicons name="location" size={16} color={tints.green.ink} aria-hidden />
                <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.shrink]}>{ProjectName}</Text>
              </View>
            ) : null}
            <Pill
              start
              text={plotsSelected(selectedPlots.length)}
              ink={Colors.white}
              ground={tints.green.ink}
            />
          </View>
          <Image source={pictures.house} contentFit="contain" style={styles.house} accessible={false} />
        </View>
        {[selectedPlots.length ? undefined : 'Go back and select plots from the map first.', stop].map(
          (warning) =>
            warning && (
              <Notice key={warning} tone="error">
                {t(warning)}
              </Notice>
            ),
        )}
        {contact ? (
          <View style={cardStyle}>
            <View style={layout.row}>
              <Person contact={contact} />
              <Press
                entry
                label={t('Choose another customer')}
                onPress={() => setChosen({ contact: undefined })}
                style={styles.clear}
              >
                <Ionicons name="close-circle" size={26} color={tints.red.ink} />
              </Press>
            </View>
            {contact.Email ? <Fact icon="mail-outline" label="Email" value={contact.Email} /> : null}
            {contact.Pincode ? (
              <Fact icon="location-outline" label="Pincode" value={`${contact.Pincode}`} />
            ) : null}
          </View>
        ) : (
          <View style={[cardStyle, styles.form]}>
            <Input
              control={control}
              name="Contact.Mobile"
              label="Mobile"
              type="phone"
              register={Mobile(t)}
              onChange={lookUp.search}
              onFocus={lookUp.show}
            />
            <View>
              <Input
                control={control}
                name="Contact.FullName"
                label="Full Name"
                register={FullName(t)}
                onFocus={lookUp.hide}
              />
              <Input
                control={control}
                name="Contact.Email"
                label="Email"
                type="email"
                register={EmailCheck(t, true)}
                onFocus={lookUp.hide}
              />
              <Input
                control={control}
                name="Contact.Pincode"
                label="Pincode"
                type="digits"
                maxLength={6}
                register={Pincode(t)}
                onFocus={lookUp.hide}
              />
              {lookUp.suggestions.length > 0 && (
                <View style={[cardStyle, styles.suggestions]}>
                  {lookUp.looking ? (
                    <Spinner small />
                  ) : (
                    lookUp.suggestions.map((found) => (
                      <Press
                        key={found.Id}
                        role="option"
                        label={joined(', ', found.FullName, found.Mobile)}
                        onPress={() => choose(found)}
                        style={[layout.row, styles.suggestion]}
                      >
                        <Person contact={found} size={34} />
                        <Ionicons name="chevron-forward" size={16} color={Colors.shadow} />
                      </Press>
                    ))
                  )}
                </View>
              )}
            </View>
          </View>
        )}
      </FormScroll>
    </View>
  );
}

function Person({ contact, size }: { contact: Contact; size?: number }) {
  const { Fonts } = useTheme();
  return (
    <>
      <Avatar letters={initialsOf(contact.FullName ?? '').charAt(0)} size={size} />
      <View style={layout.fill}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {contact.FullName}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{contact.Mobile}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', paddingVertical: 4, overflow: 'hidden' },
  choice: { flex: 1, gap: 6, paddingVertical: 8 },
  house: { width: 88, height: 68 },
  form: { gap: 0, paddingBottom: 4 },
  clear: { alignItems: 'flex-end' },
  suggestions: {
    position: 'absolute',
    top: -6,
    left: 0,
    right: 0,
    padding: 4,
    gap: 0,
    borderWidth: 1,
    borderColor: LINE,
  },
  suggestion: { paddingHorizontal: 8, paddingVertical: 3 },
});
