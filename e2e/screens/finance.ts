import type { Rec } from '../../local-platform/engine/records';
import type { Db } from '../../local-platform/engine/store';
import type { routes } from '../../src/screens/finance/routes';
import type { Rows } from '../rows';

/** The first lead of a product that a user brought in. The partner's have papers. */
const first = (ProductType: string) => (db: Db, me: Rec<'User'>) => ({
  Id: db.find('Lead', { ReferrerId: me.Id, ProductType })!.Id,
});
const loan = first('Loan');
const inStatus = (Status: string) => (db: Db, me: Rec<'User'>) => ({
  Id: db.find('Lead', { ReferrerId: me.Id, Status })!.Id,
});
/** A wizard that is opened for a customer passes over its first step. */
const known = (type?: string) => (db: Db, me: Rec<'User'>) => ({
  type,
  selectedContact: db.find('Contact', { OwnerId: me.Id }),
});

const section = (product: string, ...taps: (string | RegExp)[]) => ({
  params: first(product),
  taps: [product === 'Loan' ? /^\w+ Loan$/ : product === 'CreditFix' ? /^CreditFix$/ : /^Finance$/, ...taps],
});

export const rows: Rows<typeof routes> = {
  LeadView: [
    section('Loan'),
    section('Loan', /Loan Details$/),
    section('Loan', 'Upload Documents'),
    section('Credit Card', 'Credit Card Details'),
    section('Mutual Fund', 'Upload Documents'),
    section('CreditFix', 'CreditFix Details'),
    section('Equity', 'Equity Details'),
    section('Bonds', 'Bonds Details', 'Change Bond'),
  ],
  MutualFundView: { params: first('Mutual Fund') },
  LoanOffers: ['highscore', 'lowscore', 'waiting'].map((as) => ({
    as,
    params: (db, me) => ({ itemId: loan(db, me).Id, productType: 'Loan' }),
  })),
  PersonalProvider: { as: 'highscore', params: (db, me) => ({ ...loan(db, me), type: 'Personal' }) },
  ProductList: [
    { as: 'waiting', params: (db, me) => ({ ...first('Credit Card')(db, me), type: 'CreditCard' }) },
    { as: 'lowscore', params: (db, me) => ({ ...loan(db, me), type: 'Personal' }) },
  ],
  CreditCardDashboard: {},
  UserLoan: { as: 'firstloan', params: () => ({ type: 'Personal' }) },
  Loan: { params: () => ({ type: 'Home' }) },
  SellLoan: { params: known('Business') },
  Loantype: {},
  UserMutualFund: { as: 'firstloan', params: () => ({ type: 'SIP' }) },
  MutualFund: { params: known('Lumpsum') },
  UserCreditFix: { as: 'firstloan' },
  CreditFix: { params: known('CreditFix') },
  UserCCard: { as: 'firstloan' },
  CreditCard: { params: () => ({ type: 'CreditCard' }) },
  CreditForm: {},
  EquityForm: { params: known() },
  BondsForm: { params: known() },
  GroupTermLifeform: { params: known() },
  UpdatePersonalDetails: [0, 1, 2, 3, 4].map((step) => ({
    as: 'highscore',
    params: (db, me) => ({ ...inStatus('Interested')(db, me), type: 'Loan', step }),
  })),
  UploadModal: {
    params(db, me) {
      const { Id } = first('Mutual Fund')(db, me);
      const model = { __typename: 'MutualFund', MutualDocs: db.get('MutualFund', Id)?.MutualDocs };
      return { uploadDocuments: true, docType: 'Pan', id: Id, model };
    },
  },
  MyApplications: [{ as: 'highscore' }, { as: 'firstloan' }],
  Searches: [{ as: 'highscore' }, { as: 'firstloan' }],
  ApplicationsLoanDetails: [inStatus('Rejected'), first('CreditFix')].map((params) => ({
    as: 'highscore',
    params,
  })),
  ApplicationsCCDetails: { as: 'highscore', params: first('Credit Card') },
  ApplicationsMFDetails: { as: 'highscore', params: first('Mutual Fund') },
  ApplicationsINSDetails: { as: 'highscore', params: first('Motor Insurance') },
};
