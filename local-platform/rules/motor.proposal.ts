import { randomInt } from 'node:crypto';

import { markup, page } from '../engine/pages';
import type { Rec } from '../engine/records';
import type { Api } from '../engine/rules';
import { asText } from '../engine/values';
import type { WebRequest } from '../engine/web';
import { historyOf } from './leads.history';
import { reasonsAgainst, tariffs } from './motor.premium';
import { giveQuote, openQuotes } from './motor.quotes';

const site = 'Talvo Wealth · Motor insurance';
/** The insurers whom the app doesn't ask by itself. */
const furtherInsurers = ['HDFC Ergo', 'ICICI Lombard', 'Tata AIG'];
const subTypes: Record<string, string> = { 'Pvt Car': 'Car', 'Two Wheeler': 'Bike' };
const back = { label: 'Back to the quotes', tells: 'closeWebView' };
const support = { label: 'Contact support', tells: 'openChat', quiet: true };

const rupees = (amount?: number | null) => `₹${Math.round(amount ?? 0).toLocaleString('en-IN')}`;
/** These pages carry their parameters in the path: ".../$Id=…&Insurer=…". */
const parametersOf = ({ path }: WebRequest) => new URLSearchParams(path.slice(path.indexOf('$') + 1));

/**
 * The web site's pages on which a quote is bought. They get no token, so the address only names a quote that was
 * given for the lead: its own figures count for nothing.
 */
export function motorProposals(api: Api) {
  const { call, callFor, db } = api;
  const write = historyOf(api);

  const gone = () =>
    page({
      site,
      outcome: 'failure',
      title: 'This quote is no longer valid',
      text: 'Please go back and ask for the quotes again.',
      buttons: [back, support],
      status: 404,
    });

  function vehicleFacts({ RegNo, VehicleModelId }: Rec<'Motor'>) {
    const { Make, Model, Variant } = db.get('VehicleModel', VehicleModelId) ?? {};
    return { Vehicle: [Make, Model, Variant].join(' '), Number: RegNo };
  }

  function issue(motor: Rec<'Motor'>, quote: Rec<'MotorQuote'>, NomineeName: string) {
    const { Id, RegNo, Type } = motor;
    db.update('MotorQuote', quote.Id, { $sold: true });
    db.update('Motor', Id, { SubType: quote.PolicyType, ...(NomineeName && { NomineeName }) });
    const lead = db.update('Lead', Id, { Status: 'Policy Issued' });
    const seller = db.get('User', lead.ReferrerId);
    if (seller) write(Id, 'Update', { Status: lead.Status }, callFor(seller));
    return db.insert('MotorPolicy', {
      MotorId: Id,
      LeadId: Id,
      RegNo,
      PolicyNum: `OG-${asText(quote.StartDate).slice(2, 4)}-${randomInt(1000, 10_000)}-${randomInt(1e7, 1e8)}`,
      PolicyStart: quote.StartDate,
      PolicyExpiry: quote.EndDate,
      OdPremium: quote.OdNet,
      TpPremium: quote.TpNet,
      Premium: quote.GrossPremium,
      ProductName: db.find('MotorSubType', { Name: quote.PolicyType })?.Slug,
      SubType: subTypes[Type ?? ''] ?? 'Commercial',
      Insurer: quote.Insurer,
      MotorType: Type,
      Status: 'Active',
      MotorQuoteId: quote.Id,
    });
  }

  function proposal(request: WebRequest) {
    const asked = parametersOf(request);
    const motor = db.get('Motor', asked.get('Id'));
    const quote =
      motor &&
      openQuotes(db, motor.Id).find(
        ({ $askedOf, PolicyType }) =>
          $askedOf === asked.get('Insurer') && PolicyType === asked.get('policyType'),
      );
    if (!motor || !quote) return gone();
    if (db.find('MotorPolicy', { MotorId: motor.Id })) {
      const title = 'This vehicle is already insured';
      return page({ site, outcome: 'failure', title, buttons: [back, support], status: 409 });
    }
    const facts = { Insurer: quote.Insurer, ...vehicleFacts(motor) };
    if (request.method === 'GET') {
      return page({
        site,
        title: 'Your proposal',
        amount: quote.GrossPremium ?? 0,
        facts: {
          ...facts,
          Cover: db.find('MotorSubType', { Name: quote.PolicyType })?.Slug,
          'Insured value': quote.OwnDamage ? rupees(quote.Idv) : null,
          Premium: rupees(quote.NetPremium),
          GST: rupees(quote.TotalTax),
        },
        fields: [{ name: 'nominee', label: 'Nominee (optional)' }],
        buttons: [{ label: 'Pay now', action: quote.Id }, support],
      });
    }
    // What is paid is the quote that the page showed, not one that has replaced it since.
    if (request.body.action !== quote.Id) return gone();
    const policy = issue(motor, quote, asText(request.body.nominee).trim().slice(0, 50));
    return page({
      site,
      outcome: 'success',
      title: 'Payment successful',
      facts: { 'Policy number': policy.PolicyNum, ...facts, Paid: rupees(policy.Premium) },
      tells: ['paymentSuccess'],
      buttons: [{ ...back, label: 'Done' }, support],
    });
  }
  call('GET web/LMS/Proposal/', proposal);
  call('POST web/LMS/Proposal/', proposal);

  call('GET web/LMS/QProposal/', (request) => {
    const motor = db.get('Motor', parametersOf(request).get('Id'));
    // Somebody with the right to do so must have asked for this vehicle's quotes.
    const policyType = motor && openQuotes(db, motor.Id).at(-1)?.PolicyType;
    if (!motor || !policyType) return gone();
    const offers = Object.entries(tariffs)
      .filter(
        ([insurer, tariff]) => furtherInsurers.includes(insurer) && !reasonsAgainst(motor, tariff).length,
      )
      .map(([insurer, tariff]) => {
        const { NetPremium, Idv } = giveQuote(db, motor, insurer, tariff, policyType);
        const address = `/web/LMS/Proposal/$Id=${motor.Id}&Insurer=${insurer}&policyType=${policyType}`;
        return markup`<section><b>${insurer}</b><p>Insured value ${rupees(Idv)}</p>
<a class="button" href="${address}" aria-label="Buy from ${insurer}">${rupees(NetPremium)}</a></section>`;
      });
    const content = markup`${offers}`;
    return page({ site, title: 'More providers', facts: vehicleFacts(motor), content, buttons: [support] });
  });
}
