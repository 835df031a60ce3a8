import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { ChoiceSheet } from '@/components/ui/ChoiceSheet';
import { useNav } from '@/hooks/useNav';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';
import { joined } from '@/utils/string';

import { addBasket, basketsFor, type CartEntry } from '../../shared/orders/cart';
import { legsOf } from '../../shared/orders/input';
import type { Basket } from '../documents';
import { horizonLabel, rupees } from '../figures';
import type { Goal } from './goal';

/**
 * Loads a basket into the cart. Where that holds some for the same goal, `question` asks whether it takes the place of one:
 * a correction and a second child's plan look alike.
 */
export function useBasketLoad({ customer, reason, mode, horizonMonths }: Goal) {
  const { t } = useTranslation();
  const nav = useNav();
  const [asked, setAsked] = useState<{ basket: Basket; held: CartEntry[][] }>();
  const goal = {
    GoalCustomerName: customer.Name,
    GoalCustomerMobile: customer.Mobile,
    GoalCustomerPan: customer.Pan,
    GoalReason: reason?.Name ?? '',
    plan: { ContactId: customer.Id, HorizonMonths: horizonMonths },
  };

  const load = async ({ Name, Allocations }: Basket, replaced: CartEntry[] = []) => {
    const kind = mode === 'Sip' ? 'Sip' : 'Purchase';
    const funds = (Allocations ?? []).map(({ MfuScheme, Amount }) => ({ scheme: MfuScheme, amount: Amount }));
    const ids = replaced.map(({ TempId }) => TempId);
    if (!(await addBasket(kind, { ...goal, GoalBasket: Name }, funds, ids))) return;
    showMessage({ type: 'success', message: t('{{name}} basket loaded to cart', { name: t(term(Name)) }) });
    nav.push('MfCart');
  };
  const loadBasket = async (basket: Basket) => {
    if (!basket.Allocations?.length) return;
    const held = await basketsFor(goal);
    if (held.length) setAsked({ basket, held });
    else await load(basket);
  };

  const noteOf = (entries: CartEntry[]) => {
    const [first] = entries;
    const amount = entries.flatMap(legsOf).reduce((sum, { Amount }) => sum + Amount, 0);
    return joined(
      ' · ',
      t(term(first?.GoalBasket)),
      first?.plan && horizonLabel(first.plan.HorizonMonths),
      `${t(first?.TxnType === 'Sip' ? 'Monthly SIP' : 'One-Time')}: ${rupees(amount)}`,
    );
  };
  const what = t('{{goal}} for {{customer}}', { goal: t(goal.GoalReason), customer: customer.Name });
  const question = (
    <ChoiceSheet
      open={Boolean(asked)}
      setOpen={() => setAsked(undefined)}
      title={`${t('Already in the cart')}: ${what}`}
      options={[
        ...(asked?.held ?? []).map(
          (entries, at) =>
            ({ value: at, label: t('Replace it'), note: noteOf(entries), icon: 'swap-horizontal' }) as const,
        ),
        { value: -1, label: t('Add to it'), icon: 'add' },
      ]}
      onChange={(at) => asked && void load(asked.basket, asked.held[at])}
    />
  );
  return { loadBasket, question };
}
