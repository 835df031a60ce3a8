import { serverConfig } from '@/settings';

import { capitalizeWords } from './string';

/** A lender's name, which bureaus write in capitals, in capitalised words. */
export const camelSizeBankName = capitalizeWords;

/** Lenders whose logo lies under another name than their own. */
const bankImages: Readonly<Record<string, string>> = {
  Hdfc: 'Hdfc Bank Ltd',
  'Axis ': 'Axis Bank',
  Axis: 'Axis Bank',
  'Axis Finance': 'Axis Bank',
  'Aditya Birla': 'Aditya Birla Finance Ltd',
  Bajaj: 'Bajaj Finance Limited',
  Chola: 'Cholamandalam Investment And Finance Company Limited',
  'Citi Bank': 'Citibank N.a',
  Fullerton: 'NBFFULTN04',
  Hsbc: 'FORHSBC001',
  'Icici Bank Limited': 'Icici Bank',
  Idfc: 'Idfc First Bank Limited',
  Incred: 'Incred Financial Services Limited',
  Indusind: 'Indusind Bank Limited',
  Kotak: 'Kotak Mahindra Bank Limited',
  Other: 'empty',
  Rbl: 'Rbl Bank Limited',
  Scb: 'Standard Chartered Bank',
  'Tata Capital Finance': 'NBFTATC599',
  'Yes Bank': 'Yes Bank',
  Finnable: 'finnable',
  Upwards: 'Upwards',
  'Poonawalla Fincorp': 'Poonawalla Fincorp',
  'Dbs Bank': 'DBS Bank',
};

const neutral = 'empty';

/** The address of a lender's logo. */
export function getBankLogo(name: string): string {
  const written = camelSizeBankName(name);
  const known = Object.hasOwn(bankImages, written) ? bankImages[written] : undefined;
  const file = written === 'Empty' ? neutral : (known ?? written);
  return `${serverConfig.uploadUrl}static/financelogos/banklogos/${file}.jpg`;
}
