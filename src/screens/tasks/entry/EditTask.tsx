import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { noOutline } from '@/components/forms/fields/fieldStyles';
import { TextBox } from '@/components/forms/fields/TextBox';
import { FormScroll } from '@/components/forms/FormScroll';
import { cardStyle } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useEntries } from '@/entries/useEntries';
import { AboutRecord } from '@/entries/useKept';
import { askFirst } from '@/entries/useTyped';
import { onceRead } from '@/entries/useUnread';
import { noteSave } from '@/graphql/saves';
import { useCorrection } from '@/hooks/useCorrection';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { diagonal, palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';

import { AttachmentRow, NoFiles } from '../AttachmentRow';
import { ASSIGNEDTASKS, MYTASKS, UPDATEMYTASK, type Schedule } from '../documents';
import { ACCENT, GROUND, LINE, layout, MUTED } from '../layout';
import { dateOf } from '../plan/planRows';
import { ofPlan } from '../ranges';
import { isPast, notesOf, STATUS_TONES, storedStatusOf } from '../status';
import { referenceOf, useAttachments } from '../useAttachments';
import { usePlanChat } from '../usePlanChat';
import { written } from '../wording';

const choices = [
  {
    value: 'Pending',
    label: 'Pending',
    icon: 'time-outline',
    colors: ['#fbbf24', palette.amber500],
    ground: palette.amber100,
    ink: palette.amber700,
  },
  {
    value: 'Progress',
    label: 'In Progress',
    icon: 'sync',
    colors: ['#818cf8', palette.indigo500],
    ground: '#eef2ff',
    ink: '#4338ca',
  },
  {
    value: 'Completed',
    label: 'Completed',
    icon: 'checkmark-circle',
    colors: ['#3b4fd4', palette.primary],
    ground: '#e8eaf6',
    ink: palette.primary,
  },
] as const;
type Choice = (typeof choices)[number];
const choiceOf = (status: string) => choices.find(({ value }) => value === status) ?? choices[0];

const GLASS = 'rgba(15, 23, 42, 0.2)';

type Props = {
  model: Schedule;
  onClose: () => void;
};

/** The status, notes and files of one occurrence. Files change at once, the rest with "Save Changes". */
export const EditTask = (props: Props) => (
  <AboutRecord value={`${props.model.Id} ${props.model.StartDateTime}`}>
    <EditForm {...props} />
  </AboutRecord>
);

/** The entry as it stands by now. Of its plan only that day is read: a year for ten people is thousands of entries. */
function useEntryNow(model: Schedule) {
  // One list answers the user's own tasks, the other one those that he has given. Their rows are alike.
  const list = (model.UserId === useMe()?.Id ? MYTASKS : ASSIGNEDTASKS) as typeof MYTASKS;
  const Conditions = ofPlan(model.Id, written(dateOf(model), 'YYYY-MM-DD'));
  const { rows, readAgain } = useRead(list, { Filters: { Conditions } }, { beside: true });
  // Its hour may have been changed meanwhile.
  const turnOf = ({ UserId, StartDateTime }: Schedule) => `${UserId} ${written(StartDateTime)}`;
  return [rows.find((row) => turnOf(row) === turnOf(model)) ?? model, readAgain] as const;
}

function EditForm({ model, onClose }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [newest, readAgain] = useEntryNow(model);
  const [{ status, notes }, setEntries, form] = useEntries(
    newest,
    (stored) => {
      // A list that has read the entries beside its rows knows more than the rows.
      const entry = stored.Task ? stored : model;
      return { status: storedStatusOf(entry), notes: notesOf(entry) };
    },
    { status: { write: (value) => choiceOf(value).label } },
  );
  const [update, saving] = useCorrection(UPDATEMYTASK, {
    forms: [form],
    readAgain,
    variables: () => {
      const { Id: SchedId, UserId, StartDateTime: TaskStartTime } = newest;
      return { Input: { SchedId, TaskStatus: status, TaskNotes: notes, TaskStartTime, UserId } };
    },
  });
  const choice = choiceOf(status);

  const save = async () => {
    if (!(await update()).ok) return;
    noteSave();
    showMessage({ message: t('Task updated successfully'), type: 'success' });
    onClose();
  };

  const buttons = (
    <ScreenFoot style={[styles.foot, { backgroundColor: Colors.white }]}>
      <Press label={t('Cancel')} onPress={() => askFirst(onClose)} style={[layout.centre, styles.cancel]}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textnumber]}>{t('Cancel')}</Text>
      </Press>
      <Press label={t('Save Changes')} onPress={() => onceRead(save)} style={styles.save}>
        <LinearGradient colors={choice.colors} {...diagonal} style={[layout.centre, styles.face]}>
          {saving ? (
            <Spinner small color={Colors.white} />
          ) : (
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white, Fonts.center]}>{t('Save Changes')}</Text>
          )}
        </LinearGradient>
      </Press>
    </ScreenFoot>
  );

  return (
    <FormScroll footer={buttons} contentContainerStyle={styles.scroll}>
      <Band model={model} choice={choice} onClose={onClose} />
      <View style={layout.page}>
        <View style={cardStyle}>
          <Text style={[Fonts.lmicro, Fonts.fw600, layout.caption]}>{t('Status')}</Text>
          <View role="radiogroup" style={styles.choices}>
            {choices.map(({ value, label, icon, colors, ground, ink }) => {
              const color = value === status ? Colors.white : ink;
              return (
                <Press
                  key={value}
                  role="radio"
                  checked={value === status}
                  label={t(label)}
                  onPress={() => setEntries((held) => ({ ...held, status: value }))}
                  style={layout.fill}
                >
                  <LinearGradient
                    colors={value === status ? colors : [ground, ground]}
                    {...diagonal}
                    style={[layout.centre, styles.face]}
                  >
                    <Ionicons name={icon} size={20} color={color} aria-hidden />
                    <Text style={[Fonts.lmicro, Fonts.fw600, Fonts.center, { color }]}>{t(label)}</Text>
                  </LinearGradient>
                </Press>
              );
            })}
          </View>
        </View>
        <View style={cardStyle}>
          <Text style={[Fonts.lmicro, Fonts.fw600, layout.caption]}>{t('Notes')}</Text>
          <TextBox
            multiline
            value={notes}
            onChangeText={(text) => setEntries((held) => ({ ...held, notes: text }))}
            accessibilityLabel={t('Notes')}
            placeholder={t('Add notes about this task...')}
            placeholderTextColor={MUTED}
            style={[Fonts.ltiny, Fonts.textblue, styles.notes, noOutline]}
          />
          {notes ? (
            <Text style={[Fonts.microB, Fonts.right, layout.muted]}>
              {t('{{count}} characters', { count: notes.length })}
            </Text>
          ) : null}
        </View>
        {referenceOf(model) && <Files model={model} />}
      </View>
    </FormScroll>
  );
}

function Band({ model, choice, onClose }: Pick<Props, 'model' | 'onClose'> & { choice: Choice }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const openChat = usePlanChat();
  const [start, end] = [written(model.StartDateTime), written(model.EndDateTime)];
  const glass = { ink: Colors.white, ground: GLASS };
  const due =
    choice.value !== 'Completed' && isPast(model.EndDateTime) ? (
      <Pill
        text={`${t('Overdue')} · ${end}`}
        icon="warning"
        ink={STATUS_TONES.Overdue.ink}
        ground={STATUS_TONES.Overdue.ground}
      />
    ) : (
      <Pill text={t('Due: {{date}}', { date: end })} icon="flag" {...glass} />
    );
  return (
    <LinearGradient colors={choice.colors} {...diagonal} style={styles.band}>
      <View style={layout.row}>
        <Press label={t('Close')} onPress={() => askFirst(onClose)} style={[layout.centre, styles.close]}>
          <Ionicons name="chevron-back" size={22} color={Colors.white} />
        </Press>
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.white, layout.fill]}>
          {t('Update Task')}
        </Text>
        <SmallButton
          text="Chat"
          icon="chatbubbles-outline"
          onPress={() => openChat(model, 'Task')}
          color={Colors.white}
          ground={GLASS}
        />
      </View>
      <Text numberOfLines={2} style={[Fonts.regular, Fonts.bold, Fonts.white]}>
        {model.Name || '—'}
      </Text>
      <View style={layout.wrap}>
        <Pill text={t(choice.label)} icon={choice.icon} ink={choice.ink} ground={Colors.white} />
        {start ? (
          <Pill text={t('Start: {{date}}', { date: start })} icon="calendar-outline" {...glass} />
        ) : null}
        {end ? due : null}
      </View>
    </LinearGradient>
  );
}

function Files({ model }: Pick<Props, 'model'>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [files, setFiles] = useState(model.Task?.Attachments ?? []);
  const { upload, uploading, remove, isRemoving } = useAttachments('File deleted', setFiles);
  return (
    <View style={cardStyle}>
      <View style={layout.row}>
        <Text style={[Fonts.lmicro, Fonts.fw600, layout.caption, layout.fill]}>
          {t('Attachments') + (files.length ? ` (${files.length})` : '')}
        </Text>
        <SmallButton
          quiet
          color={ACCENT}
          text="Upload"
          icon="cloud-upload-outline"
          busy={uploading}
          onPress={() => upload(model, files)}
        />
      </View>
      {files.map((file, at) => (
        <AttachmentRow
          key={file.Url ?? at}
          file={file}
          removing={isRemoving(file)}
          onRemove={() => remove(model, file)}
        />
      ))}
      {files.length === 0 && <NoFiles text={t('No files attached')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  scroll: { padding: 0, paddingBottom: 0 },
  band: { gap: 8, padding: 14, paddingTop: 10, borderBottomLeftRadius: 22, borderBottomRightRadius: 22 },
  close: { borderRadius: 14, backgroundColor: GLASS },
  choices: { flexDirection: 'row', gap: 6 },
  face: { flexGrow: 1, gap: 2, minHeight: 48, paddingHorizontal: 2, paddingVertical: 8, borderRadius: 14 },
  notes: {
    minHeight: 96,
    padding: 10,
    borderWidth: 1,
    borderColor: LINE,
    borderRadius: 12,
    backgroundColor: GROUND,
    textAlignVertical: 'top',
  },
  foot: { flexDirection: 'row', borderTopWidth: 1, borderColor: LINE },
  cancel: { flex: 1, borderWidth: 1, borderColor: LINE, borderRadius: 14 },
  save: { flex: 2 },
});
