import { userOf } from '../../local-platform/data/users';
import type { Db } from '../../local-platform/engine/store';
import type { routes } from '../../src/screens/credit/routes';
import type { Account, ParsedCreditReport } from '../../src/screens/credit/shared/report';
import type { Rows } from '../rows';

const as = 'waiting';
const reportIn = (db: Db) =>
  JSON.parse(db.all('ExpReq').find(({ HtmlReport }) => HtmlReport)!.HtmlReport!) as ParsedCreditReport;
const ofReport = { params: (db: Db) => ({ cr: reportIn(db) }) };
/** A lead whose report has come is shown that report. */
const withoutReport = {
  params: (db: Db) => ({
    Id: db
      .where('Lead', { ReferrerId: userOf(db, 'partner').Id, ProductType: 'Loan' })
      .find(({ Id }) => !db.get('CreditReport', Id))!.Id,
  }),
};

export const rows: Rows<typeof routes> = {
  CreditDashMod: { as, noWayBack: 'a piece of the loans home, which nothing opens alone' },
  ApplyForCreditScore: { as },
  AddCreditReport: [withoutReport, { as: 'tl', ...withoutReport }],
  AddCRform: withoutReport,
  ViewReport: {
    params: (db, me) => ({
      Id: db.where('Lead', { ReferrerId: me.Id }).find(({ Id }) => db.get('CreditReport', Id))!.Id,
    }),
  },
  UserCreditReport: [{}, { as }, { taps: [/^Excellent\. /] }],
  Home: {},
  Payment: ofReport,
  PaymentInformation: {
    params: (db) => ({ acc: (reportIn(db).CAIS_Account!.CAISAccountDETAILS as Account[])[0]! }),
  },
  TotalAcc: ofReport,
  CcUtilisation: ofReport,
  CcHistorytab: ofReport,
  CcEnquiriestab: ofReport,
  Faqs: {},
};
