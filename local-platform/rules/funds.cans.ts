import { randomInt } from 'node:crypto';

import { dayOf, today } from '../engine/clock';
import { invalid, refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asList, asText, type Input } from '../engine/values';
import { stampOf } from './funds.navs';
import { mayRead, mayReadCan } from './funds.rights';

const capitals = (value: unknown) => asText(value).trim().toUpperCase();

/** By holding type and investor category: the `HolderType` of each holder, and the tax statuses on offer. */
const individual = ['RI', 'NRI', 'NNI', 'NPE', 'NPO'];
const patterns: Record<string, [holders: string[], statuses: string[]] | undefined> = {
  'SI I': [['PR'], individual],
  'SI S': [['PR'], ['RS']],
  'SI M': [
    ['PR', 'GU'],
    ['RM', 'NRM', 'NNM', 'PME', 'PMO'],
  ],
  'JO I': [['PR', 'SE', 'TH'], individual],
  'AS I': [['PR', 'SE', 'TH'], individual],
};

function holderOf(given: Input, HolderType: string) {
  const [PanPekrnNo, born] = [capitals(given.PanPekrnNo), dayOf(given.HolderDob)];
  if (!/^[A-Z]{5}\d{4}[A-Z]$/.test(PanPekrnNo)) invalid('Each holder needs a PAN or PEKRN');
  return {
    HolderType,
    HolderName: asText(given.HolderName).trim() || invalid('Each holder needs a name'),
    HolderDob: born && stampOf(born),
    PanExemptFlag: given.PanExemptFlag === 'Y' ? 'Y' : 'N',
    PanPekrnNo,
    OnlineAccessFlag: given.OnlineAccessFlag === true ? 'Y' : 'N',
    ...(HolderType === 'GU' && { $relation: asText(given.Relationship), $proof: asText(given.RelProof) }),
  };
}

/** What the mutual-fund utility answers about common account numbers. */
export function serveCans({ db, query, mutation }: Api) {
  /** Gives a CAN to the investor with its first holder's PAN; one who is new comes below the caller. */
  function assign(MfCanId: string, call: Call) {
    const holder = db.find('MfHolder', { MfCanId, HolderType: 'PR' });
    const investor = db.find('MfUser', { Pan: holder?.PanPekrnNo });
    if (investor?.MfCanId) refuse('ERR_CAN_EXISTS', 'This PAN already has a CAN');
    if (!investor) {
      return db.insert('MfUser', {
        ReferrerId: call.me.Id,
        FullName: holder?.HolderName,
        Pan: holder?.PanPekrnNo,
        GuardPan: db.find('MfHolder', { MfCanId, HolderType: 'GU' })?.PanPekrnNo ?? '',
        Mobile: '',
        DateOfBirth: holder?.HolderDob,
        MfCanId,
      });
    }
    const { Id } = investor;
    if (!mayRead(db, investor, call)) refuse('ERR_OTHER_PARTNER', 'This investor is with another partner');
    return db.update('MfUser', Id, { MfCanId });
  }

  query('CanStatus', ({ Input }, call) => {
    const can = db.find('MfCan', { CanId: capitals(asInput(Input).Can) });
    if (!can || !mayReadCan(db, can.Id, call))
      return refuse('ERR_UNKNOWN_CAN', 'None of your investors has this CAN');
    return {
      CAN: can.CanId,
      CANSTATUS: can.Status,
      MSG: can.Status === 'Approved' ? 'The CAN is ready for transactions' : 'The CAN awaits verification',
      BLOCKRESPS: asList(can.$blocks),
    };
  });

  query('CanDataInit', ({ Input }, call) => {
    const { Can, Pan, DoB } = asInput(Input);
    const can = db.find('MfCan', { CanId: capitals(Can) });
    const holder = can && db.find('MfHolder', { MfCanId: can.Id, HolderType: 'PR' });
    if (!can || holder?.PanPekrnNo !== capitals(Pan) || (DoB && dayOf(DoB) !== dayOf(holder.HolderDob)))
      return refuse('ERR_CAN_MISMATCH', 'CAN, PAN and date of birth do not match');
    // A query may be sent again.
    if (!mayReadCan(db, can.Id, call)) assign(can.Id, call);
    return { RespMsg: `CAN ${can.CanId} has been imported` };
  });

  mutation('CreateCan', ({ Input }, call) => {
    const given = asInput(Input);
    const [HoldingType, InvCategory] = [asText(given.HoldingType), asText(given.InvCategory)];
    const [types, statuses] =
      patterns[`${HoldingType} ${InvCategory}`] ?? invalid('Holding type and category do not go together');
    const TaxStatus =
      statuses.find((status) => status === given.TaxStatus) ?? invalid('The tax status does not fit');
    const holders = types.map((type, at) => holderOf(asInput(asList(given.Holder)[at]), type));
    if (new Set(holders.map(({ PanPekrnNo }) => PanPekrnNo)).size < holders.length)
      invalid('Each holder needs a PAN of their own');
    if (db.find('MfHolder', { PanPekrnNo: holders[0]?.PanPekrnNo, HolderType: 'PR' }))
      refuse('ERR_CAN_EXISTS', 'This PAN already has a CAN');

    const can = db.insert('MfCan', {
      CanId: `${today().slice(2, 4)}N${randomInt(1_000_000, 10_000_000)}`,
      Status: 'Pending',
      RegType: 'E',
      HoldingType,
      InvCategory,
      TaxStatus,
      HolderCount: holders.length,
      Proof: [],
      $blocks: [{ BLOCKNAME: 'Bank Details', RESPTYPE: 'Not given yet' }],
    });
    for (const holder of holders) db.insert('MfHolder', { ...holder, MfCanId: can.Id });
    assign(can.Id, call);
    return can;
  });
}
