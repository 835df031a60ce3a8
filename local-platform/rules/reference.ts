import type { TypeName } from '../engine/records';
import type { Api } from '../engine/rules';

/** Lists that visitors of the customers' build may read without an account. */
const open: [string, TypeName][] = [
  ['Roles', 'Role'],
  ['Products', 'Product'],
  ['ProductTypes', 'ProductType'],
  ['ProductSubTypes', 'ProductSubType'],
  ['ProductInstitutions', 'ProductInstitution'],
  ['ProfessionTypes', 'ProfessionType'],
  ['Insurers', 'Insurer'],
  ['ContPincodes', 'ContPincode'],
];

export default function reference({ list }: Api) {
  for (const [field, type] of open) list(field, type, { open: true });
}
