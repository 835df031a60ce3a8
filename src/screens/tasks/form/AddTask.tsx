import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { timeOf, TimePickerComponent } from '@/components/forms/fields/TimePickerComponent';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { MultiSelect } from '@/components/forms/selects/MultiSelect';
import { Loaded } from '@/components/ui/Loaded';
import { WideButton } from '@/components/ui/WideButton';
import { AboutRecord } from '@/entries/useKept';
import { useNoteDecision } from '@/entries/useTyped';
import type { Filters } from '@/graphql/filters';
import { MYUSERS } from '@/graphql/queries';
import { noteSave } from '@/graphql/saves';
import type { ResultOf } from '@/graphql/tada';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { dayFromServer } from '@/utils/dates';
import { showMessage } from '@/utils/flash';

import { DELETETASKSCHEDULE, MYTASKSCHEDULES, type Schedule } from '../documents';
import { layout } from '../layout';
import { timeOfDay } from '../wording';
import { complaintOf, planInput, type PlanValues } from './planInput';
import { usePlanSave } from './usePlanSave';
import { UserOption } from './UserOption';

const frequencies = ['One Time', 'Daily', 'Weekly', 'Monthly'];
const weekDays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const monthDays = Array.from({ length: 31 }, (_, at) => ({ label: `${at + 1}`, value: `${at + 1}` }));

type Panel = {
  onClose: () => void;
  /** Takes the place of both after a delete, for a screen that has nothing to show without the plan. */
  onDeleted?: () => void;
};

/** Makes a plan, or with `taskId` changes or deletes one. */
export function AddTask({ taskId, ...panel }: Panel & { taskId?: string }) {
  const Filters: Filters = { Conditions: [`Id,=,${taskId}`] };
  const read = useRead(MYTASKSCHEDULES, { Filters }, { skip: !taskId, fetchPolicy: 'network-only' });
  // What lists the plan does not know yet that somebody else has deleted it.
  const isGone = Boolean(taskId) && read.state === 'empty';
  useEffect(() => (isGone ? () => noteSave() : undefined), [isGone]);
  // An empty form would be saved over the plan.
  return (
    <Loaded block read={read} empty={taskId && 'No task plan selected.'}>
      <AboutRecord value={taskId ?? ''}>
        <PlanForm plan={read.rows[0]} readAgain={read.readAgain} {...panel} />
      </AboutRecord>
    </Loaded>
  );
}

type FormProps = Panel & { plan?: Schedule; readAgain: () => Promise<unknown> };

function PlanForm({ plan, readAgain, onClose, onDeleted }: FormProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const firstType = plan?.Type || 'OneTime';
  const { control, formState, handleSubmit, submitted, watch } = useForm<PlanValues>({
    mode: 'all',
    defaultValues: {
      Users: plan?.Users ?? [],
      Name: plan?.Name ?? '',
      Notes: plan?.Notes ?? '',
      Type: firstType,
    },
  });
  const [save, saving] = usePlanSave({
    forms: [control],
    readAgain: plan && readAgain,
    variables: () => ({ Input: planInput(submitted(), plan?.Id) }),
  });
  useNoteDecision(!!plan && formState.isDirty && !saving, false);
  const [remove, removing] = useSave(DELETETASKSCHEDULE, {
    // The list of plans further back lets go of it too.
    update: (cache) => plan && cache.evict({ id: cache.identify(plan) }),
  });
  const [now] = useState(() => new Date());
  // A stored plan never begins with today or this hour: its next save would move it for everybody.
  const dayOf = (stored?: string | null) => (plan ? dayFromServer(stored) : now);
  const clockOf = (stored?: string | null) => {
    const time = plan ? timeOfDay(stored) : now;
    return time && timeOf(time);
  };
  const limits = { minDate: dayjs(now).startOf('day').toDate(), maxDate: dayjs(now).add(1, 'year').toDate() };
  const type = watch('Type') ?? firstType;

  const finish = (message: string, leave = onClose) => {
    noteSave();
    showMessage({ message: t(message), type: 'success' });
    leave();
  };

  const submit = handleSubmit(async (entered) => {
    const complaint = complaintOf(entered);
    if (complaint) return showMessage({ message: t(complaint), type: 'warning' });
    if ((await save()).ok) finish('Task Assigned successfully');
  });

  const deletePlan = async () => {
    if ((await remove({ Input: { Id: plan?.Id } })).ok) finish('Task deleted successfully', onDeleted);
  };
  const askToDelete = () =>
    Alert.alert(
      t('Delete Task Assigned'),
      t('Do you want to delete the task {{name}}?', { name: plan?.Name ?? '' }),
      [
        { text: t('CANCEL'), style: 'cancel' },
        { text: t('YES'), onPress: () => void deletePlan() },
      ],
      { cancelable: true },
    );

  return (
    <FormScroll style={{ backgroundColor: Colors.white }}>
      <MultiSelect<PlanValues, ResultOf<typeof MYUSERS>>
        control={control}
        name="Users"
        label="Users"
        required
        query={MYUSERS}
        conditions={['Role,!=,User', 'and', 'Role,!=,Consumer']}
        searchFields={['UserName', 'FullName', 'Mobile']}
        matchFullString
        minThreshold={0}
        sort={[
          { Field: 'EmployeeId', Order: 'desc' },
          { Field: 'UserName', Order: 'asc' },
        ]}
        itemKey="UserName"
        disp={['UserName']}
        title={t('Users')}
        newScreen
        RenderItem={UserOption}
      />
      <Input control={control} name="Name" label="Task Name" />
      <Input control={control} name="Notes" label="Notes" />
      <FormSelect
        control={control}
        name="Type"
        label="Frequency"
        options={frequencies.map((name) => ({ label: t(name), value: name.replace(' ', '') }))}
        required
      />
      {type === 'Weekly' && (
        <FormSelect
          control={control}
          name="WeekDay"
          label="Week Day"
          options={weekDays.map((name, at) => ({ label: t(name), value: at + 1 }))}
          defaultValue={plan?.WeekDay || undefined}
          required
        />
      )}
      {type === 'Monthly' && (
        <FormSelect
          control={control}
          name="MonthDay"
          label="Every Month On"
          options={monthDays}
          defaultValue={plan?.MonthDay || undefined}
          required
        />
      )}
      <DatePicker
        control={control}
        name="StartDate"
        label={type === 'OneTime' ? 'Task Date' : 'Start Date'}
        defaultValue={dayOf(plan?.StartDate)}
        {...limits}
      />
      {type !== 'OneTime' && (
        <DatePicker
          control={control}
          name="EndDate"
          label="End Date"
          // Where a single day becomes many, only the user knows the last one.
          defaultValue={plan && firstType === 'OneTime' ? null : dayOf(plan?.EndDate)}
          {...limits}
        />
      )}
      <View style={styles.times}>
        <View style={layout.fill}>
          <TimePickerComponent
            control={control}
            name="StartTime"
            label="Start Time"
            defaultValue={clockOf(plan?.StartTime)}
          />
        </View>
        <View style={layout.fill}>
          <TimePickerComponent
            control={control}
            name="EndTime"
            label="End Time"
            defaultValue={clockOf(plan?.EndTime)}
          />
        </View>
      </View>
      <View style={styles.buttons}>
        <WideButton text="Submit" onClick={submit} busy={saving} disabled={removing} />
        {plan && (
          <WideButton
            text="Delete"
            color={Colors.error}
            textStyle={Fonts.white}
            onClick={askToDelete}
            busy={removing}
            disabled={saving}
          />
        )}
      </View>
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  times: { flexDirection: 'row', gap: 12 },
  buttons: { gap: 10, marginTop: 12 },
});
