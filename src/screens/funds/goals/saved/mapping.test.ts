import type { Allocation } from '../documents';
import { automaticPass, fundsOf, mappingOf, withChoices } from './mapping';

const fund = (Id: string) => ({ MfuScheme: { Id } }) as Allocation;
const folio = (FolioNo: string, MfuSchemeId: string) => ({ FolioNo, MfuSchemeId, MfSchemeId: 's', Rta: 'R' });
const saved = (FolioNo: string, scheme: string, MatchType = 'manual') => ({
  ...folio(FolioNo, scheme),
  MatchType,
});

test.each([
  ['two funds never share a folio', 'aa', [folio('1', 'a')], [], [], ['1 auto', ' manual']],
  [
    'a later saved row keeps its folio',
    'ab',
    [folio('1', 'a')],
    [saved('1', 'b')],
    [],
    [' manual', '1 manual'],
  ],
  ["another goal's folio is passed over", 'a', [folio('1', 'a'), folio('2', 'a')], [], ['1|s|R'], ['2 auto']],
  ['a folio without a scheme is left to the hand', 'a', [folio('1', '')], [], [], [' manual']],
  ['an unfulfilled fund is matched again', 'a', [folio('1', 'a')], [saved('', 'a')], [], ['1 auto']],
  ['a saved folio that is no longer live stays', 'a', [], [saved('9', 'a', 'auto')], [], ['9 auto']],
])('%s', (_name, schemes, folios, maps, mapped, expected) => {
  const rows = automaticPass(schemes.split('').map(fund), folios, maps, mapped).map(mappingOf);
  expect(rows.map(({ FolioNo, MatchType }) => `${FolioNo} ${MatchType}`)).toEqual(expected);
});

test.each([
  [
    'stands in place of the proposed one',
    [folio('1', 'a'), folio('2', 'b')],
    [],
    { 0: '', 1: '1' },
    [undefined, '1'],
  ],
  ['is left out once the folio is sold', [folio('1', 'a')], [], { 1: '2' }, ['1', undefined]],
  [
    'is left out once another goal has the folio',
    [folio('2', '')],
    ['2|s|R'],
    { 0: '2' },
    [undefined, undefined],
  ],
  ['is left out once another fund has the folio', [folio('1', 'a')], [], { 1: '1' }, ['1', undefined]],
])('a choice by hand %s', (_name, folios, mapped, chosen, expected) => {
  const choices = Object.fromEntries(
    Object.entries(chosen).map(([at, number]) => [at, { folio: number ? folio(number, '') : undefined }]),
  );
  const proposed = automaticPass(['a', 'b'].map(fund), folios, [], mapped);
  const rows = withChoices(proposed, choices, folios, mapped);
  expect(rows.map((row) => row.folio?.FolioNo)).toEqual(expected);
});

test('the funds are those of the chosen basket, else of the first', () => {
  const Items = [
    { Name: 'A', Allocations: [fund('a'), null] },
    { Name: 'B', Allocations: [fund('b')] },
  ];
  expect(fundsOf({ Baskets: { Items }, ChosenBasketName: 'B' })).toEqual([fund('b')]);
  expect(fundsOf({ Baskets: { Items }, ChosenBasketName: 'C' })).toEqual([fund('a')]);
  expect(fundsOf({ Baskets: Items, ChosenBasketName: 'B' })).toEqual([]);
});
