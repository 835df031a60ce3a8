import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { chosenGround } from '@/components/forms/fields/fieldStyles';
import { Avatar } from '@/components/ui/Avatar';
import { Card, cardStyle } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Image } from '@/components/ui/Image';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import type { RowOf } from '@/graphql/builder';
import { MYCONTACTS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { useDay } from '@/hooks/useDay';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { colorOf, initialsOf } from '@/utils/avatar';
import { getMomentDate, toDate, toDateStr, writeDay } from '@/utils/dates';
import { WENT_WRONG } from '@/utils/plainWords';
import { GetErrValue, ZERO_DAY } from '@/utils/string';

import { templatePictureOf } from '../addresses';
import { EMAIL_TEMPLATES, SEND_BIRTHDAY_EMAILS } from '../documents';
import { layout } from '../layout';
import { SuccessAlert } from './SuccessAlert';

type Contact = RowOf<ResultOf<typeof MYCONTACTS>>;

type Entries = {
  /** Another day than today. */
  chosen?: Date;
  /** Who is to be greeted. */
  selection: string[];
  templateName: string;
};

/** Sends a birthday e-mail to the contacts who were born on a day. */
export default function Greetings() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [{ chosen, selection, templateName }, enter] = useKept<Entries>(() => ({
    selection: [],
    templateName: '',
  }));
  const set = (change: Partial<Entries>) => enter((now) => ({ ...now, ...change }));
  const today = useDay();
  const day = chosen ?? new Date(today);
  const [greeted, setGreeted] = useState<string>();
  const [send, sending] = useSave(SEND_BIRTHDAY_EMAILS, { silent: true });
  const read = useRead(
    MYCONTACTS,
    { Filters: { Conditions: [`DoB,monthday,${toDateStr(day)}`] } },
    { fetchPolicy: 'network-only' },
  );
  // Where no birthday is known the server keeps a date of its own, and that one is a 1 January.
  const contacts = read.rows.filter(({ DoB }) => !DoB?.startsWith(ZERO_DAY));
  // Who was ticked on another day, be it yesterday, is not to be seen here and gets nothing.
  const selected = contacts.filter(({ Id }) => selection.includes(Id));
  const contactIds = selected.map(({ Id }) => Id);
  const allSelected = selected.length === contacts.length;

  const toggle = (id: string) =>
    enter(({ selection: held, ...rest }) => ({
      ...rest,
      selection: held.includes(id) ? held.filter((other) => other !== id) : [...held, id],
    }));

  const sendEmails = async () => {
    const outcome = await send(
      { contactIds, templateName },
      { label: t('Birthday e-mails'), subject: toDateStr(day) },
    );
    if (!outcome.ok || outcome.data.SendBirthdayEmails !== true) {
      const reason = outcome.ok ? t(WENT_WRONG) : GetErrValue(outcome.error, t).trim();
      const isUnsure = !outcome.ok && outcome.unanswered;
      return Alert.alert(isUnsure ? reason : `${t('Failed to send emails')}: ${reason}`);
    }
    setGreeted(selected.flatMap(({ Email, FullName }) => (Email && FullName) || []).join(', '));
    enter((now) => ({ ...now, selection: now.selection.filter((id) => !contactIds.includes(id)) }));
  };

  const all = allSelected ? t('Deselect All') : `${t('Select All')} (${contacts.length})`;
  const foot = (
    <ScreenFoot>
      <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
        {t('{{total}} contact(s) selected', { total: selected.length })}
        {templateName ? ` • ${t('Template')}: ${templateName}` : ''}
      </Text>
      <WideButton
        text={sending ? 'Sending...' : 'Send Birthday Email'}
        Icon={<Ionicons name="mail-outline" size={20} color={Colors.white} />}
        color={Colors.success}
        disabled={sending || !selected.length || !templateName}
        onClick={sendEmails}
      />
    </ScreenFoot>
  );

  return (
    <>
      <Page title="Birthday Greetings" foot={foot}>
        <DayCard day={day} onChange={(next) => set({ chosen: next })} />
        <Templates chosen={templateName} onChoose={(name) => set({ templateName: name })} />
        <Loaded
          block
          read={read.state === 'content' && !contacts.length ? { ...read, state: 'empty' } : read}
          empty={<EmptyState icon="gift-outline" message={t('No birthdays found for this date.')} />}
        >
          <Press
            label={all}
            role="checkbox"
            checked={allSelected}
            onPress={() => set({ selection: allSelected ? [] : contacts.map(({ Id }) => Id) })}
            style={[layout.row, styles.all]}
          >
            <Tick on={allSelected} />
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{all}</Text>
          </Press>
          {contacts.map((contact) => (
            <ContactRow
              key={contact.Id}
              contact={contact}
              selected={selected.includes(contact)}
              onPress={() => toggle(contact.Id)}
            />
          ))}
        </Loaded>
      </Page>
      <SuccessAlert
        visible={greeted !== undefined}
        subtitle={greeted && t('{{names}} will receive your greeting shortly', { names: greeted })}
        onDone={() => setGreeted(undefined)}
      />
    </>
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
  const written = writeDay(day);
  const set = (next: Date) => {
    setOpen(false);
    onChange(next);
  };
  return (
    <>
      <Card label={`${t('Change')}, ${written}`} onPress={() => setOpen(true)} style={layout.row}>
        <MaterialCommunityIcons name="cake-variant" size={34} color={Colors.darkPink} />
        <View style={Layout.fill}>
          <Text style={[Fonts.microB, Fonts.fw600, Fonts.textshadow]}>{t('SHOWING\nBIRTHDAYS ON')}</Text>
          <Text style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>{written}</Text>
        </View>
        <Pill text={t('Change')} icon="calendar-outline" ink={Colors.textLink} ground={Colors.skyblue} />
      </Card>
      {open && <DatePanel value={day} display="calendar" onSet={set} onDismiss={() => setOpen(false)} />}
    </>
  );
}

function Templates({ chosen, onChoose }: { chosen: string; onChoose: (name: string) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const read = useRead(
    EMAIL_TEMPLATES,
    { Filters: { Conditions: ['Subject,contains,Birthday Wishes'] } },
    { fetchPolicy: 'network-only' },
  );
  const names = [...new Set(read.rows.flatMap(({ Name }) => Name ?? []))];
  if (!names.length) return <Loaded block read={read} empty={null} />;
  return (
    <>
      <Text role="heading" style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
        {t('Choose a Theme')}
      </Text>
      <View role="radiogroup" style={layout.wrap}>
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
        cardStyle,
        layout.row,
        styles.contact,
        selected && { borderColor: Colors.success, backgroundColor: chosenGround },
      ]}
    >
      <Avatar letters={FullName ? initialsOf(FullName) : ''} ground={colorOf(FullName ?? '')} size={40} />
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
});
