import type { GstType } from './GstChips';

/** The GST code of each state and union territory, by its name in small letters. */
const GST_STATE_CODES: Record<string, string> = {
  'jammu and kashmir': '01',
  'himachal pradesh': '02',
  punjab: '03',
  chandigarh: '04',
  uttarakhand: '05',
  haryana: '06',
  delhi: '07',
  rajasthan: '08',
  'uttar pradesh': '09',
  bihar: '10',
  sikkim: '11',
  'arunachal pradesh': '12',
  nagaland: '13',
  manipur: '14',
  mizoram: '15',
  tripura: '16',
  meghalaya: '17',
  assam: '18',
  'west bengal': '19',
  jharkhand: '20',
  odisha: '21',
  chhattisgarh: '22',
  'madhya pradesh': '23',
  gujarat: '24',
  'dadra and nagar haveli and daman and diu': '26',
  maharashtra: '27',
  karnataka: '29',
  goa: '30',
  lakshadweep: '31',
  kerala: '32',
  'tamil nadu': '33',
  puducherry: '34',
  pondicherry: '34',
  pondichery: '34',
  'andaman and nicobar islands': '35',
  telangana: '36',
  'andhra pradesh': '37',
  ladakh: '38',
};

const gstCodeOf = (name: string) =>
  Object.hasOwn(GST_STATE_CODES, name) ? GST_STATE_CODES[name] : undefined;

type State = string | null | undefined;

/**
 * What the states of two parties say. Nothing where one is missing, or has a name that is not in the table: it may be the
 * other state, written otherwise.
 */
export function gstTypeBetween(...states: [supplier: State, customer: State]): GstType | undefined {
  const [from = '', to = ''] = states.map((state) => state?.trim().toLowerCase());
  const [own, other] = [gstCodeOf(from), gstCodeOf(to)];
  if (own && other) return own === other ? 'cgst_sgst' : 'igst';
  return from && from === to ? 'cgst_sgst' : undefined;
}
