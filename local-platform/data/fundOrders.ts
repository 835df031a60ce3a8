import { dayOf } from '../engine/clock';
import type { Draft } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { register } from '../rules/fundOrders.plans';
import { knownInvestors } from './funds';

export const after = ['funds'];

/** Funds none of whose plans take some kind of order. */
const restricted = {
  'Sahyadri Medium Duration Fund': { SipAllowed: false },
  'Zephyr Small Cap Fund': { PurAllowed: false },
  'Zephyr Media & Telecom Fund': { SipAllowed: false, PurAllowed: false },
  'Kaveri Gold Savings Fund': { SwpAllowed: false, StpOutAllowed: false },
} satisfies Record<string, Draft<'MfuScheme'>>;

export default function fundOrders(seeds: Seeds) {
  const { db } = seeds;
  for (const [PrefName, flags] of Object.entries(restricted))
    for (const { Id } of db.where('MfuScheme', { PrefName })) db.update('MfuScheme', Id, flags);

  const investors = new Map(db.all('MfUser').map((investor) => [investor.Id, investor]));
  const registered = db.where('MfSipReg', { Status: 'Live' }).flatMap((plan) => {
    const { MfCanId, Pan } = investors.get(db.get('MfFolio', plan.MfFolioId)?.MfUserId ?? '') ?? {};
    if (!MfCanId) return [];
    const InstalmentDate = String(Math.min(Number(dayOf(plan.StartDate)?.slice(8)), 28));
    const { Id } = register(db, plan, { MfCanId, Frequency: 'M', InstalmentDate, Gorn: seeds.digits(13) });
    return Pan === knownInvestors.full.Pan && plan.SipType === 'SIP' ? { Id, MfCanId } : [];
  });

  // One has its reference only on its order; one was registered past the utility and has none.
  const [throughOrder, elsewhere] = registered;
  if (!throughOrder || !elsewhere) throw new Error('The investor with everything needs two running SIPs');
  const order = db.insert('MfTransact', { MfCanId: throughOrder.MfCanId, Gorn: seeds.digits(13) });
  db.update('MfRegistration', throughOrder.Id, { Gorn: '', MfTransactId: order.Id });
  db.update('MfRegistration', elsewhere.Id, { Gorn: '' });
}
