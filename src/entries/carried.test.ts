import { carriedBy } from './carried';

it.each<[string, unknown, object, boolean]>([
  ['a number with the country before it', '9876543210', { Mobile: '+919876543210' }, true],
  ['a weight without its decimals', '72.5', { Weight: 72 }, true],
  ['a share below one, beside an empty field', '0.5', { Notes: '' }, false],
  ['a share without its sign', '45%', { Bonus: 45 }, true],
  ['a birthday as a day', new Date(1990, 2, 15), { Dob: '1990-03-15T00:00:00.000Z' }, true],
  ['a choice by its figure', { value: 'id-of-45', label: '45%' }, { PrevNcbPerc: 45 }, true],
  ['the name of a type', [{ __typename: 'Plot', Id: 'p7' }], { ProductType: 'Plots' }, false],
  ['another text', 'Asks for a card', { Id: '7', Status: 'Interested' }, false],
])('%s', (_what, entry, Input, isCarried) => expect(carriedBy({ Input })(entry)).toBe(isCarried));
