import { gstTypeBetween } from './gstStates';

test.each([
  ['Karnataka', ' karnataka ', 'cgst_sgst'],
  ['Pondicherry', 'Puducherry', 'cgst_sgst'],
  ['Karnataka', 'Kerala', 'igst'],
  // A name that is not in the table may be the other state, written otherwise.
  ['Tamil Nadu', 'Tamilnadu', undefined],
  ['Karnataka', 'Orissa', undefined],
  ['Orissa', 'orissa', 'cgst_sgst'],
  ['Karnataka', 'constructor', undefined],
  [null, 'Kerala', undefined],
  ['', '', undefined],
])('between %p and %p: %p', (supplier, customer, type) => {
  expect(gstTypeBetween(supplier, customer)).toBe(type);
  expect(gstTypeBetween(customer, supplier)).toBe(type);
});
