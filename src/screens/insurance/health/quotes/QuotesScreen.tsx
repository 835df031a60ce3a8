import { useQuery } from '@apollo/client/react';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/Card';
import { LoadError } from '@/components/ui/LoadError';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { client } from '@/graphql/client';
import { failureOf } from '@/graphql/failure';
import { useCorrection } from '@/hooks/useCorrection';
import { useNav } from '@/hooks/useNav';
import { isAnswered, isKnown } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { LAKH } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import type { Routes, ScreenProps } from '@/utils/navigation';
import { GetErrValue } from '@/utils/string';

import { InsurerLogo } from '../../shared/InsurerLogo';
import { layout } from '../../shared/layout';
import { withFigures } from '../../shared/withFigures';
import { Choice } from '../Choice';
import { HEALTHQUOTES, UPDATEMYHEALTH, type HealthQuote } from '../documents';
import { useHealth } from '../useHealth';
import { wholeRupees } from './figures';

const products = [{ ProductName: 'Assure', insurer: 'Star' }];

/** Counted in lakhs throughout: a crore reads "₹100,00,000". */
const covers = [5, 7.5, 10, 15, 20, 25, 50, 100, 200].map((lakhs) => ({
  label: `₹${Math.trunc(lakhs)},${lakhs % 1 ? '50' : '00'},000`,
  value: lakhs * LAKH,
}));
const periods = ['1 Year', '2 Years', '3 Years'];

type Terms = { CoverAmount: number; Term: number };

/** The cover and the period of a health lead, and what each product costs with them. */
export default function QuotesScreen({ route: { params } }: ScreenProps<'HealthQuotes'>) {
  const { t } = useTranslation();
  const read = useHealth(params.Id);
  const { state, reload, readAgain } = read;
  const health = withFigures(read.rows[0]);
  /** What is on its way to the server. */
  const [wished, setWished] = useState<Partial<Terms>>();
  const shown = { CoverAmount: health?.CoverAmount ?? 5 * LAKH, Term: health?.Term ?? 1, ...wished };
  const [update] = useCorrection(UPDATEMYHEALTH, {
    forms: [],
    readAgain,
    variables: () => ({ Input: { Id: params.Id, ...shown } }),
    silent: true,
  });
  const [round, setRound] = useState(0);
  const retry = () => {
    setRound(round + 1);
    return reload();
  };
  // Wherever and however late that is changed, it is another question.
  const priced = JSON.stringify([health?.CoverAmount, health?.Term, health?.Members]);

  // Both go with every change: a default must not replace the one that has yet to be read.
  const isLocked = !isKnown(read) || Boolean(wished);
  const change = async (part: Partial<Terms>) => {
    setWished(part);
    const outcome = await update();
    setWished(undefined);
    if (!outcome.ok) return Alert.alert(GetErrValue(outcome.error, t));
    showMessage({ message: t('Changes saved successfully'), type: 'success' });
  };

  return (
    <Page title="Health Cover Plans">
      {state === 'failed' && <LoadError block onRetry={retry} />}
      <View style={[layout.row, styles.terms]}>
        <View style={layout.fill}>
          <Choice
            label="Sum Insured"
            options={covers}
            value={shown.CoverAmount}
            locked={isLocked}
            onChange={(CoverAmount) => change({ CoverAmount })}
          />
        </View>
        <View style={layout.fill}>
          <Choice
            label="Policy Period"
            options={periods.map((label, index) => ({ label: t(label), value: index + 1 }))}
            value={shown.Term}
            locked={isLocked}
            onChange={(Term) => change({ Term })}
          />
        </View>
      </View>
      {state === 'loading' && <Spinner />}
      {(isAnswered(read) ? products : []).map((product) => (
        <Quote
          key={`${product.ProductName} ${round} ${priced}`}
          {...product}
          {...params}
          outdated={Boolean(wished)}
          onRetry={retry}
        />
      ))}
    </Page>
  );
}

type QuoteProps = (typeof products)[number] &
  Routes['HealthQuotes'] & { outdated: boolean; onRetry: () => unknown };

/** The quotes of one product, asked for once. */
function Quote({ ProductName, insurer, Id, lead, outdated, onRetry }: QuoteProps) {
  const { t } = useTranslation();
  const nav = useNav();
  const { data, loading, error } = useQuery(HEALTHQUOTES, {
    // Not the screen's own, which asks everything again after a refused change: the price is still the same.
    client,
    variables: { Input: { Id, ProductName } },
    fetchPolicy: 'no-cache',
    // The same words asked a moment ago were about another cover.
    context: { queryDeduplication: false },
  });
  const quotes = withFigures(data?.HealthQuotes?.HealthQuotes) ?? [];

  if (loading || outdated) return <Spinner />;
  if (!quotes.length) {
    const none = t('No quotes available for {{insurer}}', { insurer });
    return failureOf(error) ? (
      <LoadError block message={none} onRetry={onRetry} />
    ) : (
      <Notice tone="warning">{none}</Notice>
    );
  }
  return quotes.map((item) => (
    <QuoteCard
      key={item.Id}
      item={item}
      insurer={insurer}
      onPress={() =>
        nav.navigate('HealthProducts', {
          Id,
          Insurer: insurer,
          Product: item.ProductName ?? ProductName,
          lead,
        })
      }
    />
  ));
}

type CardProps = {
  item: HealthQuote;
  insurer: string;
  onPress: () => void;
  onCompare?: (item: HealthQuote) => void;
  isCompared?: boolean;
};

function QuoteCard({ item, insurer, onPress, onCompare, isCompared = false }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const compare = t(isCompared ? 'Added to Compare' : 'Add to Compare');
  return (
    <Card>
      <View style={layout.row}>
        <InsurerLogo name={insurer} />
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>{item.ProductName}</Text>
        <Button
          text={`₹${wholeRupees(item.NetPremium)}`}
          onClick={onPress}
          containerStyle={styles.premium}
          style={styles.premiumArea}
        />
      </View>
      <View>
        <Text style={[Fonts.ltiny, Fonts.textnumber]}>
          {t('Sum Assured: ₹{{amount}}', { amount: item.SumInsured ?? 0 })}
        </Text>
        <Text style={[Fonts.ltiny, Fonts.textnumber]}>
          {t('Cashless Hospitals: {{number}}', { number: item.CashlessHosp ?? 0 })}
        </Text>
      </View>
      <View style={[layout.row, styles.foot, { borderColor: Colors.skyblue }]}>
        <Press
          role="checkbox"
          label={compare}
          checked={isCompared}
          onPress={() => onCompare?.(item)}
          style={styles.compare}
        >
          <MaterialCommunityIcons
            name={isCompared ? 'checkbox-marked' : 'checkbox-blank-outline'}
            size={20}
            color={Colors.shadow}
          />
          <Text style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>{compare}</Text>
        </Press>
        <Text style={[Fonts.tiny, Fonts.fw600, { color: Colors.gain }]}>{t('#Upto 30% discount*')}</Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  terms: { alignItems: 'flex-end' },
  premium: { borderRadius: 12 },
  premiumArea: { paddingTop: 8, paddingBottom: 8 },
  foot: { marginBottom: -10, borderTopWidth: 1 },
  compare: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
});
