import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { tellFailure } from '@/components/ui/tellFailure';
import { WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useNav } from '@/hooks/useNav';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { atTimeOf, getMomentDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';

import { DAY, TIME } from './moments';
import { QrDialog } from './QrDialog';
import { useMeetingSave, type MadeMeeting } from './useMeetingSave';

const fields = [
  { name: 'Title', label: 'Meeting Title *', placeholder: 'e.g. Monthly Team Review' },
  { name: 'Description', label: 'Description', placeholder: 'Brief agenda...' },
  { name: 'Location', label: 'Location', placeholder: 'e.g. Conference Room A' },
] as const;

const choosers = [
  { mode: 'date', icon: 'calendar-outline', label: 'Choose a date', format: DAY },
  { mode: 'time', icon: 'time-outline', label: 'Choose a time', format: TIME },
] as const;

/** Makes a meeting and shows its QR code. */
export default function MeetingCreate() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const [entries, setEntries] = useKept(() => ({
    Title: '',
    Description: '',
    Location: '',
    moment: new Date(),
  }));
  const { moment, ...texts } = entries;
  const [choosing, setChoosing] = useState<'date' | 'time'>();
  // The code is shown nowhere else, so it comes back with the app.
  const [{ meeting }, setMade] = useKept<{ meeting?: MadeMeeting }>(() => ({ meeting: undefined }));
  const [send, sending] = useMeetingSave();

  const take = (picked: Date) => {
    const chosen = choosing === 'date' ? atTimeOf(picked, moment) : atTimeOf(moment, picked);
    setEntries((before) => ({ ...before, moment: chosen }));
    setChoosing(undefined);
  };

  const create = async () => {
    if (!texts.Title.trim()) return Alert.alert(t('Required'), t('Please enter a meeting title.'));
    const outcome = await send({ input: { ...texts, MeetingDate: moment.toISOString() } });
    if (!outcome.ok) tellFailure(outcome);
    else setMade({ meeting: outcome.data.CreateMeeting ?? undefined });
  };

  // Whoever left before the code came would have a meeting that nobody can attend.
  const leave = () => {
    if (!sending) return nav.goBack();
    showMessage({ type: 'info', message: t('The QR code is on its way. It is shown only here.') });
  };

  return (
    <Page fixed title="Create Meeting" header={{ home: false, onPress: leave }}>
      <FormScroll contentContainerStyle={styles.page}>
        <Card style={styles.card}>
          {fields.map(({ name, label, placeholder }) => (
            <FloatingLabelInput
              key={name}
              label={t(label)}
              placeholder={t(placeholder)}
              value={texts[name]}
              onChangeText={(text) => setEntries((before) => ({ ...before, [name]: text }))}
              {...(name === 'Description' && { multiline: true, minHeight: 80 })}
            />
          ))}
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>{t('Meeting Date & Time')}</Text>
          <View style={[Layout.row, styles.choosers]}>
            {choosers.map(({ mode, icon, label, format }) => (
              <Press
                key={mode}
                entry
                label={`${t(label)}: ${getMomentDate(moment, format)}`}
                onPress={() => setChoosing(mode)}
                style={[styles.chooser, { backgroundColor: Colors.shadowmediumblue }]}
              >
                <Ionicons name={icon} size={18} color={Colors.textLink} />
                <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
                  {getMomentDate(moment, format)}
                </Text>
              </Press>
            ))}
          </View>
        </Card>
        <WideButton
          text="Generate QR Code"
          Icon={<Ionicons name="qr-code-outline" size={20} color={Colors.white} />}
          color={Colors.primary}
          busy={sending}
          onClick={create}
        />
      </FormScroll>
      {choosing && (
        <DatePanel
          key={choosing}
          mode={choosing}
          display="calendar"
          is24Hour={false}
          value={moment}
          onSet={take}
          onDismiss={() => setChoosing(undefined)}
        />
      )}
      {meeting && (
        <QrDialog
          key={meeting.Id}
          meeting={meeting}
          onClosed={() =>
            setMade((held) =>
              held.meeting === meeting ? { meeting: { ...meeting, IsActive: false } } : held,
            )
          }
          onDismiss={() => setMade({ meeting: undefined })}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  card: { gap: 0 },
  choosers: { gap: 10, marginTop: 6 },
  chooser: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 48, borderRadius: 12 },
});
