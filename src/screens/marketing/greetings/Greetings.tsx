import { useQuery } from '@apollo/client/react';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import dayjs from 'dayjs';
import { Image } from 'expo-image';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { chosenGround } from '@/components/forms/fields/look';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import { MYCONTACTS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { colorOf, initialsOf } from '@/utils/avatar';
import { getMomentDate, toDate } from '@/utils/dates';
import { WENT_WRONG } from '@/utils/plainWords';
import { GetErrValue } from '@/utils/string';

import { EMAIL_TEMPLATES, SEND_BIRTHDAY_EMAILS } from '../documents';
import { Action } from '../parts/Action';
import { templatePictureOf } from '../parts/addresses';
import { Bar } from '../parts/foot';
import { look } from '../parts/look';
import { Page, retryOf } from '../parts/Page';
import { SuccessAlert } from './SuccessAlert';

type Contact = RowOf<ResultOf<typeof MYCONTACTS>>;

/** Sends a birthday e-mail to the contacts who were born on a day. */
export default function Greetings() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  useHoldScreen();
  const [day, setDay] = useState(() => new Date());
  const [selection, setSelection] = useState<string[]>([]);
  const [templateName, setTemplateName] = useState('');
  const [greeted, setGreeted] = useState<string>();
  const [send, sending] = useSave(SEND_BIRTHDAY_EMAILS, {
    silent: true,
    subject: () => dayjs(day).format('YYYY-MM-DD'),
    question: () => ({
      title: 'Send this again?',
      text: 'The last greetings of this day got no answer, so they may have been sent. Some customers could get two.',
      again: 'Send again',
    }),
  });
  const query = useQuery(MYCONTACTS, {
    variables: { Filters: { Conditions: [`DoB,monthday,${dayjs(day).format('YYYY-MM-DD')}`] } },
    fetchPolicy: 'network-only',
  });
  const contacts = query.data?.MyContacts?.Contacts ?? [];
  const allSelected = selection.length === contacts.length;

  const changeDay = (next: Date) => {
    setDay(next);
    setSelection([]);
  };
  const toggle = (id: string) =>
    setSelection((held) => (held.includes(id) ? held.filter((other) => other !== id) : [...held, id]));

  const sendEmails = async () => {
    const outcome = await send({ contactIds: selection, templateName });
    if (!outcome.ok || outcome.data.SendBirthdayEmails !== true) {
      const reason = outcome.ok ? t(WENT_WRONG) : GetErrValue(outcome.error, t);
      const isUnsure = !outcome.ok && outcome.unanswered;
      return Alert.alert(isUnsure ? reason : `${t('Failed to send emails')}: ${reason}`);
    }
    const reached = contacts.filter(({ Id, Email }) => Email && selection.includes(Id));
    setGreeted(reached.flatMap(({ FullName }) => FullName || []).join(', '));
    setSelection([]);
  };

  const list = () => {
    if (query.loading)
      return (
        <View style={styles.waiting}>
          <ActivityInd />
        </View>
      );
    if (!contacts.length)
      return failureOf(query.error) ? (
        <LoadError block onRetry={retryOf(query)} />
      ) : (
        <EmptyState message={t('No birthdays found for this date.')} />
      );
    const label = allSelected ? t('Deselect All') : `${t('Select All')} (${contacts.length})`;
    return (
      <>
        <Press
          label={label}
          role="checkbox"
          checked={allSelected}
          onPress={() => setSelection(allSelected ? [] : contacts.map(({ Id }) => Id))}
          style={[look.row, styles.all]}
        >
          <Tick on={allSelected} />
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{label}</Text>
        </Press>
        {contacts.map((contact) => (
          <ContactRow
            key={contact.Id}
            contact={contact}
            selected={selection.includes(contact.Id)}
            onPress={() => toggle(contact.Id)}
          />
        ))}
      </>
    );
  };

  return (
    <Page title="Birthday Greetings" source={query} has>
      <ScrollView contentContainerStyle={look.column}>
        <DayCard day={day} onChange={changeDay} />
        <Templates chosen={templateName} onChoose={setTemplateName} />
        {list()}
      </ScrollView>
      <Bar>
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
          {t('{{total}} contact(s) selected', { total: selection.length })}
          {templateName ? ` • ${t('Template')}: ${templateName}` : ''}
        </Text>
        <Action
          text={sending ? 'Sending...' : 'Send Birthday Email'}
          icon="email-fast-outline"
          color={Colors.success}
          disabled={!selection.length || !templateName}
          onPress={sendEmails}
        />
      </Bar>
      <SuccessAlert
        visible={greeted !== undefined}
        subtitle={greeted && t('{{names}} will receive your greeting shortly', { names: greeted })}
        onDone={() => setGreeted(undefined)}
      />
    </Page>
  );
}

function Tick({ on }: { on: boolean }) {
  const { Colors } = useTheme();
  return (
    <MaterialCommunityIcons
      name={on ? 'check-circle' : 'circle-outline'}
      size={24}
      color={on ? Colors.success : Colors.shadowlightblue}
    />
  );
}

function DayCard({ day, onChange }: { day: Date; onChange: (day: Date) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [open, setOpen] = useState(false);
  const written = dayjs(day).format('DD MMM YYYY');
  const set = (next: Date) => {
    setOpen(false);
    onChange(next);
  };
  return (
    <>
      <Press label={`${t('Change')}, ${written}`} onPress={() => setOpen(true)} style={[look.card, look.row]}>
        <MaterialCommunityIcons name="cake-variant" size={34} color={Colors.darkPink} />
        <View style={Layout.fill}>
          <Text style={[Fonts.microB, Fonts.fw600, Fonts.textshadow]}>{t('SHOWING\nBIRTHDAYS ON')}</Text>
          <Text style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>{written}</Text>
        </View>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link, look.badge, { backgroundColor: Colors.skyblue }]}>
          <MaterialCommunityIcons name="calendar" /> {t('Change')}
        </Text>
      </Press>
      {open && <DatePanel value={day} display="calendar" onSet={set} onDismiss={() => setOpen(false)} />}
    </>
  );
}

function Templates({ chosen, onChoose }: { chosen: string; onChoose: (name: string) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const query = useQuery(EMAIL_TEMPLATES, {
    variables: { Filters: { Conditions: ['Subject,contains,Birthday Wishes'] } },
    fetchPolicy: 'network-only',
  });
  const names = [...new Set(query.data?.EmailTemplates?.EmailTemplates?.flatMap(({ Name }) => Name ?? []))];
  if (!names.length) return failureOf(query.error) ? <LoadError block onRetry={retryOf(query)} /> : null;
  return (
    <>
      <Text role="heading" style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
        {t('Choose a Theme')}
      </Text>
      <View role="radiogroup" style={look.wrap}>
        {names.map((name) => (
          <Press
            key={name}
            role="radio"
            label={name}
            checked={name === chosen}
            onPress={() => onChoose(name)}
            style={[
              styles.template,
              { backgroundColor: Colors.skyblue },
              name === chosen && { borderColor: Colors.success },
            ]}
          >
            <Image source={templatePictureOf(name)} accessible={false} style={StyleSheet.absoluteFill} />
            {name === chosen && (
              <View style={[styles.check, { backgroundColor: Colors.white }]}>
                <Tick on />
              </View>
            )}
          </Press>
        ))}
      </View>
    </>
  );
}

type RowProps = { contact: Contact; selected: boolean; onPress: () => void };

function ContactRow({ contact: { FullName, DoB, Mobile, Email }, selected, onPress }: RowProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const born = getMomentDate(toDate(DoB)) ?? DoB ?? '';
  return (
    <Press
      role="checkbox"
      label={FullName || Mobile || ''}
      checked={selected}
      onPress={onPress}
      style={[
        look.card,
        look.row,
        styles.contact,
        selected && { borderColor: Colors.success, backgroundColor: chosenGround },
      ]}
    >
      <View style={[look.iconBox, styles.initials, { backgroundColor: colorOf(FullName ?? '') }]}>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.white]}>{FullName ? initialsOf(FullName) : ''}</Text>
      </View>
      <View style={Layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{FullName}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${born}  •  ${Mobile ?? ''}`}</Text>
        <Text numberOfLines={1} style={[Fonts.tiny, Email ? Fonts.textnumber : Fonts.error]}>
          {Email || t('No e-mail address')}
        </Text>
      </View>
      <Tick on={selected} />
    </Press>
  );
}

const styles = StyleSheet.create({
  waiting: { height: 160 },
  all: { justifyContent: 'flex-start', marginVertical: -6 },
  template: {
    width: '32%',
    height: 90,
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 14,
    overflow: 'hidden',
  },
  check: { position: 'absolute', top: 4, right: 4, borderRadius: 12 },
  contact: { padding: 10, borderWidth: 1, borderColor: 'transparent' },
  initials: { borderRadius: 20 },
});
