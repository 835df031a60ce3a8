import { setTimeout as wait } from 'node:timers/promises';

import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';
import { changesOf } from './leads.history';
import { priceOf, reasonsAgainst, tariffs, type Tariff } from './motor.premium';

/** The quotes of a vehicle that can still be bought. */
export const openQuotes = (db: Db, MotorId: string) =>
  db.where('MotorQuote', { MotorId }).filter(({ $sold }) => !$sold);

/** Prices a vehicle and keeps the quote, in place of the insurer's last one: only what is kept can be bought. */
export function giveQuote(db: Db, motor: Rec<'Motor'>, insurer: string, tariff: Tariff, policyType: string) {
  for (const { Id, $askedOf } of openQuotes(db, motor.Id)) {
    if ($askedOf === insurer) db.remove('MotorQuote', Id);
  }
  const price = priceOf(motor, db.get('VehicleModel', motor.VehicleModelId), policyType, tariff);
  const seller = db.get('User', db.get('Lead', motor.Id)?.ReferrerId);
  return db.insert('MotorQuote', {
    ...price,
    MotorId: motor.Id,
    Insurer: asText(asInput(motor.$passedOn)[insurer]) || insurer,
    LpTxns: [{ UserName: seller?.UserName, Amount: price.Lps }],
    $askedOf: insurer,
  });
}

export function motorQuotes({ db, query, record, testMode }: Api) {
  record('MotorQuote', { owners: ['Motor.Lead.OwnerId', 'Motor.Lead.ReferrerId'], edit: () => false });
  record('Motor', {
    // They were given for the vehicle as it was.
    saved(motor, _call, old) {
      if (!old || !Object.keys(changesOf(motor, old)).length) return;
      for (const { Id } of openQuotes(db, motor.Id)) db.remove('MotorQuote', Id);
    },
  });

  query('MotorQuotes', async ({ Input }, call) => {
    const input = asInput(Input);
    const motor = db.get('Motor', input.Id);
    const lead = db.get('Lead', input.Id);
    if (!motor || ![lead?.OwnerId, lead?.ReferrerId, lead?.TcallerId].some(call.isMine)) {
      return refuse('ERR_NO_RECORDS');
    }
    const insurer = asText(input.Insurer);
    const policyType = asText(input.PolicyType);
    const tariff = Object.hasOwn(tariffs, insurer) ? tariffs[insurer] : undefined;
    if (!tariff) return refuse('ERR_INVALID_VALUE', 'Please choose the insurer');
    if (!db.find('MotorSubType', { Name: policyType }))
      return refuse('ERR_INVALID_VALUE', 'Please choose the kind of policy');

    const Resp = reasonsAgainst(motor, tariff);
    const MotorQuotes = Resp.length ? [] : [giveQuote(db, motor, insurer, tariff, policyType)];
    await wait(testMode ? tariff.ms / 20 : tariff.ms);
    return { Count: MotorQuotes.length, MotorQuotes, Resp };
  });
}
