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
const toDetails = /^Himagiri Bluechip/;

export const rows: Rows<typeof routes> = {
  MutualFunds: {},
  MfDashboard: [{ params: () => ({ fromReferrals: true }) }, { as: 'newpartner' }],
  MfTxnList: [
    { params: () => ({ startDate: new Date(Date.now() - 30 * 86_400_000).toISOString() }) },
    { params: () => ({ kind: 'sip', dateField: 'StartDate', startDate: '2020-01-01' }), as: 'waiting' },
  ],
  MfModal: [
    { params: () => ({ optionId: 'pl', inp: {} }) },
    { params: () => ({ optionId: 'aum', inp: { Hierarchy: 'Users' } }), taps: ['Select Folio'] },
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
