import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';
import { writeNumber } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

import { layout } from '../../shared/layout';
import { MetricCell } from '../../shared/Metrics';
import { CUSTPORTFOLIO } from '../documents';
import { FundCard } from '../FundCard';
import { PdfButton } from '../PdfButton';
import { Title } from '../Title';
import { getFundColorStyles, proposalOf, STEPS, type Draft, type FundEntry } from './draft';

export function ViewAddedFunds({
  userState: { inp, funds = [] },
  saveState,
  back,
  setCurrentStep,
}: StepProps<Draft, undefined>) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();

  const editClient = () => {
    saveState({ editFundIndex: null, fromEdit: true });
    setCurrentStep(STEPS.client);
  };
  const openFund = (editFundIndex: number | null) => {
    saveState({ editFundIndex });
    back();
  };
  const remove = (fund: FundEntry) => {
    showMessage({ message: t('Fund removed successfully successfully!'), type: 'success' });
    saveState({ funds: funds.filter((other) => other !== fund) });
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <View style={styles.client}>
        <Text role="heading" style={[Fonts.lsmall, Fonts.bold, Fonts.white, Fonts.center, styles.name]}>
          {inp?.FullName}
        </Text>
        <SmallButton
          label={t('Edit client details')}
          icon="pencil"
          color={Colors.white}
          ground={Colors.altprimary}
          onPress={editClient}
        />
      </View>
      <View style={[styles.summary, { backgroundColor: Colors.altprimary }]}>
        <MetricCell onDeep align="center" label="Time Period" value={inp?.Years || '-'} />
        <MetricCell onDeep align="center" label="Ass. ROI" value={inp?.IntPerc || '-'} />
        <MetricCell onDeep align="center" label="Include" value={inp?.IncFactSheets ? t('Factsheet') : '-'} />
      </View>
      <ScrollView
        style={[layout.fill, styles.panel, { backgroundColor: Colors.shadowmediumblue }]}
        contentContainerStyle={layout.page}
      >
        <View style={[layout.row, styles.spread]}>
          <Title text={t('Selected Funds')} />
          <SmallButton
            text="Add Fund"
            icon="add-circle-outline"
            color={Colors.secondary}
            onPress={() => openFund(null)}
          />
        </View>
        {funds.map((fund, at) => (
          <FundCard
            key={`${at} ${fund.Id}`}
            fund={fund}
            onEdit={() => openFund(at)}
            onRemove={() => remove(fund)}
          >
            <Amounts {...fund} />
          </FundCard>
        ))}
      </ScrollView>
      {inp && funds.length > 0 && (
        <PdfButton
          title="Model Portfolio PDF"
          query={CUSTPORTFOLIO}
          variables={() => ({ Input: proposalOf(inp, funds) })}
          addressOf={(data) => data.MfCustomPortfolio?.PdfUrl}
          failed={(error) => GetErrValue(error, t)}
        />
      )}
    </View>
  );
}

function Amounts({ Sip, Lumpsum, FundCode }: FundEntry) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { backgroundColor, color } = getFundColorStyles(FundCode);
  // Some houses' colours are too pale for figures.
  const part = (label: string, amount: number) =>
    amount > 0 && (
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, styles.amount, { color }]}>
        {`${t(label)}: `}
        <Text style={Fonts.textblue}>{writeNumber(amount)}</Text>
      </Text>
    );
  return (
    <View style={[styles.strip, { backgroundColor }]}>
      {part('SIP', Sip)}
      {Sip > 0 && Lumpsum > 0 && <View style={[styles.divider, { backgroundColor: color }]} />}
      {part('Lumpsum', Lumpsum)}
    </View>
  );
}

const styles = StyleSheet.create({
  client: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingLeft: 54,
    paddingTop: 6,
  },
  name: { flexShrink: 1 },
  summary: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    margin: 14,
    marginTop: 6,
    paddingVertical: 12,
    borderRadius: 16,
  },
  panel: { borderTopLeftRadius: 22, borderTopRightRadius: 22 },
  spread: { justifyContent: 'space-between' },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 6,
    borderBottomLeftRadius: 18,
    borderBottomRightRadius: 18,
  },
  amount: { flex: 1, paddingVertical: 4 },
  divider: { width: 1, height: 26 },
});
