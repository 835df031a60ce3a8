import type { InvestorInput, PortfolioOption } from '../shared/folios/input';

/** What travels from screen to screen, without the parts that are nothing to the server. */
export function queryInputOf({
  activeButton: _button,
  transaction: _row,
  selectedDate: _date,
  ...input
}: InvestorInput) {
  return input;
}

/** Who holds a picked folio: its label reads "number | name | PAN". */
export function folioHolderOf({ SearchType, Label }: InvestorInput) {
  const [, FullName, Pan] = SearchType === 'folio' ? (Label ?? '').split(' | ') : [];
  return { FullName, Pan };
}

/** Whether the reports are those of a group. */
export const isFamily = ({ Label }: InvestorInput) => /family|referral/i.test(Label ?? '');

/** The request for one investor's PDF or spreadsheet. */
export const reportInputOf = (inp: InvestorInput): InvestorInput => ({
  Type: 'liveFolios',
  SearchType: 'user',
  ...inp,
  ...(inp.Label?.includes('Parent') && { Label: '(family)' }),
});

/** Whether the folio list offers reports. */
export const listHasReports = ({ SearchType, activeButton }: InvestorInput, option?: PortfolioOption) =>
  SearchType?.toLowerCase() !== 'folio' &&
  option !== 'pl' &&
  (option === 'aum' || activeButton === 'aum' || SearchType === 'user');
