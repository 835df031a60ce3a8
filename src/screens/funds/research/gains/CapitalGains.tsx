import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { look } from '@/components/forms/fields/fieldStyles';
import { EmptyState } from '@/components/ui/EmptyState';
import { List, type ListRef } from '@/components/ui/List';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { Spinner } from '@/components/ui/Spinner';
import { WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import type { VariablesOf } from '@/graphql/tada';
import { useTheme } from '@/theme';
import { hideMessage, showMessage } from '@/utils/flash';

import { ChoiceField } from '../../shared/ChoiceField';
import { FieldCard } from '../../shared/FieldCard';
import { Hero } from '../../shared/Hero';
import { layout } from '../../shared/layout';
import { Pair } from '../../shared/Pair';
import { useAnswer } from '../../shared/useAnswer';
import { UserFolioSelect, type InvestorOption } from '../../shared/UserFolioSelect';
import { CAPITAL_GAINS, type Redemption } from '../documents';
import { DEFAULT_SLAB, fiscalYearOf, fiscalYears, percentOf, slabs } from './categories';
import { Notes, Report, TxnRow } from './Report';

/** One investor's gains and their tax in one fiscal year. */
export default function CapitalGains() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [today] = useState(() => new Date());
  const [{ FiscalYear, TaxSlabRate, IncludeDetails }, setEntries] = useKept(() => ({
    FiscalYear: fiscalYearOf(today),
    TaxSlabRate: DEFAULT_SLAB,
    IncludeDetails: true,
  }));
  const [investor, setInvestor] = useState<InvestorOption>();
  const [expanded, setExpanded] = useState(false);
  const { ask, asking, asked, data, failure } = useAnswer(CAPITAL_GAINS, 'Failed to load report');
  const page = useRef<ListRef<Redemption>>(null);
  const report = data?.CapitalGains;
  const redemptions = (IncludeDetails && report?.Summary && report.Transactions) || null;

  const run = async (variables: VariablesOf<typeof CAPITAL_GAINS>) => {
    hideMessage();
    const answer = await ask(variables);
    if (answer.failure) showMessage({ message: answer.failure, type: 'danger' });
  };
  // Not returned: the button stays pressable, and the newest request counts.
  const onCalculate = () => {
    if (investor?.Search)
      void run({ Input: { FiscalYear, IncludeDetails, TaxSlabRate, MfUserId: investor.Search } });
    else showMessage({ message: t('Pick an investor first'), type: 'warning' });
  };

  const head = (
    <View style={styles.head}>
      <Hero
        title="Capital Gains Tax Report"
        text="Configure parameters and pick an investor."
        picture="tax"
      />
      <FieldCard>
        <Pair>
          <ChoiceField
            label="Fiscal Year"
            value={FiscalYear}
            choices={fiscalYears(today)}
            onChange={(year) => setEntries((held) => ({ ...held, FiscalYear: year }))}
            style={layout.narrow}
          />
          <ChoiceField
            label="Tax Slab Rate"
            text={percentOf(TaxSlabRate)}
            value={TaxSlabRate}
            choices={slabs}
            onChange={(rate) => setEntries((held) => ({ ...held, TaxSlabRate: rate }))}
            style={layout.narrow}
          />
        </Pair>
        <CheckBox
          label="Include Transaction Details"
          checked={IncludeDetails}
          onChange={(ticked) => setEntries((held) => ({ ...held, IncludeDetails: ticked }))}
        />
        <Text style={[Fonts.tiny, Fonts.fw600, look.caption, styles.caption]}>{t('Investor')}</Text>
        <UserFolioSelect onChange={setInvestor} />
        <WideButton
          text={asking ? 'Calculating…' : 'Calculate'}
          onClick={onCalculate}
          containerStyle={[styles.button, asking && styles.dimmed]}
        />
      </FieldCard>
      {asking && <Spinner />}
      {failure && <Notice tone="error">{`${t('Error')}: ${failure}`}</Notice>}
      {asked && report?.Summary ? (
        <>
          {/* On a small phone the report would arrive out of sight. */}
          <View
            style={styles.mark}
            onLayout={({ nativeEvent }) =>
              page.current?.scrollToOffset({ offset: nativeEvent.layout.y - 76, animated: true })
            }
          />
          <Report
            {...report}
            Summary={report.Summary}
            Transactions={redemptions}
            slab={asked.Input.TaxSlabRate ?? TaxSlabRate}
            expanded={expanded}
            setExpanded={setExpanded}
            onRefresh={() => run(asked)}
          />
        </>
      ) : (
        !asking &&
        failure === undefined && (
          <EmptyState message={t('Pick an investor and tap Calculate to see the report.')} />
        )
      )}
    </View>
  );

  return (
    <Page fixed title="Capital Gains">
      <List
        ref={page}
        data={(expanded && redemptions) || []}
        keyExtractor={({ TxnId }, at) => `${TxnId} ${at}`}
        renderItem={({ item }) => <TxnRow {...item} />}
        ListHeaderComponent={head}
        ListFooterComponent={report?.Summary ? <Notes /> : null}
        contentContainerStyle={styles.list}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { padding: 16, paddingBottom: 56 },
  head: { gap: 12, marginBottom: 12 },
  caption: { marginTop: 6 },
  button: { marginVertical: 14 },
  dimmed: { opacity: 0.7 },
  mark: { height: 1, marginBottom: -13 },
});
