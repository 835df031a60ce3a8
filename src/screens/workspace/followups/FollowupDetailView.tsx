import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { useEntries } from '@/entries/useEntries';
import { useCorrection } from '@/hooks/useCorrection';
import { useKeyboardOpen } from '@/hooks/useKeyboardOpen';
import { useNewest } from '@/hooks/useNewest';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';

import type { PageProps } from '../frame/stacks';
import { alertFailure } from '../shared/alertFailure';
import { FormCard, formContent, NameField } from '../shared/fields';
import { FootButton } from '../shared/GradientButton';
import { HAZE, HeaderButton, HomeButton, PageHeader } from '../shared/PageHeader';
import { call, sendSms } from '../shared/reach';
import { page } from '../shared/styles';
import { NotesCard, ScheduleCard } from './cards';
import {
  CONTACT_FOLLOWUPS,
  FOLLOWUP_FEEDBACKS,
  FOLLOWUP_STATUSES,
  UPDATE_FOLLOWUP,
  type Followup,
} from './documents';
import { MEETING_ACCENT, toRow, type FollowupRow } from './rows';
import { faultOf, limitsOfPlanned, type Schedule } from './schedule';

type Entries = Schedule & { status: string; feedback: string; notes: string };

const entriesOf = ({ Status, Feedback, Notes, StartDate, EndDate }: Followup): Entries => ({
  status: Status || 'Open',
  feedback: Feedback ?? '',
  notes: Notes ?? '',
  start: toDate(StartDate),
  end: toDate(EndDate),
});

export default function FollowupDetailView({ route }: PageProps<'ProspectDetail'>) {
  const [raw, readAgain] = useNewest(CONTACT_FOLLOWUPS, route.params.prospect.raw);
  const isTyping = useKeyboardOpen();
  const [limits] = useState(limitsOfPlanned);
  const [{ status, feedback, notes, ...schedule }, setEntries, form, stored] = useEntries(raw, entriesOf);
  const enter = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));

  const { start, end } = schedule;
  const Input = {
    Id: raw.Id,
    Status: status || 'Open',
    ...((feedback || stored.feedback) && { Feedback: feedback }),
    Notes: notes,
    ...(start && { StartDate: start.toISOString() }),
    ...(end && { EndDate: end.toISOString() }),
  };
  const [update, saving] = useCorrection(UPDATE_FOLLOWUP, {
    forms: [form],
    readAgain,
    variables: () => ({ Input }),
    silent: true,
  });

  const save = async () => {
    const fault = faultOf(schedule, stored);
    if (fault) return Alert.alert(fault);
    const outcome = await update();
    if (!outcome.ok) return alertFailure(outcome.error, 'Failed to update follow-up.');
    showMessage({ message: 'Follow-up updated', type: 'success', duration: 2500 });
  };

  return (
    <View style={page}>
      <PageHeader title="Follow-Up details" keepTitle right={<HomeButton />}>
        {/* A small phone has no room for the notes between this and its keyboard. */}
        {isTyping ? null : <Summary followup={toRow(raw)} />}
      </PageHeader>
      <FormScroll
        contentContainerStyle={formContent}
        footer={<FootButton text={saving ? 'Saving…' : 'Save Changes'} busy={saving} onPress={save} />}
      >
        <FormCard title="Status" icon="check-circle">
          <NameField
            bare
            label="Status"
            placeholder="Open"
            query={FOLLOWUP_STATUSES}
            value={status}
            onChange={(name) => enter({ status: name })}
          />
        </FormCard>
        <FormCard title="Feedback" icon="message-circle" color={MEETING_ACCENT} delay={60}>
          <NameField
            bare
            optional
            label="Feedback"
            placeholder="Select feedback…"
            query={FOLLOWUP_FEEDBACKS}
            value={feedback}
            onChange={(name) => enter({ feedback: name })}
          />
        </FormCard>
        <ScheduleCard schedule={schedule} limits={limits} onChange={enter} delay={120} />
        <NotesCard notes={notes} onChange={(text) => enter({ notes: text })} delay={180} />
      </FormScroll>
    </View>
  );
}

function Summary({ followup: { name, ref: type, createdAt, phone } }: { followup: FollowupRow }) {
  const { Fonts } = useTheme();
  return (
    <>
      <View style={styles.who}>
        <Text numberOfLines={2} style={[Fonts.regular, Fonts.fw700, Fonts.white, styles.fill]}>
          {name}
        </Text>
        <HeaderButton icon="phone" label={`Call ${name}`} onPress={() => call(phone, 'customer')} />
        <HeaderButton
          icon="message-square"
          label={`Message ${name}`}
          onPress={() => sendSms(phone, 'customer')}
        />
      </View>
      <View style={styles.facts}>
        <View style={styles.fill}>
          <Text style={[Fonts.tiny, styles.caption]}>Type :</Text>
          <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.white]}>
            {type}
          </Text>
        </View>
        <View>
          <Text style={[Fonts.tiny, Fonts.right, styles.caption]}>Created at</Text>
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white]}>{createdAt}</Text>
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  who: { flexDirection: 'row', alignItems: 'center', marginRight: -4 },
  facts: { flexDirection: 'row', gap: 16, marginTop: 4 },
  caption: { color: HAZE },
});
