import { randomInt, randomUUID } from 'node:crypto';

import { addMonths, endOf, addDays, momentOf, today } from '../engine/clock';
import { secretName } from '../engine/files';
import { page } from '../engine/pages';
import type { Rec } from '../engine/records';
import type { Api } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';
import type { WebRequest } from '../engine/web';
import { ageOf, hasSoundBmi, healthOf, heightOf, insuredOf, type Member } from './health.members';
import { historyOf } from './leads.history';

/** The one plan that is sold. The app calls its insurer "Star"; the list of insurers has the whole name. */
const plan = { insurer: 'Star', company: 'Star Health', product: 'Assure' };
export const covers = [5, 10, 7.5, 15, 20, 25, 50, 100, 200].map((lakhs) => lakhs * 100_000);
/** What a term of so many years costs, in yearly premiums. */
export const terms = new Map([
  [1, 1],
  [2, 1.85],
  [3, 2.7],
]);
const TAX = 0.18;

function premiumOf({ Dob }: Member, cover: number, term: number): number {
  const age = ageOf(Dob) ?? 0;
  const yearly = age < 18 ? 3100 : 5200 * 1.04 ** Math.max(0, age - 25);
  return Math.round(yearly * (cover / 500_000) ** 0.36 * (terms.get(term) ?? term));
}

/** Why nothing can be quoted. */
function objectionTo(health: Rec<'Health'>, insurer: unknown, product: unknown): string | undefined {
  const insured = insuredOf(health);
  if (product !== plan.product || (insurer ?? plan.insurer) !== plan.insurer) return 'This plan is not sold';
  if (!insured.length) return 'Nobody has been chosen to be insured';
  if (insured.some(({ Dob }) => ageOf(Dob) === undefined)) return 'A date of birth is missing';
  return undefined;
}

/** Why the quote cannot be paid for. */
function gapOf(db: Db, health: Rec<'Health'>): string {
  const contact = db.get('Contact', db.get('Lead', health.Id)?.ContactId);
  const has = (name: string) => health.KycFile?.some(({ FileName }) => FileName === `${name}.jpg`);
  const aadhaar = health.IsAadhaarSingleCopy ? ['Aadhaar_front_back'] : ['Aadhaar_front', 'Aadhaar_back'];
  if (db.find('HealthPolicy', { HealthId: health.Id })) return 'A policy has already been issued';
  if (!contact?.Address || !contact.Pan || !contact.DoB) return 'Proposer details are incomplete';
  if (![...aadhaar, 'PhotoGraph'].every(has)) return 'KYC documents are missing';
  if (!insuredOf(health).every((member) => member.Occupation && hasSoundBmi(member)))
    return 'Member details are incomplete';
  if (!db.find('HealthMedicalAnswer', { LeadId: health.Id })) return 'The medical declaration is missing';
  const needsAppointee = (ageOf(health.NomineeDob) ?? 18) < 18 && !health.AppointeeName;
  return !health.NomineeName || needsAppointee ? 'Nominee details are incomplete' : '';
}

/** The plan for the members, the cover and the term as they are stored. */
function priceOf(db: Db, health: Rec<'Health'>) {
  const contact = db.get('Contact', db.get('Lead', health.Id)?.ContactId);
  const insured = insuredOf(health);
  const cover = health.CoverAmount || 500_000;
  const Duration = health.Term || 1;
  const netFor = (term: number) => insured.reduce((sum, member) => sum + premiumOf(member, cover, term), 0);
  return {
    NetPremium: netFor(Duration),
    GrossPremium: Math.round(netFor(Duration) * (1 + TAX) * 100) / 100,
    TermPremiums: [...terms.keys()].map((Term) => ({ Term, NetPremium: netFor(Term) })),
    SumInsured: cover,
    CoverAmount: cover,
    CashlessHosp: 14_000,
    CoverType: `${plan.product} ${insured.length > 1 ? 'Family Floater' : 'Individual'}`,
    ProductName: plan.product,
    Duration,
    ProposerName: contact?.FullName,
    Email: contact?.Email,
    Mobile: health.Mobile || contact?.Mobile,
    Address: contact?.Address,
    Dob: contact?.DoB,
    NomRelation: health.NomRelation,
    NomineeName: health.NomineeName,
    Members: insured.map((member) => ({
      Name: member.Relation === 'You' ? contact?.FullName : member.Name,
      Dob: member.Dob,
      Gender: member.Gender === 'FEMALE' ? 'F' : 'M',
      Occupation: member.Occupation,
      Relation: member.Relation,
      NomineeName: health.NomineeName,
      NomineeRelation: health.NomRelation,
      NomineeAge: ageOf(health.NomineeDob),
      Age: ageOf(member.Dob),
      Height: heightOf(member),
      Weight: member.Weight,
      SumInsured: cover,
      PerMemberPremium: premiumOf(member, cover, Duration),
    })),
  };
}

const rupees = (amount?: number | null) => `₹${(amount ?? 0).toLocaleString('en-IN')}`;

/** Quotes, and the insurer's page on which the final one is paid. */
export function healthQuotes(api: Api) {
  const { call: answer, callFor, db, files, query } = api;
  const write = historyOf(api);

  query('HealthQuotes', ({ Input }, call) => {
    const { Id, Insurer, ProductName, MultiTenure } = asInput(Input);
    const health = healthOf(db, Id, call);
    const objection = objectionTo(health, Insurer, ProductName);
    if (objection) return { Count: 0, HealthQuotes: [], Resp: [objection], ProductWiseSumInsured: [] };
    const quote = { ...priceOf(db, health), Id: randomUUID(), ...(!MultiTenure && { TermPremiums: [] }) };
    return { Count: 1, HealthQuotes: [quote], Resp: [], ProductWiseSumInsured: covers };
  });

  query('HealthQuote', ({ Input }, call) => {
    const { Id, Insurer, Product } = asInput(Input);
    const health = healthOf(db, Id, call);
    const objection = objectionTo(health, Insurer, Product);
    if (objection) return { Id: randomUUID(), Error: objection };
    const priced = priceOf(db, health);
    const gap = gapOf(db, health);
    if (gap) return { ...priced, Id: randomUUID(), Error: gap };
    const $secret = secretName();
    return db.insert('HealthQuote', {
      ...priced,
      HealthId: health.Id,
      Error: '',
      PaymentLink: { PaymentUrl: files.addressOf(`insurer/pay/${$secret}`), IsForm: false },
      $secret,
      $terms: JSON.stringify(priced),
    });
  });

  function issue(health: Rec<'Health'>, quote: Rec<'HealthQuote'>) {
    const lead = db.update('Lead', health.Id, { Status: 'Policy Issued' });
    const seller = db.get('User', lead.ReferrerId);
    if (seller) write(lead.Id, 'Update', { Status: lead.Status }, callFor(seller));
    return db.insert('HealthPolicy', {
      HealthId: health.Id,
      HealthQuoteId: quote.Id,
      PolicyNum: `H${randomInt(1e9, 1e10)}`,
      PolicyStart: momentOf(today()),
      PolicyExpiry: endOf(addDays(addMonths(today(), 12 * (quote.Duration ?? 1)), -1)),
      Premium: quote.GrossPremium,
      ProductName: quote.ProductName,
      SubType: insuredOf(health).length > 1 ? 'Family Floater' : 'Individual',
      Insurer: plan.company,
    });
  }

  function payment({ path, method, body }: WebRequest) {
    const site = plan.company;
    const close = { label: 'Back to the app', tells: 'closeWebView' };
    const refusal = (title: string, status: number) =>
      page({ site, outcome: 'failure', title, buttons: [close], status });
    const secret = path.slice(path.lastIndexOf('/') + 1);
    const quote = db.all('HealthQuote').find(({ $secret }) => $secret === secret);
    const health = db.get('Health', quote?.HealthId);
    if (!quote || !health) return refusal('This payment link is not valid', 404);
    if (db.find('HealthPolicy', { HealthId: health.Id })) return refusal('This policy is already paid', 409);
    // What is paid is the proposal that was quoted, not one that has changed since.
    if (gapOf(db, health) || quote.$terms !== JSON.stringify(priceOf(db, health)))
      return refusal('The proposal has changed since this quote', 409);

    const facts = {
      Plan: quote.CoverType,
      Proposer: quote.ProposerName,
      Cover: rupees(quote.SumInsured),
      Term: `${quote.Duration} year(s)`,
    };
    if (method === 'GET' || asText(body.action) !== 'pay') {
      const cancel = { label: 'Cancel', tells: 'closeWebView', quiet: true };
      const buttons = [{ label: 'Pay now', action: 'pay' }, cancel];
      return page({ site, title: 'Pay your premium', amount: quote.GrossPremium ?? 0, facts, buttons });
    }
    const { PolicyNum, Premium } = issue(health, quote);
    return page({
      site,
      outcome: 'success',
      title: 'Payment successful',
      facts: { 'Policy number': PolicyNum, ...facts, Paid: rupees(Premium) },
      tells: ['paymentSuccess'],
      buttons: [{ ...close, label: 'Done' }],
    });
  }
  answer('GET insurer/pay/', payment);
  answer('POST insurer/pay/', payment);
}
