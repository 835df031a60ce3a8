import { randomInt } from 'node:crypto';

import { sumOf } from '../engine/amounts';
import { addMonths, dayMs, today } from '../engine/clock';
import { secretName } from '../engine/files';
import { markup, page, type Page } from '../engine/pages';
import type { Rec } from '../engine/records';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText, type Input } from '../engine/values';
import type { WebRequest } from '../engine/web';
import {
  accountOf,
  buys,
  canOf,
  isCovered,
  orderKinds,
  positive,
  readOrder,
  reject,
  type Leg,
  type Order,
} from './fundOrders.checks';
import { newReference, register, servePlans } from './fundOrders.plans';
import { openFolio, post, unitsHeld, type Folio } from './funds.ledger';
import { stampOf, type Scheme } from './funds.navs';
import type { Investor } from './funds.rights';

export const after = ['funds'];

/** The app's `mfPortalMarker`: it loads an address with this word in it unchanged. */
const portal = 'mfportal';
const periodicities: Record<string, string | undefined> = { W: 'Weekly', M: 'Monthly', Q: 'Quarterly' };
const planTypes = { Sip: 'SIP', Stp: 'STP', Swp: 'SWP' } as Record<string, string | undefined>;

const schemeIn = (db: Db, id: string | undefined) => db.get('MfuScheme', id) as Scheme;

function startPlan(db: Db, placed: Rec<'MfTransact'>, folio: Folio, leg: Leg) {
  if (!leg.plan) return undefined;
  const { Frequency, InstalmentDate, start, end } = leg.plan;
  const SipType = planTypes[(placed.$order as Order).kind];
  const plan = db.insert('MfSipReg', {
    SipRegNo: `${SipType}${randomInt(1e7, 1e8)}`,
    SipType,
    FolioNo: folio.FolioNo,
    MfFolioId: folio.Id,
    MfAmcId: folio.MfAmcId,
    InvName: folio.InvName,
    SchemeName: schemeIn(db, leg.schemeId).PlanName,
    TargetScheme: leg.intoId ? schemeIn(db, leg.intoId).PlanName : '',
    Amount: leg.amount,
    Periodicity: periodicities[Frequency],
    PeriodicityNorm: periodicities[Frequency],
    Status: 'Live',
    StatusNorm: 'Active',
    RegDate: stampOf(today()),
    StartDate: stampOf(start),
    EndDate: stampOf(end),
    CeaseDate: '0001-01-01T00:00:00Z',
    LastTxnDate: SipType === 'SIP' ? stampOf(today()) : '0001-01-01T00:00:00Z',
  });
  register(db, plan, {
    MfCanId: placed.MfCanId,
    Gorn: placed.Gorn,
    MfTransactId: placed.Id,
    Frequency,
    InstalmentDate,
  });
  return plan.SipRegNo;
}

/** Books an order that was paid or approved. A SIP's payment is its first instalment. */
function settle(db: Db, placed: Rec<'MfTransact'>) {
  const { kind, investorId, legs } = placed.$order as Order;
  const investor = db.get('MfUser', investorId) as Investor;
  const opened = new Map<unknown, string>();
  for (const leg of legs) {
    const scheme = schemeIn(db, leg.schemeId);
    if (!opened.has(scheme.FundCode)) opened.set(scheme.FundCode, String(randomInt(1e9, 1e10)));
    const FolioNo = leg.FolioNo || (opened.get(scheme.FundCode) as string);
    const folio = openFolio(db, investor, scheme, FolioNo);
    const SipRegNo = startPlan(db, placed, folio, leg);
    const size = leg.amount ? { amount: leg.amount } : { units: leg.units ?? unitsHeld(db, folio) };
    if (buys(kind)) post(db, folio, { kind: kind === 'Sip' ? 'SIP' : 'P', SipRegNo, ...size });
    else if (kind === 'Redeem') post(db, folio, { kind: 'R', ...size });
    else if (kind === 'Switch') {
      const amount = post(db, folio, { kind: 'SO', ...size }).TxnAmount ?? 0;
      post(db, openFolio(db, investor, schemeIn(db, leg.intoId), FolioNo), { kind: 'SI', amount });
    }
  }
  db.update('MfTransact', placed.Id, { $state: 'done' });
}

const back = { label: 'Back to the app', tells: 'closeWebView' };
const decline = { label: 'Decline', action: 'decline', quiet: true };
const gone = (site: string) =>
  page({ site, title: 'This link is not valid', outcome: 'failure', status: 404, buttons: [back] });
const secretOf = ({ path }: WebRequest) => path.slice(path.lastIndexOf('/') + 1);

function describe(db: Db, { schemeId, intoId, amount, units, FolioNo, plan }: Leg) {
  const size = amount ? `₹${amount.toLocaleString('en-IN')}` : `${units ?? 'All'} units`;
  return markup`<section><b>${schemeIn(db, schemeId).PlanName}</b>
${intoId && markup`<p>into ${schemeIn(db, intoId).PlanName}</p>`}
<p>${size} · ${FolioNo ? `Folio ${FolioNo}` : 'New folio'}</p>
${plan && markup`<p>${periodicities[plan.Frequency]} from ${plan.start} to ${plan.end}</p>`}</section>`;
}

function serveOrders({ db, files, mutation, call }: Api) {
  function place(input: Input, caller: Call, ownOrder: boolean) {
    const order = readOrder(db, input, caller);
    if (ownOrder && !buys(order.kind)) reject('Only purchases and SIPs can be placed here');
    const $secret = secretName();
    const link = order.kind === 'Swp' ? '' : `${files.origin}${portal}/order/${$secret}`;
    const placed = db.insert('MfTransact', {
      MfCanId: order.MfCanId,
      Gorn: newReference(),
      PaymentLink: order.kind === 'Redeem' ? '' : link,
      AppLinkPrim: link,
      $secret,
      $order: order,
      $state: 'open',
      $until: Date.now() + dayMs,
    });
    if (!link) settle(db, placed);
    return placed;
  }
  mutation('AddTransact', ({ Input }, caller) => place(asInput(Input), caller, false));
  mutation('UserMfTransact', ({ Input }, caller) => place(asInput(Input), caller, true));

  function answer(placed: Rec<'MfTransact'>, action: unknown) {
    const { kind, investorId, legs } = placed.$order as Order;
    const close = ($state: string) => db.update('MfTransact', placed.Id, { $state });
    if (Date.now() > Number(placed.$until)) close('has lapsed');
    else if (action === 'decline') close('was declined');
    else if (action !== 'accept') return;
    // Another order may have taken the units meanwhile.
    else if (buys(kind) || legs.every((leg) => isCovered(db, investorId, leg))) settle(db, placed);
    else close('asks for more than the folio holds');
  }

  function orderPage(request: WebRequest) {
    const site = 'Fund Transactions Portal';
    const found = db.find('MfTransact', { $secret: secretOf(request) });
    if (!found) return gone(site);
    if (found.$state === 'open') answer(found, request.method === 'POST' && request.body.action);
    const state = asText(db.get('MfTransact', found.Id)?.$state);
    const { kind, investorId, legs } = found.$order as Order;
    const pays = buys(kind);
    const shown = {
      site,
      amount: pays ? sumOf(legs, ({ amount }) => amount) : undefined,
      facts: { Investor: db.get('MfUser', investorId)?.FullName, GORN: found.Gorn },
    } satisfies Partial<Page>;
    if (state === 'open') {
      const buttons = [{ label: pays ? 'Pay now' : 'Approve', action: 'accept' }, decline];
      const content = markup`${legs.map((leg) => describe(db, leg))}`;
      return page({ ...shown, title: orderKinds[kind].name, content, buttons });
    }
    if (state !== 'done')
      return page({ ...shown, title: `This order ${state}`, outcome: 'failure', buttons: [back] });
    const title = pays ? 'Payment received' : 'Order approved';
    return page({ ...shown, title, outcome: 'success', tells: ['paymentSuccess'], buttons: [back] });
  }
  call(`GET ${portal}/order/`, orderPage);
  call(`POST ${portal}/order/`, orderPage);
}

function serveMandates({ db, files, mutation, call }: Api) {
  mutation('InsertUserPayeezz', ({ Input }, caller) => {
    const input = asInput(Input);
    const can = canOf(db, input, caller);
    const account = accountOf(db, can.Id, input.BankId);
    const RegMode = asText(input.RegMode);
    const offered = { N: ['PN'], D: ['PD'] }[account.AvailableEmandate ?? ''] ?? ['PN', 'PD'];
    if (!offered.includes(RegMode)) reject('The bank does not offer this mode');
    const $secret = secretName();
    return db.insert('MfPayeezz', {
      MfCanId: can.Id,
      Can: can.CanId,
      CanName: db.find('MfUser', { MfCanId: can.Id })?.FullName,
      BankId: account.Id,
      RegMode,
      RegStatus: 'Pending',
      MaxAmt: positive(input.MaxAmt),
      PerpetualFlag: 'N',
      StartDate: stampOf(today()),
      EndDate: stampOf(addMonths(today(), 360)),
      ApprovalLink: `${files.origin}${portal}/mandate/${$secret}`,
      MMRN: `M${newReference()}`,
      PRN: '',
      $secret,
    });
  });

  function mandatePage(request: WebRequest) {
    const found = db.find('MfPayeezz', { $secret: secretOf(request) });
    if (!found) return gone('e-Mandates');
    const action = request.method === 'POST' && found.RegStatus === 'Pending' && request.body.action;
    if (action === 'accept')
      db.update('MfPayeezz', found.Id, {
        RegStatus: 'Registration Successful',
        PRN: `PRN${randomInt(1e8, 1e9)}`,
      });
    if (action === 'decline') db.update('MfPayeezz', found.Id, { RegStatus: 'Rejected' });
    const { RegStatus, PRN, MaxAmt, CanName, BankId } = db.get('MfPayeezz', found.Id) ?? found;
    const account = db.get('MfBank', BankId);
    const shown = {
      site: account?.BankName ?? 'e-Mandates',
      amount: MaxAmt ?? undefined,
      facts: { Holder: CanName, Account: `…${account?.AccountNo?.slice(-4)}`, PRN },
    };
    if (RegStatus === 'Pending') {
      const buttons = [{ label: 'Approve', action: 'accept' }, decline];
      return page({
        ...shown,
        title: 'Approve your mandate',
        text: 'The most that one debit may take',
        buttons,
      });
    }
    const title = PRN ? 'Mandate registered' : 'This mandate was declined';
    return page({ ...shown, title, outcome: PRN ? 'success' : 'failure', text: 'You can close this page.' });
  }
  call(`GET ${portal}/mandate/`, mandatePage);
  call(`POST ${portal}/mandate/`, mandatePage);
}

export default function fundOrders(api: Api) {
  serveOrders(api);
  serveMandates(api);
  servePlans(api);
}
