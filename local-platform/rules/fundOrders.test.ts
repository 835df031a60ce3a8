import { knownInvestors } from '../data/funds';
import { addDays, addMonths, momentOf, today } from '../engine/clock';
import { db, sharePlatform, demand } from '../testing';
import { unitsHeld } from './funds.ledger';

sharePlatform();

const investor = () => db().find('MfUser', { Pan: knownInvestors.full.Pan })!;
const can = () => ({ MfCanId: investor().MfCanId!, Can: db().get('MfCan', investor().MfCanId)!.CanId });
const scheme = (PrefName: string) => db().find('MfuScheme', { PrefName })!;
const folio = (name: string) =>
  db().find('MfFolio', { MfUserId: investor().Id, MfuSchemeId: scheme(name).Id })!;
const mandate = (MaxAmt: number) => db().find('MfPayeezz', { MfCanId: can().MfCanId, MaxAmt })!;
const foreign = () =>
  db()
    .all('MfPayeezz')
    .find(({ MfCanId }) => MfCanId !== can().MfCanId)!;
const bluechip = 'Himagiri Bluechip Fund';

function ask<Answer>(query: string, variables: Record<string, unknown>, as = 'partner'): Promise<Answer> {
  return demand<Answer>(as, query, variables);
}

type Changes = { top?: object; leg?: object; fund?: string; as?: string };
function order(TxnType: string, { top, leg, fund = bluechip, as }: Changes = {}) {
  const { BankId, PRN } = mandate(25_000);
  const own = {
    FolioNo: folio(fund)?.FolioNo ?? 'NEW',
    Scheme: scheme(fund).SchemeCode,
    FundName: scheme(fund).FundCode,
    InScheme: scheme('Himagiri Liquid Fund').SchemeCode,
    Amount: 2000,
    TxnVolumeType: TxnType === 'Swp' || TxnType === 'Stp' ? 'F' : 'A',
    TxnVolume: 2000,
    Frequency: 'M',
    InstalmentDate: '5',
    StartDate: momentOf(addMonths(today(), 1)),
    EndDate: addMonths(today(), 24),
    ...leg,
  };
  const payment = { BankId, MandateBankId: BankId, SubSeqPaymentRefNo: PRN, TotalAmount: own.Amount };
  const Input = { TxnType, ...can(), ...payment, NumberOfSchemes: 1, TempId: 'a', [TxnType]: [own], ...top };
  return ask<Record<'Gorn' | 'PaymentLink' | 'AppLinkPrim', string>>(
    'mutation ($Input: Map) { AddTransact(Input: $Input) { Gorn PaymentLink AppLinkPrim } }',
    { Input },
    as,
  );
}
const answer = async (link: string, action: string) =>
  (await fetch(link, { method: 'POST', body: new URLSearchParams({ action }) })).text();

test.each<[kind: string, reason: string, changes: () => Changes]>([
  ['Purchase', 'ERR_PERMISSION', () => ({ as: 'waiting' })],
  ['Purchase', 'account does not belong', () => ({ top: { BankId: foreign().BankId } })],
  ['Purchase', 'folio does not belong', () => ({ leg: { FolioNo: db().all('MfFolio')[0]!.FolioNo } })],
  ['Purchase', 'not allowed', () => ({ fund: 'Zephyr Small Cap Fund' })],
  ['Purchase', 'minimum', () => ({ leg: { Amount: 999 } })],
  ['Purchase', 'not the sum', () => ({ top: { TotalAmount: 2 } })],
  ['Sip', 'mandate does not belong', () => ({ top: { SubSeqPaymentRefNo: foreign().PRN } })],
  ['Sip', 'does not cover', () => ({ leg: { Amount: 25_001 } })],
  ['Sip', 'has ended', () => ({ top: { SubSeqPaymentRefNo: mandate(500_000).PRN } })],
  ['Sip', 'in the past', () => ({ leg: { StartDate: addDays(today(), -1) } })],
  ['Stp', 'before the start', () => ({ leg: { EndDate: today() } })],
  ['Swp', 'not allowed', () => ({ fund: 'Kaveri Gold Savings Fund' })],
  ['Redeem', 'more than the folio', () => ({ leg: { TxnVolume: 1e9 } })],
  ['Switch', 'must differ', () => ({ leg: { InScheme: scheme(bluechip).SchemeCode } })],
  ['Switch', 'same fund house', () => ({ leg: { InScheme: scheme('Banyan Liquid Fund').SchemeCode } })],
])('%s is refused: %s', async (kind, reason, changes) => {
  await expect(order(kind, changes())).rejects.toThrow(reason);
});

test('units move on payment, once, and never after a refusal', async () => {
  const held = () => unitsHeld(db(), folio(bluechip));
  const before = held();
  const [declined, paid] = [await order('Purchase'), await order('Purchase')];
  await answer(declined.PaymentLink, 'decline');
  expect(await answer(declined.PaymentLink, 'accept')).toContain('was declined');
  expect(held()).toBe(before);
  await answer(paid.PaymentLink, 'accept');
  const after = held();
  expect(after).toBeGreaterThan(before);
  await answer(paid.PaymentLink, 'accept');
  expect(held()).toBe(after);
  expect((await fetch(`${paid.PaymentLink}0`)).status).toBe(404);
});

test('of two redemptions of everything only the first is carried out', async () => {
  const fund = 'Banyan Equity Hybrid Fund';
  const all = { fund, leg: { TxnVolumeType: 'U', TxnVolume: unitsHeld(db(), folio(fund)) } };
  const [first, second] = [await order('Redeem', all), await order('Redeem', all)];
  expect(first.PaymentLink).toBe('');
  expect(await answer(first.AppLinkPrim, 'accept')).toContain('Order approved');
  expect(await answer(second.AppLinkPrim, 'accept')).toContain('more than the folio holds');
  expect(unitsHeld(db(), folio(fund))).toBe(0);
});

test('an SWP starts at once, is listed only for those who may read it, and is cancelled once', async () => {
  const { Gorn, AppLinkPrim } = await order('Swp');
  expect(AppLinkPrim).toBe('');
  const running = async (as?: string) => {
    const query =
      'query ($Input: Map, $Filters: Filters) { MySchemes(Input: $Input, Filters: $Filters) { MfSwp { Id Gorn } } }';
    const variables = { Input: { FilterTxnType: 'W' }, Filters: { Conditions: ['Status,!=,Cancelled'] } };
    const { MfSwp } = await ask<{ MfSwp: { Id: string; Gorn: string }[] }>(query, variables, as);
    return MfSwp.find((plan) => plan.Gorn === Gorn);
  };
  expect(await running('waiting')).toBeUndefined();
  const { Id } = (await running())!;
  const cancel = (as?: string) =>
    ask('mutation ($Id: Id!) { CancelScheme(Id: $Id, Reason: "M002", Type: "W") { Gorn } }', { Id }, as);
  await expect(cancel('waiting')).rejects.toThrow('ERR_PERMISSION');
  await cancel();
  await expect(cancel()).rejects.toThrow('already');
  expect(await running()).toBeUndefined();
  expect(db().find('MfSipReg', { MfFolioId: folio(bluechip).Id, SipType: 'SWP' })?.StatusNorm).toBe('Ceased');
});
