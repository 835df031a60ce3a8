import { cities, streets } from '../engine/people';
import type { Seeds } from '../engine/seeds';
import { userOf } from './users';

export const after = ['users'];

/** What a GST number begins with. */
export const stateCodes: Record<string, number> = {
  'Tamil Nadu': 33,
  Karnataka: 29,
  Telangana: 36,
  Kerala: 32,
  Maharashtra: 27,
  Delhi: 7,
};

/** Three for each of `cities`. */
const localities = [
  ['T. Nagar', 'Mambalam', 'Nandanam'],
  ['Anna Nagar', 'Shenoy Nagar', 'Thirumangalam'],
  ['Town Hall', 'Gandhipuram', 'Ukkadam'],
  ['Simmakkal', 'Tallakulam', 'Goripalayam'],
  ['Shevapet', 'Fairlands', 'Hasthampatti'],
  ['Cantonment', 'Thillai Nagar', 'Srirangam'],
  ['Koramangala', 'Agara', 'Madiwala'],
  ['Madhapur', 'Kondapur', 'Gachibowli'],
  ['Fort Kochi', 'Mattancherry', 'Kaloor'],
  ['Kothrud', 'Karve Nagar', 'Erandwane'],
  ['Bandra', 'Khar', 'Santacruz'],
  ['Hauz Khas', 'Green Park', 'Saket'],
];

/** `places` are those of the branches in `cities`, the head office first. */
const companies = [
  {
    CompanyName: 'ORN Insurance Broking Private Limited',
    Prefix: 'ORN',
    owner: 'accountant',
    places: Array.from({ length: 25 }, (_, at) => at % cities.length),
  },
  { CompanyName: 'Talvo Wealth Private Limited', Prefix: 'TWL', owner: 'accountant', places: [1, 2, 6] },
  { CompanyName: 'Kaveri Estates Private Limited', Prefix: 'KEP', owner: 'superadmin', places: [6, 9] },
];

export default function organisation(seeds: Seeds) {
  const { db } = seeds;
  const heads = db.all('User').filter(({ Role }) => ['SM', 'TL', 'SE'].includes(Role ?? ''));
  for (const { CompanyName, Prefix, owner, places } of companies) {
    const Pan = `${seeds.capitals(3)}C${Prefix[0]}${seeds.digits(4)}${seeds.capitals(1)}`;
    const domain = `${Prefix.toLowerCase()}.example`;
    const offices = places.map((place, at) => {
      const { district, state, pincode } = cities[place] ?? seeds.pick(cities);
      const locality = localities[place]?.[Math.floor(at / cities.length)] ?? district;
      return {
        BranchName: `${district} - ${locality}`,
        Gstin: `${String(stateCodes[state]).padStart(2, '0')}${Pan}1Z${seeds.digits(1)}`,
        Email: `${locality.toLowerCase().replaceAll(/\W/g, '')}@${domain}`,
        Phone: `98${seeds.digits(8)}`,
        Address: `${seeds.number(1, 240)}, ${seeds.pick(streets)},\\n${locality}`,
        District: district,
        Pincode: Number(pincode),
        StateName: state,
        UserId: seeds.pick(heads).Id,
      };
    });
    const [seat] = offices;
    const company = db.insert('Company', {
      CompanyName,
      Prefix,
      Pan,
      Cin: `U66${seeds.digits(3)}${seat?.StateName === 'Karnataka' ? 'KA' : 'TN'}2016PTC${seeds.digits(6)}`,
      Gstin: seat?.Gstin,
      Email: `accounts@${domain}`,
      Phone: seat?.Phone,
      Website: `https://${domain}`,
      Address: seat?.Address.replace('\\n', ' '),
      City: seat?.District,
      State: seat?.StateName,
      Pincode: seat?.Pincode,
      OwnerId: userOf(db, owner).Id,
    });
    for (const office of offices) db.insert('Branch', { ...office, CompanyId: company.Id });
  }
}
