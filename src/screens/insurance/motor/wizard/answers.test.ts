import type { Me } from '@/utils/me';

import type { Registration } from '../documents';
import { changesOf, noVehicle, registeredOn } from '../vehicle/vehicleData';
import { motorLead, vehicleFields } from './answers';

const data = {
  ...noVehicle,
  manufacturer: 'TATA',
  model: 'Nexon',
  variant: 'XM',
  vehicleId: 'v-1',
  registeredYear: new Date(2012, 3, 5),
};
const found = { ChassisNumber: 'MA3X', EngineNumber: 'E1', VehicleModelId: 'v-0' } as Registration;
const renewal = {
  regNo: 'TN9BY2561',
  isNew: false,
  Type: 'Pvt Car',
  data,
  found,
  band: { Name: 'Rollover', Slug: 'Not Expired' },
};
const partner = { Id: 'me', Role: 'POS', Mobile: '9000000007' } as Me;

test.each([
  [{}, { RegNo: 'TN9BY2561', SubType: '1OD_1TP', PrevNcbPerc: 50, NcbPerc: 50, VehicleModelId: 'v-1' }],
  [
    { band: { Name: 'ExpiredMore90', Slug: '' } },
    { PrevNcbPerc: 0, NcbPerc: 20, BusinessType: 'ExpiredMore90' },
  ],
  [{ data: { ...data, rto: 'TN10' } }, { RegNo: 'TN10BY2561' }],
  [
    { data: { ...data, ...registeredOn(new Date(), 'Pvt Car') } },
    { SubType: '1OD_0TP', PrevNcbPerc: undefined },
  ],
  [{ data: { ...data, ...registeredOn(new Date(), 'Commercial Vehicle') } }, { SubType: '1OD_1TP' }],
  // Corrected from this year to 2015.
  [
    {
      data: {
        ...data,
        ...registeredOn(new Date(), 'Pvt Car'),
        ...registeredOn(new Date(2015, 1, 3), 'Pvt Car'),
      },
    },
    { SubType: '1OD_1TP' },
  ],
  [{ data: { ...data, manufacturer: 'KIA', model: '', variant: '' } }, { VehicleModelId: undefined }],
  [
    { isNew: true, Type: 'Two Wheeler' },
    { SubType: '1OD_5TP', PolicyExpiry: 'New', PrevNcbPerc: 0 },
  ],
])('vehicle fields, case %#', (change, expected) => {
  expect(vehicleFields({ ...renewal, ...change })).toMatchObject(expected);
});

test('a new vehicle inherits nothing from the one of an earlier pass', () => {
  const answers = {
    ...vehicleFields(renewal),
    ...vehicleFields({ ...renewal, isNew: true }),
    new: true,
    regNo: 'TN09',
  };
  const lead = motorLead(partner, answers, { FullName: 'Uma Nair' }, '1OD_3TP');
  expect(lead.Insurance.Motor).toMatchObject({
    RegNo: 'TN09',
    BusinessType: 'New',
    ChassisNumber: null,
    EngineNumber: null,
  });
  expect(lead).toMatchObject({ ReferrerId: 'me', Addons: undefined, Contact: { FullName: 'Uma Nair' } });
});

test('a known customer gets what he lacks and what was corrected', () => {
  const answers = { regNo: 'TN09', ContactId: 'c-1', SelectedContact: { FullName: 'Uma Nair' } };
  const lead = motorLead(partner, answers, { FullName: 'Other Name', Pincode: 600_017 });
  expect(lead).toMatchObject({ ContactId: 'c-1', ReferrerId: 'me' });
  expect(lead.Contact).toEqual({ Pincode: 600_017 });
  expect(lead).not.toHaveProperty('regNo');
});

test.each([
  [false, 'TN9BY2561', undefined],
  [false, 'KA01', 'KA01BY2561'],
  [true, 'KA01', 'KA01'],
])('the vehicle check, new %s, with the office %s saves the number %s', (IsVehicleNew, rto, RegNo) => {
  expect(changesOf({ ...data, rto }, { IsVehicleNew, RegNo: 'TN9BY2561' }).RegNo).toBe(RegNo);
});
