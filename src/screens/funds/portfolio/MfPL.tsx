import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { toDateStr } from '@/utils/dates';
import { formatCurrency } from '@/utils/format';
import type { Routes } from '@/utils/navigation';

import { DASH, percentText } from '../shared/figures';
import type { FolioLine } from '../shared/folios/documents';
import { isGroupLabel, type FolioInput } from '../shared/folios/input';
import { MetricCell } from '../shared/Metrics';
import { useGainColor } from '../shared/useGainColor';
import { FolioLines } from './FolioLines';
import { netValue, paidIn } from './lines';
import { DownloadAumPdf } from './reports';

/** An investor's profit and loss on a day, closed lines included. */
export function MfPL({ selectedDate, selectedFolio }: Routes['MfContent']) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const colorOf = useGainColor();
  if (!selectedFolio) return null;

  const { UserId, Search, Label } = selectedFolio;
  const Input: FolioInput = {
    Date: toDateStr(selectedDate),
    LiveFoliosOnly: false,
    Hierarchy: 'Users',
    Type: 'pl',
    UserId,
    Search,
    SearchType: 'user',
    Label,
  };

  const open = (transaction: FolioLine) =>
    nav.push('MfPlView', { type: 'pl', transaction, Date: selectedDate, mfUserId: Search });

  return (
    <FolioLines
      Input={Input}
      onOpen={open}
      reports={!isGroupLabel(Label) && <DownloadAumPdf inp={Input} />}
      draw={(line) => {
        const color = colorOf(line.Profit);
        return {
          strip: [
            `${t('Folio No')}: ${line.FolioNo || DASH}`,
            <>
              {'Xirr: '}
              <Text style={[Fonts.fw600, { color }]}>{percentText(line.Xirr)}</Text>
            </>,
          ],
          figures: (
            <View style={styles.figures}>
              <MetricCell label="Net. Inv" value={formatCurrency(paidIn(line))} style={styles.cell} />
              <MetricCell
                label="Net. Value"
                value={formatCurrency(netValue(line))}
                align="center"
                style={styles.cell}
              />
              <MetricCell
                label="Profit_figure"
                value={formatCurrency(line.Profit)}
                valueColor={color}
                align="right"
                style={styles.cell}
              />
            </View>
          ),
        };
      }}
    />
  );
}

const styles = StyleSheet.create({
  // Each takes the room of its figure: a third of a small phone is too little for lakhs with their paise.
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  cell: { flexGrow: 1 },
});
