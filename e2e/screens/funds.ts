import { knownInvestors } from '../../local-platform/data/funds';
import { today } from '../../local-platform/engine/clock';
import type { Db } from '../../local-platform/engine/store';
import type { routes } from '../../src/screens/funds/routes';
import type { Rows } from '../rows';

const investorIn = (db: Db) => ({
  Date: today(),
  SearchType: 'user',
  Search: db.find('MfUser', { Pan: knownInvestors.full.Pan })!.Id,
});
const own = (Search: string) => ({ Date: today(), SearchType: 'dash', Search });
const folios = { params: (db: Db) => ({ inp: investorIn(db) }) };
const goalIn = (db: Db) => db.find('MfGoalPlan', { Reason: 'Retirement' })!;
const toDetails = /^Himagiri Bluechip/;
const planIn = (db: Db, PrefName = 'Himagiri Bluechip Fund') => db.find('MfuScheme', { PrefName })!;
const toBuy = (db: Db, name?: string) => {
  const { FundCode, SchemeCode, PlanName, PrefName, SufName, SipAllowed, PurAllowed } = planIn(db, name);
  return { FundCode, SchemeCode, PlanName, PrefName, SufName, SipAllowed, PurAllowed };
};

export const rows: Rows<typeof routes> = {
  Investment: [{}, { as: 'newpartner', taps: [/^Add a Lead/] }, { as: 'newpartner' }],
  MfGoalPlanner: [
    {},
    { taps: ['+ New'] },
    { params: (db) => ({ presetContact: { Id: goalIn(db).ContactId } }), taps: ['Retirement'] },
  ],
  MyLumoras: [{}, { as: 'newpartner' }],
  LumoraFolioMap: { params: (db) => ({ goalId: goalIn(db).Id }) },
  MutualFunds: {},
  Folios: { as: 'waiting', forgets: 'filter' },
  Fund: { as: 'waiting', forgets: 'filter', params: (db) => ({ fundId: planIn(db).Id }) },
  Buy: [
    { as: 'waiting', params: (db) => ({ Scheme: toBuy(db) }) },
    { as: 'waiting', params: (db) => ({ Scheme: toBuy(db, 'Zephyr Media & Telecom Fund') }) },
  ],
  MfCart: { as: 'waiting' },
  MfTransactions: {},
  MfPosTransact: [
    {},
    { params: (db) => ({ prefillCanData: { FullName: 'Asha' }, prefillScheme: toBuy(db) }) },
  ],
  MfRedeemSwp: { as: 'waiting', params: () => ({ type: 'Swp' }) },
  MfSwitchStp: {},
  MfTxnConfirm: {
    params: () => ({ txnType: 'Redeem', summary: { Folio: '481516234', Amount: null, Units: 12.346 } }),
  },
  MfTxnResult: {
    params: () => ({ txnType: 'Switch', gorn: '4401226000017', paymentLink: 'https://example.in/approve' }),
  },
  MfCancellation: { as: 'waiting', forgets: 'filter' },
  MfPayeezzReg: [{ as: 'waiting' }, { as: 'tl' }],
  MfDashboard: [
    { params: () => ({ fromReferrals: true }), forgets: 'filter' },
    { as: 'newpartner', forgets: 'filter' },
  ],
  MfTxnList: [
    { params: () => ({ startDate: new Date(Date.now() - 30 * 86_400_000).toISOString() }) },
    { params: () => ({ kind: 'sip', dateField: 'StartDate', startDate: '2020-01-01' }), as: 'waiting' },
  ],
  MfModal: [
    { params: () => ({ optionId: 'pl', inp: {} }) },
    {
      params: () => ({ optionId: 'aum', inp: { Hierarchy: 'Users' } }),
      taps: ['Select Folio'],
      forgets: 'look-up',
    },
  ],
  MfFolio: [folios, { params: () => ({ inp: own('User') }), as: 'waiting' }],
  MfFolioList: [
    folios,
    { ...folios, taps: [toDetails] },
    { ...folios, taps: [toDetails, 'Transact'] },
    { ...folios, taps: [toDetails, 'View Folio Transaction'] },
    { params: (db) => ({ inp: investorIn(db), defaultTab: 'sipstp' }), as: 'tl' },
  ],
  MfPlView: { params: () => ({}) },
  MfCapitalGains: [{}, { taps: ['Select an Investor'] }],
  MfResearch: {},
  MfTools: {},
  MfCompareFunds: [{}, { taps: ['+ Add Fund'] }],
  MfNavTrend: {},
  ModelPortfolio: {},
  FundFact: {},
  MutualFundPort: {},
  MfContent: [
    ...['Can', 'Registration', 'CanStatus', 'CanImport'].map((activeButton) => ({
      params: () => ({ activeButton }),
    })),
    { params: (db) => ({ activeButton: 'aum', selectedFolio: { ...investorIn(db), SearchType: 'family' } }) },
    { params: (db) => ({ activeButton: 'pl', selectedFolio: investorIn(db) }), as: 'tl' },
    { params: () => ({ activeButton: 'aum', selectedFolio: own('Referrer') }), as: 'newpartner' },
  ],
};
