import { randomInt } from 'node:crypto';

import { today } from '../engine/clock';
import { matches } from '../engine/compare';
import { readConditions } from '../engine/conditions';
import type { Draft, Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asList, asText } from '../engine/values';
import { stampOf } from './funds.navs';
import { mayReadCan } from './funds.rights';

/** A running plan is known twice: to its fund house (`MfSipReg`) and to the utility (`MfRegistration`). */

const codes: Record<string, string | undefined> = { SIP: 'C', STP: 'T', SWP: 'W' };
const lists = new Map([
  ['C', 'MfSip'],
  ['T', 'MfStp'],
  ['W', 'MfSwp'],
]);
const filterable = ['MfCanId', 'Status', 'FundName', 'Scheme'] as const;

export const newReference = () => String(randomInt(1e12, 1e13));

/** Tells the utility of a fund house's plan. */
export function register(db: Db, plan: Rec<'MfSipReg'>, values: Draft<'MfRegistration'>) {
  const scheme = db.get('MfuScheme', db.get('MfFolio', plan.MfFolioId)?.MfuSchemeId);
  return db.insert('MfRegistration', {
    Status: 'Active',
    FundName: scheme?.FundCode,
    Scheme: scheme?.SchemeCode,
    FolioNo: plan.FolioNo,
    StartDate: plan.StartDate,
    EndDate: plan.EndDate,
    Itrn: plan.SipRegNo,
    [plan.SipType === 'SIP' ? 'Amount' : 'TxnVolume']: plan.Amount,
    $type: codes[plan.SipType ?? ''],
    $plan: plan.Id,
    ...values,
  });
}

export function servePlans({ db, record, query, mutation }: Api) {
  record('MfRegistration', { see: ({ MfCanId }, call) => mayReadCan(db, MfCanId, call) });

  query('MySchemes', ({ Input, Filters }, call) => {
    const TxnType = asText(asInput(Input).FilterTxnType);
    const list = lists.get(TxnType) ?? refuse('ERR_INVALID_INPUT', 'Unknown kind of plan');
    const passes = readConditions<Rec<'MfRegistration'>>(
      asList(asInput(Filters).Conditions),
      (name, operator, value) => {
        const column =
          filterable.find((known) => known === name) ?? refuse('ERR_INVALID_INPUT', 'Unknown column');
        return (row) => matches(row[column], operator, value, {});
      },
    );
    const rows = db
      .all('MfRegistration')
      .filter((row) => row.$type === TxnType && (passes?.(row) ?? true) && mayReadCan(db, row.MfCanId, call));
    return { TxnType, [list]: rows };
  });

  mutation('CancelScheme', ({ Id, Reason, Type }, call) => {
    const plan = db.get('MfRegistration', Id);
    if (!plan || plan.$type !== Type || !mayReadCan(db, plan.MfCanId, call)) return refuse('ERR_PERMISSION');
    if (!/^M00[123]$/.test(asText(Reason))) refuse('ERR_ORDER', 'Please give a reason');
    if (plan.Status === 'Cancelled') refuse('ERR_ORDER', 'This plan has been cancelled already');
    if (!plan.Gorn && !plan.MfTransactId)
      refuse('ERR_ORDER', 'This plan has to be cancelled at its fund house');
    db.update('MfRegistration', plan.Id, { Status: 'Cancelled' });
    db.update('MfSipReg', String(plan.$plan), {
      Status: 'Terminated',
      StatusNorm: 'Ceased',
      CeaseDate: stampOf(today()),
    });
    return db.insert('MfTransact', { MfCanId: plan.MfCanId, Gorn: newReference() });
  });
}
