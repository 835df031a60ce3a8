import { coverageOf, getAddons, getAddonsCount, getAllAddons } from './addons';
import { assumedNcb, assumedPrevNcb, isOlderPvtCarVehicle, isOlderVehicle } from './age';
import { following } from './following';
import {
  getPolicyTypeOptions,
  getPrevPolicyTypeOptions,
  odYearsFromPolicyType,
  tpYearsFromPolicyType,
} from './policyTypes';
import { atOffice, ofKind, typeOfFound } from './vehicleTypes';

const day = (year: number, month: number, date: number, hour = 0) => new Date(year, month - 1, date, hour);
beforeAll(() => jest.useFakeTimers({ now: day(2021, 6, 15, 12) }));
afterAll(() => jest.useRealTimers());

test.each([
  [day(2020, 6, 16, 12), 20, undefined],
  [day(2020, 6, 15, 18), 25, 0],
  [day(2018, 1, 1).toISOString(), 45, 25],
  [day(2016, 1, 1), 50, 45],
  [day(2011, 1, 1), 50, 50],
  [day(2024, 1, 1), 20, undefined],
  [undefined, 20, undefined],
  ['', undefined, undefined],
])('registered on %s: bonus %s after %s', (date, next, before) => {
  expect([assumedNcb(date), assumedPrevNcb(date)]).toEqual([next, before]);
});

test.each([
  [day(2018, 12, 31), true, true],
  [day(2018, 12, 31, 9), false, true],
  [day(2019, 7, 1), false, false],
  ['', true, true],
])('registered on %s: older %s, as a car %s', (date, any, car) => {
  expect([isOlderVehicle(date), isOlderPvtCarVehicle(date)]).toEqual([any, car]);
});

test.each([
  ['0OD_1TP', 0, 1],
  ['1OD_0TP', 1, 0],
  ['1OD_5TP', 1, 5],
  ['0OD', 1, 1],
  ['2X_3TP', 1, 3],
  ['OD_TP', NaN, NaN],
])('%s has %s and %s years', (code, od, tp) => {
  expect([odYearsFromPolicyType(code), tpYearsFromPolicyType(code)]).toEqual([od, tp]);
});

const basic = '1OD_1TP 0OD_1TP 1OD_0TP';
const codes = (options: { value: string }[]) => options.map(({ value }) => value).join(' ');
test.each([
  ['Pvt Car', true, undefined, '1OD_3TP'],
  ['Commercial Vehicle', true, undefined, '1OD_5TP'],
  ['Two Wheeler', false, day(2018, 9, 30), basic],
  ['Two Wheeler', false, day(2018, 10, 1), '1OD_0TP'],
  ['Pvt Car', false, day(2019, 7, 15), '1OD_0TP'],
  ['Pvt Car', false, day(2019, 6, 15), basic],
  ['Commercial Vehicle', false, day(2021, 1, 1), basic],
  ['Pvt Car', false, '0001-01-01T00:00:00Z', basic],
])('a %s, new %s, of %s may take %s', (Type, IsVehicleNew, RegistrationDate, expected) => {
  expect(codes(getPolicyTypeOptions({ Type, IsVehicleNew, RegistrationDate }))).toBe(expected);
});

test('the previous policy may have been the long first one', () => {
  expect(codes(getPrevPolicyTypeOptions('Two Wheeler'))).toBe(`${basic} 1OD_5TP`);
  expect(codes(getPrevPolicyTypeOptions('Commercial Vehicle'))).toBe(`${basic} 1OD_3TP`);
});

test('add-ons are offered by policy type and fuel', () => {
  const names = (fuel: string) => getAddons('probableAccessories', '1OD_1TP', fuel).map(({ name }) => name);
  expect(names('CNG')).toEqual(['Electrical', 'NonElectrical']);
  expect(names('Petrol')).toContain('BiFuel');
  expect(['1OD_1TP', '1OD_0TP', '0OD_1TP', ''].map((type) => getAllAddons(type).length)).toEqual([
    19, 17, 6, 19,
  ]);
});

test('discounts are listed on a card, but not counted', () => {
  const Addons = {
    IsAntiTheftDeviceFitted: true,
    VoluntaryDeductible: 2500,
    PartsDepreciation: true,
    Consumables: null,
    BiFuel: { Selection: true },
    Electrical: { Selection: false },
  };
  const given = { Selection: true, CoverAvailability: true };
  const covers = {
    PartsDepreciation: { Selection: true, CoverAvailability: false },
    Consumables: given,
    Electrical: given,
    BiFuel: given,
    BiFuelKit: given,
    VoluntaryDeductible: given,
    BrokerDiscount: given,
  };
  expect(getAddonsCount({ Addons })).toBe(2);
  expect(coverageOf(covers, Addons, '1OD_1TP').map(({ slug, covered }) => [slug, covered])).toEqual([
    ['Zero Depreciation', false],
    ['Consumables', true],
    ['Voluntary Deductible', true],
    ['Anti-theft device discount', false],
    ['Bi Fuel Kit', true],
  ]);
});

test('the catalogue is narrowed by the kind of vehicle, where that says anything', () => {
  expect(ofKind('Pvt Car', 'Make,=,KIA').join(' ')).toBe(
    '( VehicleType,=,Pvt Car or VehicleType,=,Vehicle ) and Make,=,KIA',
  );
  expect(ofKind('Commercial Vehicle', 'Make,=,TATA', 'Model,=,Ace')).toEqual([
    'Make,=,TATA',
    'and',
    'Model,=,Ace',
  ]);
});

test.each([
  ['Pvt Car', 'Scooter', 'Two Wheeler'],
  ['Two Wheeler', 'Pvt Car', 'Pvt Car'],
  ['Pvt Car', 'Goods Carrying', 'Pvt Car'],
  ['Commercial Vehicle', 'Pvt Car', 'Commercial Vehicle'],
])('asked as %s, a %s is a %s', (asked, found, type) => expect(typeOfFound(asked, found)).toBe(type));

test.each([
  ['TN09BY2561', 'TN10', 'TN10BY2561'],
  ['TN9BY2561', 'TN10', 'TN10BY2561'],
  ['tn109b2561', 'KA01', 'KA01b2561'],
  ['TN092561', 'TN10', 'TN102561'],
  ['TN92561', 'TN10', 'TN102561'],
  ['TN09BY2561', 'TN09BY2561', 'TN09BY2561'],
])('%s moved to %s is %s', (regNo, rto, moved) => expect(atOffice(regNo, rto)).toBe(moved));

const old = { SubType: '1OD_1TP', PrevSubType: '1OD_1TP', PrevNcbPerc: 50 };
const young = { SubType: '1OD_0TP', PrevSubType: '1OD_0TP', PrevNcbPerc: 0 };
const chosen = { SubType: '0OD_1TP', PrevNcbPerc: 20 };
const first = { ...young, PrevSubType: '1OD_3TP' };
const lastYear = day(2020, 1, 5);
test.each([
  [day(2012, 1, 5), lastYear, {}, young],
  [lastYear, day(2012, 1, 5), young, old],
  [day(2012, 1, 5), day(2018, 1, 5), chosen, {}],
  [day(2012, 1, 5), day(2018, 1, 5), { PrevNcbPerc: 45 }, { PrevNcbPerc: 25 }],
  [lastYear, day(2012, 1, 5), { PrevNcbPerc: 0, PrevClaim: true }, {}],
  [day(2012, 1, 5), lastYear, first, {}],
])('a car of %s turns out to be of %s: of %j changes %j', (before, after, stored, changes) => {
  const motor = {
    Type: 'Pvt Car',
    VehicleIdv: 450_000,
    ...old,
    ...stored,
    RegistrationDate: before.toISOString(),
  };
  expect(following(motor, { registeredYear: after })).toEqual({ VehicleIdv: 0, ...changes });
});

test.each([first, young, old, chosen])('what was chosen outlasts a correction by some days: %j', (stored) => {
  const RegistrationDate = (stored === old || stored === chosen ? day(2012, 1, 5) : lastYear).toISOString();
  const motor = { Type: 'Pvt Car', VehicleIdv: 450_000, ...old, ...stored, RegistrationDate };
  const registeredYear = new Date(Date.parse(RegistrationDate) + 9 * 86_400_000);
  expect(following(motor, { registeredYear })).toEqual({});
});

test('a car that runs on gas has no kit for it', () => {
  const motor = {
    VehicleModelId: 'a',
    VehicleIdv: 450_000,
    Addons: { PaidDriver: true, BiFuel: { Selection: true } },
  };
  const after = (Id: string, FuelType: string) => following(motor, { vehicle: { Id, FuelType } });
  expect(after('b', 'CNG')).toEqual({ VehicleIdv: 0, Addons: { PaidDriver: true } });
  expect(after('b', 'Diesel')).toEqual({ VehicleIdv: 0 });
  expect(after('a', 'Diesel')).toEqual({});
});
