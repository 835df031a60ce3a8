import { useApolloClient } from '@apollo/client/react';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { Notice } from '@/components/ui/Notice';
import { failureOf } from '@/graphql/failure';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';

import { DASH, dayText, fundDate, percentText, schemeName } from '../../shared/figures';
import { MYMFFOLIO, type FolioLine } from '../../shared/folios/documents';
import { SchemeLine } from '../../shared/SchemeLine';
import { useGainColor } from '../../shared/useGainColor';
import type { FolioRow } from '../queries';
import { positionOf } from './draft';

type Position = { loading: boolean; failed?: boolean; line?: FolioLine; retry: () => void };

/** What a folio holds of the picked scheme, read afresh for each pick. An answer to an earlier pick counts for nothing. */
export function usePosition(source: FolioRow | undefined): Position {
  const client = useApolloClient();
  const [attempt, setAttempt] = useState(0);
  const question = useMemo(() => ({ source, attempt }), [source, attempt]);
  const [answer, setAnswer] = useState<{ to: unknown; failed: boolean; line?: FolioLine }>();

  useEffect(() => {
    const { FolioNo, MfuScheme } = question.source ?? {};
    if (!MfuScheme) return undefined;
    let current = true;
    const Input = {
      Type: 'liveFolios',
      Search: FolioNo,
      SearchType: 'folio',
      Date: dayText(),
      LiveFoliosOnly: true,
    };
    void client
      .query({ query: MYMFFOLIO, variables: { Input }, fetchPolicy: 'no-cache' })
      .catch((error: Error) => ({ data: undefined, error }))
      .then(({ data, error }) => {
        const line = positionOf(data?.MyMfFolio?.MfTransactions ?? [], MfuScheme);
        return current && setAnswer({ to: question, failed: Boolean(failureOf(error)), line });
      });
    return () => {
      current = false;
    };
  }, [client, question]);

  const known = answer?.to === question ? answer : undefined;
  return { loading: !known, failed: known?.failed, line: known?.line, retry: () => setAttempt(attempt + 1) };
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

export function PositionCard({ position: { loading, failed, line, retry } }: { position: Position }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const colorOf = useGainColor();
  if (loading) return <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('Loading available position…')}</Text>;
  if (failed) return <LoadError block onRetry={retry} />;
  if (!line) {
    return (
      <Notice tone="warning" title={t('No active position in this scheme')}>
        {t(
          'The picked folio currently holds no units in this scheme. You may not be able to transact from here.',
        )}
      </Notice>
    );
  }
  const { MfuScheme, FolioNo, Profit, Xirr } = line;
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
        <Stat label="Units" value={writeAmount(line.CumUnits, { symbol: '', fixed: 3, missing: DASH })} />
        <Stat label="Current Value" value={rupees(line.CurValue)} highlight />
        <Stat label="Current NAV" value={rupees(line.CurNav)} />
        <Stat label="Invested" value={rupees(line.TotBalTxnAmt || line.InvCost || line.NetInv)} />
        {/* The common table turns "Profit" into a column's title, with its unit. */}
        <Stat label="PROFIT" value={rupees(Profit)} color={colorOf(Profit)} />
        <Stat
          label="Returns"
          value={percentText(Xirr ?? line.AbsRet)}
          subValue={typeof Xirr === 'number' ? 'XIRR' : 'Absolute'}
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
