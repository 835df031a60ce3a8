import { portfolioFigures } from './portfolioFigures';

test.each([
  [undefined, ['0.00', '0.00', '0.00', '0.00%', 'N/A']],
  [{ CurValue: 1234567.5, NetInv: 0, Xirr: 0 }, ['12,34,567.50', '0.00', '0.00', '0.00%', 'N/A']],
  [
    { CurValue: 75, NetInv: 100, Profit: -25, Xirr: 12.3456 },
    ['75.00', '100.00', '-25.00', '-25.00%', '12.35%'],
  ],
])('the totals %j read %j', (totals, texts) => {
  expect(Object.values(portfolioFigures(totals))).toEqual(texts);
});
