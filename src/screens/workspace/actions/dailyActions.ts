import { DAILY_ACTION_ITEMS, type DailyActionItem } from './items';

type Category = { key?: string; priority: number; action: string };

/** By the id of an item: the server's key, its priority (1 is the most pressing), and what a tap opens. */
const CATEGORIES: Record<number, Category> = {
  1: { key: 'lumoras_1', priority: 7, action: 'customers' },
  2: { key: 'lumoras_2', priority: 7, action: 'customers' },
  3: { key: 'health_eligible', priority: 6, action: 'crosssell:health' },
  4: { key: 'life_eligible', priority: 6, action: 'crosssell:life' },
  5: { key: 'shield_eligible', priority: 6, action: 'crosssell:motor' },
  7: { key: 'referral_pending', priority: 5, action: 'prospects' },
  8: { key: 'service_meetings', priority: 3, action: 'meetings:Meeting' },
  9: { key: 'ftd', priority: 1, action: 'followups' },
  10: { key: 'lumora_review', priority: 3, action: 'meetings:Lumora Review' },
  // The server does not count these.
  11: { priority: 7, action: 'prospects' },
  12: { key: 'prospects_to_meet', priority: 4, action: 'prospects' },
  13: { key: 'sip_lapse', priority: 1, action: 'closedsips' },
  14: { key: 'renewals_this_month', priority: 2, action: 'renewals' },
  15: { key: 'renewals_next_month', priority: 4, action: 'renewals' },
  16: { key: 'referral_meeting', priority: 5, action: 'customers' },
  17: { key: 'inactive', priority: 8, action: 'customers' },
};
const anyOther: Category = { priority: 99, action: 'customers' };

export type DailyAction = DailyActionItem & Category & { urgent: boolean };

/** All categories, the most pressing first. Without counts they keep their samples. */
export function dailyActionsOf(counts?: readonly { Key: string; Count: number | null }[]): DailyAction[] {
  const live = new Map<string | undefined, number | null>(counts?.map(({ Key, Count }) => [Key, Count]));
  const actions = DAILY_ACTION_ITEMS.map((item) => {
    const category = CATEGORIES[item.id] ?? anyOther;
    const count = counts ? (live.get(category.key) ?? 0) : item.count;
    const desc = item.desc.replace(/^\d+/, String(count));
    return { ...item, ...category, count, desc, urgent: category.priority <= 2 && count > 0 };
  });
  actions.sort(
    (a, b) =>
      Number(!a.count) - Number(!b.count) || a.priority - b.priority || b.count - a.count || a.id - b.id,
  );
  return actions;
}

export const totalsOf = (actions: readonly DailyAction[]) => ({
  tasks: actions.reduce((sum, { count }) => sum + count, 0),
  urgent: actions.filter(({ urgent }) => urgent).length,
  categories: actions.length,
});
