import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { toDateStr } from '@/utils/dates';
import { formatCurrency } from '@/utils/format';
import type { ScreenProps } from '@/utils/navigation';

import { changeText, DASH, percentText } from '../shared/figures';
import type { FolioLine } from '../shared/folios/documents';
import type { InvestorInput, PortfolioOption } from '../shared/folios/input';
import { MetricGrid } from '../shared/Metrics';
import { useGainColor } from '../shared/useGainColor';
import { FolioLines } from './FolioLines';
import { isFamily, listHasReports, queryInputOf } from './inputs';
import { DownloadAumPdf, DownloadFamilyExcel } from './reports';
import { SipStpTable } from './SipStpTable';

/** An investor's folios, or with `defaultTab` their systematic plans. */
export default function FolioListScreen({ route: { params } }: ScreenProps<'MfFolioList'>) {
  const { inp, defaultTab, option } = params;
  const mfUserId = inp?.MfUserId ?? inp?.Search;
  const showsPlans = defaultTab === 'sipstp';
  return (
    <Page fixed title={showsPlans ? 'SIP / STP' : 'Folios'} header={{ home: false }}>
      {showsPlans ? (
        <SipStpTable mfUserId={mfUserId} />
      ) : (
        inp && <Folios inp={inp} option={option} mfUserId={mfUserId} />
      )}
    </Page>
  );
}

function Folios({
  inp,
  option,
  mfUserId,
}: {
  inp: InvestorInput;
  option?: PortfolioOption;
  mfUserId?: string | null;
}) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const colorOf = useGainColor();
  const Reports = isFamily(inp) ? DownloadFamilyExcel : DownloadAumPdf;

  const open = (transaction: FolioLine) =>
    nav.push('MfPlView', {
      type: 'liveFolios',
      transaction,
      Date: inp.Date ?? toDateStr(inp.selectedDate),
      mfUserId,
    });

  return (
    <FolioLines
      Input={queryInputOf(inp)}
      onOpen={open}
      reports={listHasReports(inp, option) && <Reports inp={inp} />}
      draw={(line) => ({
        strip: [
          `${t('Folio')}: ${line.FolioNo || DASH}`,
          <>
            {`${t('Day Δ')}: `}
            <Text style={[Fonts.fw600, { color: colorOf(line.DayChange) }]}>
              {changeText(line.DayChange, line.DayChangePercent)}
            </Text>
          </>,
        ],
        figures: (
          <MetricGrid
            metrics={[
              { label: 'Purchase', value: formatCurrency(line.TotBalTxnAmt) },
              { label: 'Cur Value', value: formatCurrency(line.CurVal) },
              { label: 'XIRR', value: percentText(line.Xirr), valueColor: colorOf(line.Profit) },
              {
                label: 'Profit / Loss',
                value: formatCurrency(line.Profit),
                valueColor: colorOf(line.Profit),
              },
            ]}
          />
        ),
      })}
    />
  );
}
