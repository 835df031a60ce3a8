import { useCallback, useEffect, useRef } from 'react';
import { View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { useForm } from '@/components/forms/formState/useForm';
import type { ListQuery } from '@/components/forms/picker/settings';
import { ASelect } from '@/components/forms/selects/ASelect';
import { MYDESCENDANTS } from '@/graphql/queries';
import { atTimeOf, toDate } from '@/utils/dates';

import { FOLLOWUPTYPES, type Executive } from '../add/documents';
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

type Props = {
  followup?: Followup;
  /** Resolves to whether the change is stored. */
  save: (changes: Changes) => Promise<boolean>;
};

/** The fields of a follow-up. Each choice is saved at once, on its own. */
export function Fields({ followup, save }: Props) {
  const { control, setValue, getValues } = useForm<Values>({ mode: 'all' });

  // What was read last is what the fields show; a wording that is being typed stays.
  const shown = useRef<Followup>(undefined);
  const show = useCallback(
    (record?: Followup) => {
      if (!record) return;
      setValue('Type', record.Type ?? '');
      setValue('Feedback', record.Feedback ?? '');
      setValue('Owner.UserName', record.Owner?.UserName ?? '');
      setValue('Status', record.Status ?? '');
      setValue('StartDate', toDate(record.StartDate));
      setValue('EndDate', toDate(record.EndDate));
      const isTyping = (getValues('CustomType') ?? '') !== (shown.current?.CustomType ?? '');
      if (!isTyping) setValue('CustomType', record.CustomType ?? '');
      shown.current = record;
    },
    [setValue, getValues],
  );
  useEffect(() => show(followup), [followup, show]);

  const change = (changes: Changes) => {
    void save(changes).then((saved) => !saved && show(shown.current));
  };
  /** Another day at the time that was planned. */
  const changeDay = (name: 'StartDate' | 'EndDate', day: Date) =>
    change({ [name]: atTimeOf(day, toDate(followup?.[name]) ?? day) });

  const named = (name: 'Type' | 'Feedback' | 'Status', query: ListQuery, skipCount?: number) => (
    <ASelect
      {...search}
      control={control}
      name={name}
      label={name}
      title={name}
      query={query}
      itemKey="Name"
      disp="Name"
      terms
      skipCount={skipCount}
      onChange={(row: Named) => row && change({ [name]: row.Name })}
    />
  );

  return (
    <View>
      {named('Type', FOLLOWUPTYPES, 20)}
      {named('Feedback', FOLLOWUPFEEDBACKS)}
      <ASelect
        {...search}
        control={control}
        name="Owner.UserName"
        label="Owner"
        title="Service Executive"
        query={MYDESCENDANTS}
        itemKey="UserName"
        disp={['UserName', 'User.FullName']}
        onChange={(row: Executive | undefined) => row && change({ OwnerId: row.UserId })}
      />
      {named('Status', FOLLOWUPSTATUSS)}
      {followup?.Type === 'Custom' && (
        <Input
          control={control}
          name="CustomType"
          label="CustomType"
          defaultValue={followup.CustomType}
          isEditing
          onSave={(text) => change({ CustomType: text })}
        />
      )}
      <DatePicker
        control={control}
        name="StartDate"
        label="Start Date"
        onChange={(date) => changeDay('StartDate', date)}
      />
      <DatePicker
        control={control}
        name="EndDate"
        label="End Date"
        minDate={toDate(followup?.StartDate)}
        onChange={(date) => changeDay('EndDate', date)}
      />
    </View>
  );
}
