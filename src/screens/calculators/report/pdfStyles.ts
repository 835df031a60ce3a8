import { getImage } from '@/utils/images';

const ink = '#292768';

/**
 * A page is a little shorter than A4, so that no rounding of a renderer pushes its foot onto the next sheet. An iPhone
 * would enlarge the words of wide blocks.
 */
export const pdfStyles = `
@page { margin: 0 }
html { -webkit-text-size-adjust: 100% }
* { box-sizing: border-box; -webkit-print-color-adjust: exact; print-color-adjust: exact }
body { margin: 0; font-family: Arial, sans-serif; color: ${ink} }
.page { width: 100%; aspect-ratio: 595 / 840; padding: 110px 20px 20px; page-break-after: always;
  background: url("${getImage('calculator', 'QM-letterhead.png')}") top left / 100% 100% no-repeat }
.page:last-child { page-break-after: auto }
.proposal-header { margin: 16px 0 28px; text-align: center; font-size: 26px; font-weight: bold }
.sub-header { text-align: center; font-size: 20px; font-weight: bold }
.proposal-container, .highlight-section, .disclaimer, .report-date { width: 95%; margin: 20px auto 0 }
.proposal-container { border: 2px solid ${ink}; border-radius: 10px }
.proposal-table { width: 100%; table-layout: fixed; border-spacing: 0; font-size: 16px }
.proposal-table td { padding: 12px; text-align: center }
.proposal-table tr + tr td { border-top: 1px solid ${ink} }
.proposal-table td:first-child { font-weight: bold; border-right: 1px solid ${ink} }
.highlight-section { display: flex; gap: 6px }
.highlight-box { flex: 1; padding: 22px 8px; border-radius: 10px; text-align: center; font-size: 20px;
  font-weight: 600; color: #fff; background: ${ink} }
.highlight-box:nth-child(2) { background: #0CC568 }
.highlight-box span { display: block; margin-top: 10px; font-weight: bold }
.additional-box { width: 40%; margin: 20px auto; padding: 14px 8px; border: 2px solid ${ink}; border-radius: 8px;
  text-align: center; font-size: 20px }
.additional-box-value { margin-top: 6px; font-size: 25px; font-weight: bold }
.disclaimer { font-size: 14px; line-height: 1.6; text-align: justify }
.report-date { font-size: 14px; text-align: right }
.amortization-table { width: 90%; margin: 24px auto; table-layout: fixed; border-spacing: 0; font-size: 13px;
  border: 1px solid ${ink}; border-radius: 10px; overflow: hidden }
.amortization-table th, .amortization-table td { padding: 10px; text-align: center }
.amortization-table th { color: #fff; background: ${ink} }
.amortization-table td { border-top: 1px solid #d5d9e8 }
.amortization-table td + td { border-left: 1px solid #d5d9e8 }
.amortization-table tr:nth-child(even) td { background: #f3f6fa }
.ring { text-align: center; font-size: 15px }
.ring p i { display: inline-block; width: 12px; height: 12px; margin: 0 6px 0 16px; border-radius: 2px }
`;
