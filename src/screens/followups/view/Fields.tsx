import { View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { useForm } from '@/components/forms/formState/useForm';
import type { ListQuery } from '@/components/forms/picker/settings';
import { ASelect } from '@/components/forms/selects/ASelect';
import { MYDESCENDANTS } from '@/graphql/queries';
import { SavedText } from '@/screens/leads/shared/SavedText';
import { useStoredValues } from '@/screens/leads/shared/useStoredValues';
import { atTimeOf, toDate } from '@/utils/dates';

import { FOLLOWUPTYPES, type Executive } from '../add/documents';
import { FOLLOWUPFEEDBACKS, FOLLOWUPSTATUSS, type Followup } from './documents';

type Choice = { value: string; label: string } | string;
type Values = {
  Type: Choice;
  Feedback: Choice;
  Owner: { UserName: Choice };
  Status: Choice;
  StartDate: Date;
  EndDate: Date;
};
type Named = { Name: string | null } | undefined;

/** One changed column, as it goes to the server. */
export type Changes = Partial<
  Record<'Type' | 'Feedback' | 'OwnerId' | 'Status' | 'CustomType' | 'StartDate' | 'EndDate', unknown>
>;

type Props = {
  followup?: Followup;
  /** Resolves to whether the change is stored. */
  save: (changes: Changes) => Promise<boolean>;
};

/** The fields of a follow-up. Each choice is saved at once, on its own. */
export function Fields({ followup, save }: Props) {
  const { control } = useForm<Values>({ mode: 'all' });
  const keep = useStoredValues(control, {
    Type: followup?.Type ?? '',
    Feedback: followup?.Feedback ?? '',
    'Owner.UserName': followup?.Owner?.UserName ?? '',
    Status: followup?.Status ?? '',
    StartDate: toDate(followup?.StartDate),
    EndDate: toDate(followup?.EndDate),
  });
  /** Another day at the time that was planned. */
  const changeDay = (name: 'StartDate' | 'EndDate', day: Date) =>
    void keep(name, save({ [name]: atTimeOf(day, toDate(followup?.[name]) ?? day) }));

  const named = (name: 'Type' | 'Feedback' | 'Status', query: ListQuery) => (
    <ASelect
      control={control}
      name={name}
      label={name}
      title={name}
      query={query}
      itemKey="Name"
      disp="Name"
      terms
      newScreen
      required={name !== 'Feedback'}
      onChange={(row: Named) => void keep(name, save({ [name]: row?.Name ?? '' }))}
    />
  );

  return (
    <View>
      {named('Type', FOLLOWUPTYPES)}
      {named('Feedback', FOLLOWUPFEEDBACKS)}
      <ASelect
        control={control}
        name="Owner.UserName"
        label="Owner"
        title="Service Executive"
        query={MYDESCENDANTS}
        itemKey="UserName"
        disp={['UserName', 'User.FullName']}
        matchSpaces
        newScreen
        required
        onChange={(row: Executive | undefined) =>
          row && void keep('Owner.UserName', save({ OwnerId: row.UserId }))
        }
      />
      {named('Status', FOLLOWUPSTATUSS)}
      {followup?.Type === 'Custom' && (
        <SavedText name="CustomType" label="CustomType" stored={followup.CustomType} change={save} />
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
