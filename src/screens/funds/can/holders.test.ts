import { contains } from '@/utils/alike';

import { ageFault, canInputOf, marksOf, type Holder } from './holders';
import { getInvCat, getLabelFromOpts, getResStatus, occupationOpt, relationOpt } from './options';

const holder = (HolderName: string): Holder => ({
  HolderName,
  PanExemptFlag: 'N',
  PanPekrnNo: 'abcde1234f',
  HolderDob: new Date(1990, 4, 17, 2),
  Relationship: '01',
  RelProof: '03',
  OnlineAccessFlag: true,
});

test.each([
  ['SI', 'I', [undefined]],
  ['SI', 'S', [undefined]],
  ['SI', 'M', [undefined, '01']],
  ['JO', 'I', [undefined, undefined, undefined]],
])('of all that was typed, %s with %s sends only what is on show', (HoldingType, InvCategory, relations) => {
  const sent = canInputOf({ HoldingType, InvCategory, TaxStatus: 'RI', Holder: ['A', 'B', 'C'].map(holder) });
  expect(sent.Holder.map(({ Relationship }) => Relationship)).toEqual(relations);
  expect(sent.Holder[0]).toMatchObject({ PanPekrnNo: 'ABCDE1234F', HolderDob: '1990-05-17T00:00:00.000Z' });
});

test('a CAN that its holder has had before is not the one that was just sent', () => {
  const sent = canInputOf({ HoldingType: 'SI', InvCategory: 'I', TaxStatus: 'RI', Holder: [holder('Uma ')] });
  const kept = { ...sent, Holder: [{ PanPekrnNo: 'ABCDE1234F', HolderName: 'Uma' }] };
  expect([kept, { ...kept, TaxStatus: 'NRI' }].map((can) => contains(can, marksOf(sent)))).toEqual([
    true,
    false,
  ]);
});

test.each([
  [15, 'adult', undefined],
  [16, 'guardian', 'ERR_ABOVE_18'],
  [15, 'minor', 'ERR_BELOW_18'],
  [16, 'minor', undefined],
] as const)('on 15 June 2026, born on %i June 2008, as %s', (day, role, fault) => {
  expect(ageFault(new Date(2008, 5, day, 20), role, new Date(2026, 5, 15, 9))).toBe(fault);
});

test('the choices follow from one another', () => {
  expect(['SI', 'JO', ''].map((type) => getInvCat(type).length)).toEqual([3, 1, 1]);
  expect(['', 'M', 'S', 'X'].map((category) => getResStatus(category)?.length)).toEqual([0, 5, 1, undefined]);
  expect(['02', '09', '', 2].map((code) => getLabelFromOpts(relationOpt, code))).toEqual([
    'Father',
    '',
    null,
    '',
  ]);
  expect(occupationOpt.slice(-3).map(({ value }) => value)).toEqual(['09', '10', '99']);
});
