import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { catalogue, offices } from './motor.catalogue';

export const after = ['leads'];

const businessTypes = [
  ['New', 'New'],
  ['Rollover', 'Not Expired'],
  ['ExpiredLess90', 'Expired within 90 days'],
  ['ExpiredMore90', 'Expired more than 90 days'],
];

/** The numbers that the vehicle register knows: model, variant and age in years. An odd number costs a captcha. */
const registered: [regNo: string, model: string, variant: string, age: number][] = [
  ['TN09BY2561', 'Swift', 'VXi', 5.4],
  ['TN9BY2562', 'Baleno', 'Zeta', 3.2],
  ['TN10AK4820', 'Creta', 'E', 1.1],
  ['TN22CD7314', 'Classic 350', 'Halcyon', 4.6],
  ['KA01MJ2046', 'Ertiga', 'Tour M', 2.7],
  ['TN45AX9002', 'Dost', 'Strong', 6.3],
];

function addCatalogue({ db }: Seeds) {
  for (const [VehicleType, makes] of Object.entries(catalogue)) {
    for (const [Make, models] of Object.entries(makes)) {
      for (const [Model, CubicCapacity, price, variants] of models) {
        variants.split(', ').forEach((text, rank) => {
          const [Variant, FuelType = 'Petrol'] = text.split(':');
          const vehicle = { Model, Variant, FuelType };
          const VariantDesc = `${Make} ${Model} ${Variant} ${FuelType} ${CubicCapacity}`;
          const $price = Math.round(price * (1 + rank * 0.11)) * 1000;
          const values = { ...vehicle, Make, CubicCapacity, VehicleType, VariantDesc, $price };
          // The seeded leads came with theirs.
          const known = db.find('VehicleModel', vehicle);
          if (known) db.update('VehicleModel', known.Id, values);
          else db.insert('VehicleModel', values);
        });
      }
    }
  }
}

function addOffices({ db }: Seeds) {
  for (const [StateName, CityName, DistrictName, list] of offices) {
    for (const office of list.split(', ')) {
      const RtoSlug = office.slice(0, 4);
      const RegionName = office.slice(5);
      const Match = [RtoSlug, RegionName, CityName, DistrictName, StateName].join('|').replaceAll(' ', '');
      const RegionCode = RtoSlug.slice(2);
      db.insert('Rto', { RtoSlug, RegionCode, RegionName, CityName, DistrictName, StateName, Match });
    }
  }
}

/** The past of a seeded lead's vehicle. */
function fill(seeds: Seeds, motor: Rec<'Motor'>) {
  const age = seeds.number(4, 8);
  const paper = (FileName: string, DocType?: string) => ({ FileName, DocType, CreatedAt: seeds.daysAgo(1) });
  const hasPapers = !['New', 'Open'].includes(seeds.db.get('Lead', motor.Id)?.Status ?? '');
  seeds.db.update('Motor', motor.Id, {
    IsVehicleNew: false,
    RegistrationDate: seeds.daysAgo(age * 365 + seeds.number(10, 300)),
    BusinessType: 'Rollover',
    OwnerTransfer: false,
    PrevSubType: '1OD_1TP',
    PrevInsurerName: seeds.pick(['Bajaj Allianz', 'HDFC Ergo', 'ICICI Lombard', 'Tata AIG']),
    PrevInsNumber: `OG-25-${seeds.digits(4)}-${seeds.digits(8)}`,
    PrevClaim: false,
    PrevNcbPerc: seeds.pick([0, 20, 25, 35]),
    Addons: { PersonalAccident: true },
    MotorDocs: hasPapers ? [paper('rc.pdf', 'RcCopyFront'), paper('policy.pdf', 'PrevInsuranceCopy')] : [],
    KycFile: hasPapers ? [paper('pan.pdf')] : [],
  });
}

export default function motors(seeds: Seeds) {
  const { db } = seeds;
  db.insert('Insurer', { Name: 'Reliance', Slug: 'Reliance', Life: false });
  for (const [Name, Slug] of businessTypes) db.insert('BusinessType', { Name, Slug });
  addCatalogue(seeds);
  addOffices(seeds);

  for (const [RegNo, Model, Variant, age] of registered) {
    const vehicle = db.find('VehicleModel', { Model, Variant });
    db.insert('VehicleRegistration', {
      RegNo,
      ChassisNumber: `MA3${seeds.capitals(4)}${seeds.digits(10)}`,
      EngineNumber: `${seeds.capitals(3)}${seeds.digits(7)}`,
      Owner: seeds.person().FullName,
      EngineSize: vehicle?.CubicCapacity,
      FuelType: vehicle?.FuelType,
      RegistrationDate: seeds.daysAgo(age * 365),
      VehicleModelId: vehicle?.Id,
    });
  }

  for (const row of db.all('Motor')) fill(seeds, row);

  // For the partner's renewal one insurer passes the risk on to another, who sells nothing to its own customers.
  const partner = db.find('User', { Mobile: '9000000007' });
  const renewal = db
    .where('Lead', { ReferrerId: partner?.Id, ProductType: 'Motor Insurance' })
    .find(({ ParentId }) => ParentId);
  if (renewal) {
    db.update('Motor', renewal.Id, { SubType: '1OD_1TP', $passedOn: { 'United India': 'Future Generali' } });
  }
}
