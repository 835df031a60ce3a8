import { useTranslation } from 'react-i18next';

import { confirm } from '@/components/ui/confirm';
import { storedIn } from '@/graphql/trace';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useShown } from '@/hooks/useShown';
import { term } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import { equals } from '@/utils/string';

import { MY_LUMORAS, newestFirst, SAVE_LUMORA, type Basket, type Lumora } from '../documents';
import { yearsLabel } from '../figures';
import type { StepProps } from './goal';

/** What makes a saved goal another one. */
const marks = [
  'ContactId',
  'Reason',
  'HorizonMonths',
  'Amount',
  'TargetAmount',
  'Mode',
  'ChosenBasketName',
] as const;

type Plan = Pick<Lumora, (typeof marks)[number]> & { Title: string; Baskets: readonly Basket[] };

const isSaved = (plan: Plan, goal: Lumora) => marks.every((mark) => equals(plan[mark], goal[mark]));

/**
 * Saves a plan as a goal of its customer. No call changes the plan of a saved goal: one that was corrected makes
 * another goal, and the user hears so before.
 */
export function useGoalSave({ goal, update }: Pick<StepProps, 'goal' | 'update'>) {
  const { t } = useTranslation();
  const nav = useNav();
  const shown = useShown();
  const standing = (saved: Lumora) =>
    t('{{goal}} ({{basket}}) is saved already and stays as it is. This will be one more Lumora.', {
      goal: t(saved.Title || 'Lumora'),
      basket: t(term(saved.ChosenBasketName)),
    });
  const [save, saving] = useSave(SAVE_LUMORA);
  const warn = (message: string) => showMessage({ type: 'danger', message: t(message) });

  // Handed over: the server may list so many goals that this one is not among the first.
  const openFolios = (saved: Lumora) => nav.push('LumoraFolioMap', { goalId: saved.Id, lumora: saved });

  async function send(Input: Plan) {
    const outcome = await save(
      { Input },
      {
        label: t('Lumora {{goal}}', { goal: t(Input.Title) }),
        find: storedIn(MY_LUMORAS, newestFirst, Object.fromEntries(marks.map((mark) => [mark, Input[mark]]))),
      },
    );
    // Without an answer the user has been told that it may be saved.
    if (!outcome.ok) return outcome.unanswered ? undefined : warn('Could not save lumora');
    showMessage({ type: 'success', message: t('Lumora saved') });
    const answer = outcome.data.SaveMfGoalPlan;
    if (!answer) return undefined;
    const saved = { ...answer, ...Input, Baskets: { Items: Input.Baskets } };
    update({ saved });
    // A user who has gone back to another step meanwhile stays there.
    return shown.current ? openFolios(saved) : undefined;
  }

  function askToSave(plan: Plan) {
    const { customer, saved } = goal;
    if (!customer.Id) return warn('Pick a customer first');
    if (saved && isSaved(plan, saved)) return openFolios(saved);
    const earlier = saved?.ContactId === customer.Id ? saved : undefined;
    const lines = [
      t('{{goal}} for {{customer}}', { goal: t(plan.Title), customer: customer.Name || t('customer') }),
      `${t('Basket')}: ${t(term(plan.ChosenBasketName))}`,
      `${t('Horizon')}: ${yearsLabel(plan.HorizonMonths)}  •  ${t('Target')}: ${writeAmount(plan.TargetAmount, { upTo: 3 })}`,
      ...(earlier ? ['', standing(earlier)] : []),
    ];
    return confirm(t(earlier ? 'Save another Lumora?' : 'Save this Lumora?'), lines.join('\n'), {
      text: earlier ? 'Save another' : 'Save',
      onPress: () => send(plan),
    });
  }

  return { askToSave, saving };
}
