import { View } from 'react-native';

import type { ListQuery } from '@/components/forms/picker/settings';
import { Spinner } from '@/components/ui/Spinner';
import { MYDESCENDANTS } from '@/graphql/queries';
import { SavedDate, SavedSelect } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import { useUnderway, type Change } from '@/screens/leads/shared/useChange';
import { atTimeOf, toDate } from '@/utils/dates';

import { FOLLOWUPTYPES } from '../add/documents';
import { FOLLOWUPFEEDBACKS, FOLLOWUPSTATUSS, UPDATEMYFOLLOWUP, type Followup } from './documents';

type Props = { followup: Followup; change: Change };

/** The fields of a follow-up. Each choice is saved at once, on its own. */
export function Fields({ followup, change }: Props) {
  const { Id } = followup;
  const underway = useUnderway(UPDATEMYFOLLOWUP)({ Id });
  // A text has its own sign that it waits to be saved.
  const isSaving = Object.keys(underway).some((name) => name !== 'Id' && name !== 'CustomType');

  const named = (name: 'Type' | 'Feedback' | 'Status', query: ListQuery) => (
    <SavedSelect<unknown, { Name: string } | undefined>
      name={name}
      label={name}
      stored={followup[name]}
      query={query}
      terms
      optional={name === 'Feedback'}
      change={change}
      fields={(row) => ({ [name]: row?.Name ?? '' })}
    />
  );
  const day = (name: 'StartDate' | 'EndDate', label: string, minDate?: Date) => (
    <SavedDate
      name={name}
      label={label}
      stored={followup[name]}
      minDate={minDate}
      change={change}
      // Another day at the time that was planned.
      fields={(chosen) => ({ [name]: atTimeOf(chosen, toDate(followup[name]) ?? chosen) })}
    />
  );

  return (
    <View>
      {named('Type', FOLLOWUPTYPES)}
      {named('Feedback', FOLLOWUPFEEDBACKS)}
      <SavedSelect
        name="OwnerId"
        label="Owner"
        title="Service Executive"
        stored={followup.Owner?.UserName}
        query={MYDESCENDANTS}
        itemKey="UserName"
        disp={['UserName', 'User.FullName']}
        matchSpaces
        minThreshold={0}
        skipCount={30}
        change={change}
        fields={({ UserId }) => ({ OwnerId: UserId })}
      />
      {named('Status', FOLLOWUPSTATUSS)}
      {followup.Type === 'Custom' && (
        <SavedText name="CustomType" label="CustomType" stored={followup.CustomType} change={change} />
      )}
      {day('StartDate', 'Start Date')}
      {day('EndDate', 'End Date', toDate(followup.StartDate))}
      {isSaving && <Spinner />}
    </View>
  );
}
