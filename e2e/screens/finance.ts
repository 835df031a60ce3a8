import type { Rec } from '../../local-platform/engine/records';
import type { Db } from '../../local-platform/engine/store';
import type { routes } from '../../src/screens/finance/routes';
import type { Rows } from '../rows';

/** The first lead of a product that a user brought in. The partner's have papers. */
const first = (ProductType: string) => (db: Db, me: Rec<'User'>) => ({
  Id: db.find('Lead', { ReferrerId: me.Id, ProductType })!.Id,
});
const loan = first('Loan');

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
};
