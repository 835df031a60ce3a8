import { figuresOf } from './entries';

const entry = (Direction: string | null, Amount: number | null, MappedAmount: number | null = null) => ({
  Direction,
  Amount,
  MappedAmount,
});

it('counts an entry without a direction in no flow, and lets an overmapped one lower the unmapped total', () => {
  expect(
    figuresOf([
      entry('Credit', 1000, 1200),
      entry('Debit', 2500, 500),
      entry('Debit', null),
      entry(null, 70, 20),
    ]),
  ).toEqual({
    all: { count: 4, amount: 3500 },
    credits: { count: 1, amount: 1000 },
    debits: { count: 2, amount: 2500 },
    net: -1500,
    mapped: 1720,
    unmapped: 1850,
  });
});

it('finds no loss where credits and debits are equal', () => {
  expect(figuresOf([entry('Credit', 0.3), entry('Debit', 0.1), entry('Debit', 0.2)]).net).toBe(0);
});
