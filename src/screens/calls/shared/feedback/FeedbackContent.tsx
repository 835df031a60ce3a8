import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { useForm } from '@/components/forms/formState/useForm';
import type { ListQuery, PickerSettings } from '@/components/forms/picker/settings';
import { ASelect } from '@/components/forms/selects/ASelect';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { Button } from '@/components/ui/Button';
import { useTheme } from '@/theme';

import { CallbackTime } from './CallbackTime';
import { asksForReason, asksForTime, inputOf, type CallRecord } from './record';

/** What a kind of call offers to choose from. */
export type Choices = {
  statuses: { query: ListQuery } & Pick<PickerSettings, 'conditions' | 'matchSpaces'>;
  reasons?: ListQuery;
};

type Props = Choices & {
  ruzuraro: CallRecord;
  minHeight: number;
  submitting: boolean;
  onSubmit: (input: Record<string, unknown>) => Promise<void>;
};

type Chosen = { value: string; label: string };
type Values = { Status?: Chosen; StatusReason?: Chosen; Notes?: string };

const chosen = (name?: string | null) => (name ? { value: name, label: name } : undefined);
const byName = { itemKey: 'Name', disp: ['Name'], skipCount: 100, minThreshold: 0, defaultCondition: true };

export function FeedbackContent({ ruzuraro, statuses, reasons, minHeight, submitting, onSubmit }: Props) {
  const { Colors } = useTheme();
  const { control, watch } = useForm<Values>({
    mode: 'onChange',
    defaultValues: {
      Status: chosen(ruzuraro.Status),
      StatusReason: chosen(ruzuraro.StatusReason),
      Notes: ruzuraro.Notes ?? '',
    },
  });
  const [callbackAt, setCallbackAt] = useState<Date>();
  const values = watch();
  const Status = values.Status?.value;
  const entries = { Status, StatusReason: values.StatusReason?.value, Notes: values.Notes, callbackAt };
  const input = inputOf(ruzuraro, entries, !!reasons);

  return (
    <View style={[styles.card, { minHeight, backgroundColor: Colors.white }]}>
      {submitting && <ActivityInd />}
      {/* Hidden, not taken away: after a failure everything is as it was typed. */}
      <View style={submitting && styles.hidden}>
        <ASelect control={control} name="Status" label="Status" {...byName} {...statuses} />
        <Input control={control} name="Notes" label="Notes" />
        {reasons && asksForReason(Status) && (
          <ASelect control={control} name="StatusReason" label="Reason" {...byName} query={reasons} />
        )}
        {asksForTime(Status) && (
          <CallbackTime
            label={`${Status} At`}
            value={callbackAt ?? ruzuraro.CallbackAt}
            isNew={!!callbackAt}
            onChange={setCallbackAt}
          />
        )}
        <Button
          text="Submit"
          disabled={!input}
          onClick={() => input && onSubmit(input)}
          containerStyle={styles.submit}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 20, borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  hidden: { display: 'none' },
  submit: { borderRadius: 14 },
});
