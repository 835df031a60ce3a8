import { healthLead } from '../../local-platform/data/health';
import type { Rec } from '../../local-platform/engine/records';
import type { Db } from '../../local-platform/engine/store';
import type { routes } from '../../src/screens/insurance/routes';
import { leadOf, type Rows } from '../rows';

/** The partner's car whose policy is being renewed. */
const renewal = (db: Db, me: Rec<'User'>) => ({
  Id: db
    .where('Lead', { ReferrerId: me.Id, ProductType: 'Motor Insurance' })
    .find(({ ParentId }) => ParentId)!.Id,
});

const plan = { Insurer: 'Star', Product: 'Assure' };
const first = (product: string) => (db: Db, me: Rec<'User'>) => ({
  Id: db.find('Lead', { ReferrerId: me.Id, ProductType: product })!.Id,
});
const known = (db: Db, me: Rec<'User'>) => ({ selectedContact: db.get('Contact', leadOf(db, me).ContactId) });
const customer = [{ as: 'waiting' }];

/** The pages behind the tiles of the sections that save field by field. */
const pages = [
  ['Life Insurance', /^Life Insurance$/, 'Life Insurance Details'],
  ['GroupTermLife', /^Insurance$/, 'GroupTermLife Details'],
  ['Term Insurance', /^Insurance$/, 'Term Insurance Details'],
  ['Travel Insurance', /^Travel Insurance$/, 'Travel Insurance Details'],
  ['Other Insurance', /^Insurance$/, 'Other Insurance Details'],
  ['Other Insurance', /^Insurance$/, 'Upload Documents'],
] as const;

export const rows: Rows<typeof routes> = {
  Motor: { params: () => ({ type: 'Pvt Car' }) },
  UserMotor: [
    { as: 'waiting', params: () => ({ Type: 'Two Wheeler' }) },
    { params: (db, me) => ({ ...renewal(db, me), Type: 'Pvt Car', step: 3 }) },
  ],
  Commercial: {},
  UserCommercial: [{ as: 'waiting' }],
  ViewQuotes: { params: (db, me) => ({ ...renewal(db, me), Type: 'Pvt Car' }) },
  PolicyEdit: (['Insured Value', 'Addons', 'Previous Insurance Details'] as const).map((section) => ({
    params: (db, me) => ({ ...renewal(db, me), section }),
  })),
  VehicleDetails: { params: renewal },
  VehicleEdit: { forgets: 'look-up' },
  VehiclePop: { forgets: 'look-up' },
  Healthform: { params: () => ({ type: 'Health' }) },
  UserHealth: { as: 'waiting', params: () => ({ type: 'Health' }) },
  HealthQuotes: { params: (db) => ({ Id: healthLead(db, 'family') }) },
  HealthProducts: { params: (db) => ({ Id: healthLead(db, 'family'), ...plan }) },
  HealthProposal: [0, 1, 2, 3, 4].map((step) => ({
    params: (db) => ({ Id: healthLead(db, 'proposed'), ...plan, step }),
  })),
  HealthSummary: { params: (db) => ({ LeadId: healthLead(db, 'proposed'), ...plan }) },
  Lifeform: { params: known },
  UserLife: customer,
  Termform: { params: known },
  UserTerm: customer,
  TermInsurance: customer,
  Travelform: { params: known },
  UserTravel: customer,
  Othersform: { params: known },
  UserOthers: customer,
  AddMotorPolicy: { params: renewal },
  AddHealthPolicy: { params: first('Health Insurance') },
  MotorPolicyView: { params: (db) => ({ Id: db.all('MotorPolicy')[0]!.Id }) },
  HealthPolicyView: { as: 'admin', params: (db) => ({ Id: db.all('HealthPolicy')[0]!.Id }) },
  LifePolicyView: { params: (db, me) => ({ ...first('Life Insurance')(db, me), InsurerSlug: 'HDFC Life' }) },
  Quote: { forgets: 'filter' },
  LeadView: [
    ...pages.map(([product, ...taps]) => ({ params: first(product), taps })),
    ...[[], ['Pvt Car Details'], [/^Upload\s+Documents/]].map((taps) => ({
      params: renewal,
      taps: [/^Pvt Car Insurance$/, ...taps],
    })),
    ...[[], [/^Member\s+Details/]].map((taps) => ({
      params: (db: Db) => ({ Id: healthLead(db, 'quoted') }),
      taps: [/^Health Insurance$/, ...taps],
    })),
  ],
};
