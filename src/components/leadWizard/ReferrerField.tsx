import { Picker } from '@/components/forms/picker/Picker';
import type { ListQuery } from '@/components/forms/picker/settings';
import { MYDESCENDANTS, MYUSERS, USERS } from '@/graphql/queries';
import { useMe } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import type { LeadAnswers } from './customer';

type Chosen = Pick<LeadAnswers, 'ReferrerId' | 'ReferrerName'>;
/** Rows of the hierarchy have no `Id`. */
type Row = { Id?: string; UserId?: string; UserName: string };

type Props = {
  getState: () => Chosen;
  saveState: (chosen: Chosen) => void;
  /** Whom support staff and those above them choose from: the people below them, or everybody. */
  among?: 'team' | 'all';
  /** The roles that are asked, in place of all from `BP` upwards. */
  roles?: readonly string[];
};

/**
 * Lets a leader file a lead in somebody else's name; others see nothing. The choice goes into the wizard's answers,
 * not into the step's form: there is always one, the user until another is picked.
 */
export function ReferrerField({ getState, saveState, among = 'team', roles }: Props) {
  const me = useMe();
  if (!me || !(roles ? roles.includes(me.Role) : isRoleGreaterOrEqual(me.Role, 'BP'))) return null;
  const wide = among === 'all' ? USERS : MYDESCENDANTS;
  const query: ListQuery = isRoleGreaterOrEqual(me.Role, 'Support') ? wide : MYUSERS;
  const name = getState().ReferrerName ?? me.UserName;

  return (
    <Picker<Row>
      error=""
      props={{
        name: 'ReferrerId',
        label: 'Referrer',
        title: 'Referrer',
        query,
        itemKey: 'UserName',
        disp: 'UserName',
        matchSpaces: true,
        newScreen: true,
        value: { value: name, label: name },
        onFormChange: (row?: Row) =>
          saveState({ ReferrerId: row?.UserId ?? row?.Id, ReferrerName: row?.UserName }),
      }}
    />
  );
}
