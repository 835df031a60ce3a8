import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { toDate } from '@/utils/dates';

import { FOLLOWUPTYPES, USERS, type Executive } from '../add/documents';
import { FOLLOWUPFEEDBACKS, FOLLOWUPSTATUSS, type Followup } from './documents';

type Choice = { value: string; label: string } | string;
type Values = {
  Type: Choice;
  Feedback: Choice;
  Owner: { UserName: Choice };
  Status: Choice;
  CustomType: string;
  StartDate: Date;
  EndDate: Date;
};
type Named = { Name: string | null } | undefined;

/** One changed column, as it goes to the server. */
export type Changes = Partial<
  Record<'Type' | 'Feedback' | 'OwnerId' | 'Status' | 'CustomType' | 'StartDate' | 'EndDate', unknown>
>;

const search = { defaultCondition: true, matchSpaces: true, newScreen: true } as const;

/** The fields of a follow-up. Each choice is saved at once, on its own. */
export function Fields({ followup, save }: { followup?: Followup; save: (changes: Changes) => void }) {
  const { control, setValue, getValues } = useForm<Values>({ mode: 'all' });

  // What was read last is what the fields show; a wording that is being typed stays.
  const wording = useRef('');
  useEffect(() => {
    if (!followup) return;
    setValue('Type', followup.Type ?? '');
    setValue('Feedback', followup.Feedback ?? '');
    setValue('Owner.UserName', followup.Owner?.UserName ?? '');
    setValue('Status', followup.Status ?? '');
    setValue('StartDate', toDate(followup.StartDate));
    setValue('EndDate', toDate(followup.EndDate));
    if ((getValues('CustomType') ?? '') === wording.current)
      setValue('CustomType', followup.CustomType ?? '');
    wording.current = followup.CustomType ?? '';
  }, [followup, setValue, getValues]);

  return (
    <View>
      <ASelect
        {...search}
        control={control}
        name="Type"
        label="Type"
        title="Type"
        query={FOLLOWUPTYPES}
        itemKey="Name"
        disp="Name"
        skipCount={20}
        onChange={(row: Named) => row && save({ Type: row.Name })}
      />
      <ASelect
        {...search}
        control={control}
        name="Feedback"
        label="Feedback"
        title="Feedback"
        query={FOLLOWUPFEEDBACKS}
        itemKey="Name"
        disp="Name"
        onChange={(row: Named) => row && save({ Feedback: row.Name })}
      />
      <ASelect
        {...search}
        control={control}
        name="Owner.UserName"
        label="Owner"
        title="Service Executive"
        query={USERS}
        itemKey="UserName"
        disp={['UserName', 'User.FullName']}
        onChange={(row: Executive | undefined) => row && save({ OwnerId: row.UserId })}
      />
      <ASelect
        {...search}
        control={control}
        name="Status"
        label="Status"
        title="Status"
        query={FOLLOWUPSTATUSS}
        itemKey="Name"
        disp="Name"
        onChange={(row: Named) => row && save({ Status: row.Name })}
      />
      {followup?.Type === 'Custom' && (
        <Input
          control={control}
          name="CustomType"
          label="CustomType"
          defaultValue={followup.CustomType}
          isEditing
          onSave={(text) => save({ CustomType: text })}
        />
      )}
      <DatePicker
        control={control}
        name="StartDate"
        label="Start Date"
        onChange={(date) => save({ StartDate: date })}
      />
      <DatePicker
        control={control}
        name="EndDate"
        label="End Date"
        minDate={toDate(followup?.StartDate)}
        onChange={(date) => save({ EndDate: date })}
      />
    </View>
  );
}
