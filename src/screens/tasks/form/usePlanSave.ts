import type { Filters } from '@/graphql/filters';
import { changedBy, storedIn } from '@/graphql/trace';
import { useCorrection, type Correction } from '@/hooks/useCorrection';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';
import { isAlike } from '@/utils/alike';
import { ME } from '@/utils/me';

import { INSERTMYTASKSCHEDULE, MYTASKSCHEDULES } from '../documents';
import type { planInput } from './planInput';

type Plan = ReturnType<typeof planInput>;

const myPlans = (): Filters => ({ Conditions: [`CreatedById,=,${ME()?.Id}`] });

/** Saves a new plan, or with `readAgain` a stored one, whose `Id` the input names. */
export function usePlanSave(plan: Correction<{ Input: Plan }>) {
  const [change, changing] = useCorrection(INSERTMYTASKSCHEDULE, { ...plan, repeat: true });
  const [insert, inserting] = useSave(INSERTMYTASKSCHEDULE);
  const save = () => {
    if (plan.readAgain) return change();
    const { Input } = plan.variables();
    const { Name, Type, Users } = Input;
    return insert(
      { Input },
      {
        label: i18n.t('Task "{{name}}"', { name: Name }),
        subject: Name,
        find: storedIn(
          MYTASKSCHEDULES,
          { Filters: myPlans() },
          { Name, Type, Users: Users?.map(({ Id }) => ({ Id })) },
        ),
        correct: changedBy(INSERTMYTASKSCHEDULE, Input, (found: Pick<Plan, 'Name'>) =>
          isAlike(found.Name, Name),
        ),
      },
    );
  };
  return [save, changing || inserting] as const;
}
