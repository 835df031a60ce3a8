import { writeAmount } from '@/utils/amounts';

import type { Quote } from '../documents';
import { discounts, getAllAddons, isCovered, isKeyExists, type Addon, type Covers } from '../rules/addons';

type Line = { label: string; text: string; /** Follows the label. */ rate?: string };
type Group = { title: string; lines: Line[]; /** Its amounts are taken off. */ saves?: boolean };

export const exact = (amount: number | null | undefined) => writeAmount(amount, { fixed: 2, missing: '-' });
const line = (label: string, amount: number | null | undefined): Line => ({ label, text: exact(amount) });

/** What a premium is made of. A quote without add-ons says nothing about it. */
export function breakUpOf(quote: Quote): Group[] {
  if (!quote.Addons) return [];
  const covers = quote.Addons as Covers;
  const applied = (entries: Addon[]) =>
    entries
      .filter(({ name }) => isCovered(covers[name]))
      .map(({ name, slug }) => ({ slug, ...covers[name] }));
  const addons = getAllAddons(quote.PolicyType ?? '').filter(({ name }) => !isKeyExists(discounts, name));
  const bonus = { ...line('No Claim Bonus', quote.NCBDiscount), rate: ` @${quote.CurrentNCB ?? 0}%` };

  return [
    {
      title: 'Base Cover',
      lines: [
        line('Own Damage Premium', quote.OwnDamage),
        line('Third Party Damage', quote.ThirdPartyLiability),
        ...((quote.InspectionCharges ?? 0) > 0 ? [line('Inspection Charges', quote.InspectionCharges)] : []),
      ],
    },
    {
      title: 'Addons & Accessories',
      lines: applied(addons).map(({ slug, Included, NetPremium }) =>
        Included || NetPremium === 0
          ? { label: slug, text: Included ? 'Included' : 'Free' }
          : line(slug, NetPremium),
      ),
    },
    {
      title: 'Discounts',
      saves: true,
      lines: [
        ...(quote.NCBDiscount === 0 ? [] : [bonus]),
        ...applied(discounts).map(({ slug, NetPremium }) => line(slug, NetPremium)),
      ],
    },
    {
      title: 'Premium Details',
      lines: [line('Net Premium', quote.NetPremium), { ...line('GST', quote.TotalTax), rate: ' @18%' }],
    },
  ];
}
