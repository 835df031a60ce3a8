import { getMutationFromObj } from '@/graphql/builder';
import { MYCONTACTS } from '@/graphql/queries';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql } from '@/graphql/tada';
import { changedBy, storedIn } from '@/graphql/trace';
import { i18n } from '@/translations';
import { isCorrected } from '@/utils/sameCustomer';

import { contactSelection, leadSelection } from './models';
import { CUSTOMER_DETAILS, LOAN_PAPERS, rootedAt, type LeadRoot } from './selections';

/** The rows of the lead list. */
const LEADS = graphql(
  `
    query ($Filters: Filters) {
      MyLeads(Filters: $Filters) {
        Count
        Leads {
          Id
          ParentId
          Count
          RefNo
          CreatedAt
          UpdatedAt
          StatusTatExp
          Status
          Vertical
          ProductName
          ProductType
          Description
          ContactId
          Contact {
            Id
            Address
            FullName
            Mobile
            Email
            DoB
            Aadhaar
          }
          Referrer {
            Id
            UserName
            FullName
            Role
            CrReport {
              Id
              ExpScore
              EquiScore
            }
          }
          Tcaller {
            Id
            UserName
            FullName
          }
          Owner {
            Id
            UserName
            FullName
          }
          Insurance {
            Id
            Motor {
              Id
              # Known to the cache by both, here as in the lead view.
              RegNo
              Type
              PrevExpiry
              MotorPolicy {
                Id
                ProInsurer {
                  Name
                  Slug
                }
              }
            }
          }
          Finance {
            Id
            MutualFund {
              Id
              Type
            }
            Loan {
              Id
              SubType
              Tenure
              AppnNo
              Institution
              ...LoanPapers
              CustDetails {
                ...CustomerDetails
              }
              CreditReport {
                Id
                ExpScore
                EquiScore
              }
            }
          }
          RefProfile {
            UtmSource
          }
        }
      }
    }
  `,
  [CUSTOMER_DETAILS, LOAN_PAPERS],
);

export const leadLists = { MyLeads: rootedAt(LEADS, 'MyLeads'), FinLeads: rootedAt(LEADS, 'FinLeads') };

/** The lead list: all leads, or in finance mode "FinLeads". */
export const MYLEADS = <Root extends LeadRoot>(root: Root) => leadLists[root];

type Input = { Input?: unknown };
type Id = { Id: string };

/** Changes fields of a lead, or with `Contact` those of its customer. */
export const UPDATEMYLEAD = getMutationFromObj<{ UpdateMyLead?: Id | null }, Input>(
  'UpdateMyLead',
  leadSelection,
  null,
  { Input: 'Map' },
);
export const UPDATEMYCONTACT = getMutationFromObj<{ UpdateMyContact?: Id | null }, Input>(
  'UpdateMyContact',
  contactSelection,
  null,
  { Input: 'Map' },
);

type NewContact = { FullName?: string | null; Mobile?: string | null; InterestedProducts?: unknown };

/** A new customer is known by the mobile number. */
export const contactTrace = ({ InterestedProducts: _products, ...contact }: NewContact) => ({
  label: i18n.t('Customer {{name}}', { name: contact.FullName }),
  subject: contact.Mobile,
  find: storedIn(
    MYCONTACTS,
    { Filters: { Conditions: [`Mobile,=,${contact.Mobile}`] } },
    { Mobile: contact.Mobile },
  ),
  // The products go only with a new customer.
  correct: changedBy(UPDATEMYCONTACT, contact, (found: NewContact) => isCorrected(found, contact)),
});

/** Every status, with its step in the tracking of an application. */
export const ALLLEADSTATUSS = recordsOf('LeadStatuss', 'Name Level Type StatusGroup Neg ExactLevel');

export const MYEXPIRINGMOTORPOLICIES = graphql(`
  query MyExpiringMotorPolicies($Filters: Filters) {
    MyExpiringMotorPolicies(Filters: $Filters) {
      Count
      MotorPolicys {
        Id
        Count
        PolicyNum
        PolicyStart
        PolicyExpiry
        RegNo
        TpPremium
        OdPremium
        Premium
        ProductName
        SubType
        Insurer
        ProInsurer {
          Name
          Slug
        }
        BodyType
        MotorType
        PdfLink
        Status
        MotorQuoteId
        Lead {
          Id
          Status
          Contact {
            Id
            FullName
            Mobile
            Email
          }
          Referrer {
            Id
            UserName
            FullName
          }
        }
        Motor {
          Id
          RegNo
          Type
          VehicleModel {
            Make
            Model
            Variant
          }
        }
        RenewalMotor {
          Id
          Lead {
            Id
            Status
          }
        }
      }
    }
  }
`);

/** Makes the lead that renews an expiring motor policy, given the policy's `Id`. */
export const INSERTRENEWALMOTORPOLICYLEAD = graphql(`
  mutation InsertRenewalMotorPolicyLead($Input: Map) {
    InsertRenewalMotorPolicyLead(Input: $Input) {
      Id
      Status
      Contact {
        Id
        FullName
        Mobile
      }
      Referrer {
        Id
        UserName
      }
      Owner {
        Id
        UserName
      }
    }
  }
`);
