import type { Rec } from '../../local-platform/engine/records';
import type { Db } from '../../local-platform/engine/store';
import type { routes } from '../../src/screens/insurance/routes';
import type { Rows } from '../rows';

/** The partner's car whose policy is being renewed. */
const renewal = (db: Db, me: Rec<'User'>) => ({
  Id: db
    .where('Lead', { ReferrerId: me.Id, ProductType: 'Motor Insurance' })
    .find(({ ParentId }) => ParentId)!.Id,
});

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
  VehicleEdit: {},
  VehiclePop: {},
  LeadView: [[], ['Pvt Car Details'], [/^Upload\s+Documents/]].map((taps) => ({
    params: renewal,
    taps: [/^Pvt Car Insurance$/, ...taps],
  })),
};
