import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { readAmount, writeAmount, writeNumber } from '@/utils/amounts';
import { toDateStr } from '@/utils/dates';

import { DASH, fundDate, percentText, schemeName } from '../../shared/figures';
import { MYMFFOLIO, type FolioLine } from '../../shared/folios/documents';
import { SchemeLine } from '../../shared/SchemeLine';
import { useGainColor } from '../../shared/useGainColor';
import type { FolioRow } from '../queries';
import { positionOf } from './draft';

/** What a folio holds of the picked scheme. */
export function usePosition(source: FolioRow | undefined) {
  const { FolioNo, MfuScheme } = source ?? {};
  const Input = {
    Type: 'liveFolios',
    Search: FolioNo,
    SearchType: 'folio',
    Date: toDateStr(),
    LiveFoliosOnly: true,
  };
  const read = useRead(MYMFFOLIO, { Input }, { fetchPolicy: 'no-cache', skip: !MfuScheme });
  return { read, line: MfuScheme ? positionOf(read.rows, MfuScheme) : undefined };
}

type StatProps = { label: string; value: string; subValue?: string; highlight?: boolean; color?: string };

function Stat({ label, value, subValue, highlight, color }: StatProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const small = [Fonts.tiny, Fonts.lmicro, highlight ? Fonts.white : Fonts.textnumber];
  return (
    <View accessible style={[styles.stat, { backgroundColor: highlight ? Colors.gain : Colors.white }]}>
      <Text style={[small, Fonts.uppercase]}>{t(label)}</Text>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[
          Fonts.ssmall,
          Fonts.bold,
          styles.figures,
          { color: highlight ? Colors.white : (color ?? Colors.altprimary) },
        ]}
      >
        {value}
      </Text>
      {subValue ? <Text style={small}>{t(subValue)}</Text> : null}
    </View>
  );
}

const rupees = (amount: unknown) => writeAmount(amount, { missing: DASH });

export function PositionCard({ position: { read, line } }: { position: ReturnType<typeof usePosition> }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Loaded
      block
      read={read}
      waiting={<Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('Loading available position…')}</Text>}
    >
      {line ? (
        <Holding line={line} />
      ) : (
        <Notice tone="warning" title={t('No active position in this scheme')}>
          {t(
            'The picked folio currently holds no units in this scheme. You may not be able to transact from here.',
          )}
        </Notice>
      )}
    </Loaded>
  );
}

function Holding({ line }: { line: FolioLine }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const colorOf = useGainColor();
  const { MfuScheme, FolioNo, Profit } = line;
  const yearly = readAmount(line.Xirr);
  const navDate = fundDate(line.NavDate, 'DD MMM YYYY');
  return (
    <View style={[styles.card, { backgroundColor: `${Colors.gain}14` }]}>
      <View style={styles.head}>
        <Text style={[Fonts.ltiny, Fonts.fw600, { color: Colors.gain }]}>{t('Available Position')}</Text>
        {navDate ? (
          <Text style={[Fonts.tiny, Fonts.lmicro, Fonts.textnumber]}>{`${t('NAV as of')} ${navDate}`}</Text>
        ) : null}
      </View>
      <SchemeLine
        FundCode={MfuScheme?.FundCode}
        name={schemeName(MfuScheme)}
        below={FolioNo && `${t('Folio')}: ${FolioNo}`}
      />
      <View style={styles.stats}>
        <Stat label="Units" value={writeNumber(line.CumUnits, { fixed: 3, missing: DASH })} />
        <Stat label="Current Value" value={rupees(line.CurValue)} highlight />
        <Stat label="Current NAV" value={rupees(line.CurNav)} />
        <Stat label="Invested" value={rupees(line.TotBalTxnAmt || line.InvCost || line.NetInv)} />
        {/* The common table turns "Profit" into a column's title, with its unit. */}
        <Stat label="PROFIT" value={rupees(Profit)} color={colorOf(Profit)} />
        <Stat
          label="Returns"
          value={percentText(yearly ?? line.AbsRet)}
          subValue={yearly === undefined ? 'Absolute' : 'XIRR'}
          color={colorOf(Profit)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 10, borderRadius: 14 },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 6,
  },
  stats: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  stat: { flexGrow: 1, width: '45%', paddingHorizontal: 10, paddingVertical: 8, borderRadius: 10 },
  figures: { fontVariant: ['tabular-nums'] },
});
