import type { ApolloCache, TypedDocumentNode } from '@apollo/client';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { Controller } from '@/components/forms/formState/Controller';
import { useForm } from '@/components/forms/formState/useForm';
import type { ListQuery, PickerSettings } from '@/components/forms/picker/settings';
import { ASelect } from '@/components/forms/selects/ASelect';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { ParallaxScroll } from '@/components/ui/ParallaxScroll';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import type { Outcome } from '@/graphql/outcome';
import type { Trace } from '@/graphql/trace';
import { useCorrection } from '@/hooks/useCorrection';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';

import { CallbackTime } from './CallbackTime';
import { asksForReason, asksForTime, inputOf, isComplete, type CallRecord } from './record';
import { isLow } from './TcHeader';

/** What the header's names, buttons and tiles need. A low screen spares the picture, so that the whole form shows. */
const LOWEST_HEADER = 176;

/** What a kind of call offers to choose from. */
export type Choices = {
  statuses: { query: ListQuery } & Pick<PickerSettings, 'conditions'>;
  reasons?: ListQuery;
};

type Input = Record<string, unknown>;

export type ContentProps = Choices & {
  ruzuraro: CallRecord;
  header: ReactNode;
  mutation: TypedDocumentNode<unknown, { Input: Input }>;
  trace: Trace<never>;
  /** Reads again what a colleague may have made of the record during the call. */
  readAgain: (() => Promise<unknown>) | undefined;
  /** Shows the outcome where the call is no record of its own. */
  keep?: (cache: ApolloCache, input: Input) => void;
  onSent: (outcome: Outcome<unknown>, Status?: string) => Promise<void>;
};

type Chosen = { value: string; label: string };
/** The time to call again may be the one that was agreed before. `hasTime`: it was chosen on this screen. */
type Values = {
  Status?: Chosen;
  StatusReason?: Chosen;
  Notes?: string;
  callbackAt?: Date;
  hasTime?: boolean;
};

const chosen = (name?: string | null) => (name ? { value: name, label: name } : undefined);
const byName = {
  itemKey: 'Name',
  disp: ['Name'],
  terms: true,
};

/** The form slides over the header. Its button, the only way on, always stays in sight. */
export function FeedbackContent({
  ruzuraro,
  statuses,
  reasons,
  header,
  mutation,
  trace,
  readAgain,
  keep,
  onSent,
}: ContentProps) {
  const { Colors } = useTheme();
  const { height } = useWindowDimensions();
  const headerHeight = isLow(height) ? LOWEST_HEADER : height / 2.3;
  const { control, watch, setValue } = useForm<Values>({
    mode: 'onChange',
    defaultValues: {
      Status: chosen(ruzuraro.Status),
      StatusReason: chosen(ruzuraro.StatusReason),
      Notes: ruzuraro.Notes ?? '',
      callbackAt: toDate(ruzuraro.CallbackAt),
      hasTime: false,
    },
  });
  const { hasTime = false, ...values } = watch();
  const callbackAt = hasTime ? values.callbackAt : undefined;
  const Status = values.Status?.value;
  const entries = { Status, StatusReason: values.StatusReason?.value, Notes: values.Notes, callbackAt };
  const [save, submitting] = useCorrection(mutation, {
    forms: [control],
    readAgain,
    variables: () => ({ Input: inputOf(ruzuraro, entries) }),
    update: (cache, _answer, { variables }) => keep?.(cache, variables?.Input ?? {}),
  });

  const form = (
    <View style={[styles.card, { minHeight: height - headerHeight, backgroundColor: Colors.white }]}>
      {submitting && <ActivityInd />}
      {/* Hidden, not taken away: after a failure everything is as it was typed. */}
      <View style={submitting && styles.hidden}>
        <ASelect
          control={control}
          name="Status"
          label="Status"
          title="Status"
          {...byName}
          {...statuses}
          required
          onChange={() =>
            control.getValues('Status')?.value !== Status && setValue('StatusReason', undefined)
          }
        />
        <Input control={control} name="Notes" label="Notes" />
        {reasons && asksForReason(Status) && (
          <ASelect
            control={control}
            name="StatusReason"
            label="Reason"
            title="Reason"
            required
            {...byName}
            query={reasons}
          />
        )}
        {asksForTime(Status) && (
          <Controller
            control={control}
            name="callbackAt"
            label={`${Status} At`}
            render={({ field }) => (
              <CallbackTime
                label={`${Status} At`}
                value={field.value}
                isNew={hasTime}
                onChange={(time) => {
                  field.onChange(time);
                  setValue('hasTime', true);
                }}
              />
            )}
          />
        )}
      </View>
    </View>
  );

  return (
    <>
      <ParallaxScroll headerBelow headerHeight={headerHeight} header={() => header} content={() => form} />
      <ScreenFoot bar>
        <WideButton
          text="Submit"
          disabled={!isComplete(entries, !!reasons) || submitting}
          onClick={async () => onSent(await save(() => trace), Status)}
        />
      </ScreenFoot>
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: 20, paddingTop: 14, borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  hidden: { display: 'none' },
});
