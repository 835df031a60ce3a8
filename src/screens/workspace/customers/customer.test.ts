import { ZERO_ID } from '@/utils/string';

import {
  contactOf,
  filtersOf,
  investorOf,
  isFresh,
  productOf,
  progressOf,
  rateOf,
  tagsOf,
  toCustomer,
} from './customer';
import type { CustomerRow, Detail, Goal } from './documents';

test('a row without a user is a fresh customer without a name', () => {
  const customer = toCustomer({ User: null } as CustomerRow);
  expect([customer.name, customer.mobile, isFresh(customer)]).toEqual(['Unnamed', '', true]);
});

test('tags stand in the order of the chips', () => {
  const customer = toCustomer({ HasLifePolicy: true, HasHealthPolicy: true, HasMfUser: true } as CustomerRow);
  expect([tagsOf(customer), isFresh(customer)]).toEqual([['MF', 'Health', 'Life'], false]);
});

test.each([
  ['Lumora Care – Life', 'life'],
  ['motor', 'motor'],
  ['Customer Service Meetings Due', 'all'],
  ['constructor', 'all'],
  [undefined, 'all'],
])('the list opened with %p starts on %s', (initialFilter, product) => {
  expect(productOf(initialFilter)).toBe(product);
});

test.each([
  [{ product: 'all' }, undefined],
  [{ product: 'life' }, { Product: 'life' }],
  [{ product: 'life', crossSell: 'motor' }, { WithoutProduct: 'motor' }],
] as const)('%p asks for %p', (selection, Args) => {
  expect(filtersOf('', selection)).toEqual({ Conditions: [], Sort: expect.any(Array), Args });
});

test("the server's zero values are neither a contact nor an investor", () => {
  const detail = {
    ContactId: ZERO_ID,
    User: { FullName: '', Mobile: '9876501234', Email: null },
    MfUser: { Id: ZERO_ID, FullName: '', Pan: '' },
  } as Detail;
  expect(contactOf({ id: 'u', name: 'Uma Rao', email: 'uma@example.in' }, detail)).toStrictEqual({
    FullName: 'Uma Rao',
    Mobile: '9876501234',
    Email: 'uma@example.in',
    Pan: '',
  });
  expect(investorOf(detail)).toBeUndefined();
});

test.each([
  [{}, { name: 'Lumora', percent: 0, needsMapping: false, amounts: '₹0 of ₹0', funds: '0/0 funds' }],
  [
    { TargetAmount: 200, MappedAum: 25, TotalFunds: 3, MappedCount: 3 },
    { percent: 13, needsMapping: false },
  ],
  [
    { TargetAmount: 100_000, MappedAum: 123_456.5 },
    { percent: 100, amounts: '₹1,23,457 of ₹1,00,000' },
  ],
  [
    { Reason: 'Wedding', TotalFunds: 3, MappedCount: 2 },
    { name: 'Wedding', needsMapping: true },
  ],
])('the progress of the goal %p', (goal, progress) => {
  expect(progressOf(goal as Goal)).toMatchObject(progress);
});

test.each([
  [12.5, '12.50%'],
  ['-3.456', '-3.46%'],
  ['', '—'],
  ['NaN', '—'],
])('a return of %p reads %s', (xirr, text) => {
  expect(rateOf(xirr)).toBe(text);
});
