import * as files from '@/platform/files';
import { showMessage } from '@/utils/flash';

import { emiReportOf } from '../catalogue/emiCalc';
import { emiReportHtml, proposalHtml } from './htmlView';
import { downloadAndShareEmiReport } from './saving';

jest.mock('@/platform/files');
jest.mock('@/utils/flash', () => ({ showMessage: jest.fn() }));

test.each([
  [0, []],
  [20, ['Projection Table']],
  [21, ['Projection Table (Page 1)', 'Projection Table (Page 2)']],
])('%i rows stand under %j', (count, headings) => {
  const html = proposalHtml({
    title: 'SIP',
    input: ['Amount', 1_000_000],
    years: 1,
    rate: 12,
    boxes: [
      ['Paid', Number.NaN],
      ['Worth', 5_600_897.244],
    ],
    table: { heads: ['Month'], rows: Array.from({ length: count }, (_, month) => [month]) },
  });
  expect(html.match(/Projection Table[^<]*/g) ?? []).toEqual(headings);
  expect(html.match(/class="page"/g)).toHaveLength(headings.length + 1);
  expect(html.match(/₹[^<]+/g)).toEqual(['₹10,00,000.00', '₹0.00', '₹56,00,897.24']);
});

test('a preset cannot add to the report, and its ring is fetched from nowhere', () => {
  const timeType = '<img src=//elsewhere>';
  const html = emiReportHtml(emiReportOf({ loanAmt: '100000', loanRate: '10', loanTenure: '41', timeType }));
  expect(html).not.toContain('<img');
  expect(html.match(/<path /g)).toHaveLength(2);
  expect(html.split('class="page"').map((page) => page.includes('indicative'))).toEqual([
    false,
    false,
    false,
    false,
    true,
  ]);
});

test.each([
  [() => Promise.resolve(true), 'Downloaded successfully', 1],
  [() => Promise.resolve(false), 'PDF was saved but could not be found', 0],
  [() => Promise.reject(new Error('full')), 'Failed to download PDF. Please try again.', 0],
])('only a copy that is there is shared: %#', async (save, message, shared) => {
  jest.resetAllMocks();
  jest.mocked(files.saveToDownloads).mockImplementation(save);
  await downloadAndShareEmiReport('file:///report.pdf');
  expect(jest.mocked(files.saveToDownloads).mock.calls[0]?.[1].name).toMatch(
    /^EMIDetails_\d{8}T\d{9}Z\.pdf$/,
  );
  expect(jest.mocked(showMessage).mock.calls).toEqual([[expect.objectContaining({ message })]]);
  expect(files.deliverFile).toHaveBeenCalledTimes(shared);
});
