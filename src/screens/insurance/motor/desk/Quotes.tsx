import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import { writeNumber } from '@/utils/amounts';

import type { Motor } from '../../shared/documents';
import { InsurerLogo } from '../../shared/InsurerLogo';
import { layout } from '../../shared/layout';
import type { Quote } from '../documents';
import { choicesOf, coverageOf, nonRenewInsurers, type Covers } from '../rules/addons';
import { odYearsFromPolicyType } from '../rules/policyTypes';
import { BreakUp } from './BreakUp';
import { ConfirmationModal } from './ConfirmationModal';
import { policyTypeOf, type Desk } from './desk';
import { useProposal } from './proposal';

const whole = (amount: number | null) => writeNumber(amount, { fixed: 0 });

type Props = { insurer: string; motor: Motor; quotes: Desk['cards'][string] };

/** What one insurer offers: usually one card. */
export function Quotes({ insurer, motor, quotes }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const proposal = useProposal(motor.Id);
  const [expanded, setExpanded] = useState(false);
  const [explained, setExplained] = useState<Quote>();
  const [doubted, setDoubted] = useState<Quote>();
  const logo = <InsurerLogo name={insurer} width={64} height={46} />;

  if (quotes === 'asking') {
    return (
      <View role="status" style={[cardStyle, layout.row, styles.waiting]}>
        {logo}
        <Text style={[Fonts.ltiny, Fonts.textnumber, layout.fill]}>
          {t('Loading {{insurer}} quotes...', { insurer })}
        </Text>
        <Spinner small />
      </View>
    );
  }

  if (quotes === 'failed') return null;

  const handOver = (quote: Quote) => proposal.buy(insurer, motor.Type, quote);
  const buy = (quote: Quote) =>
    nonRenewInsurers.has(insurer) || nonRenewInsurers.has(quote.Insurer ?? '')
      ? setDoubted(quote)
      : handOver(quote);
  const hasIdv = odYearsFromPolicyType(policyTypeOf(motor)) > 0;

  return (
    <>
      {quotes.map((quote) => (
        <View key={quote.Id} role="group" accessibilityLabel={insurer} style={[cardStyle, layout.flush]}>
          <View style={[layout.row, styles.main]}>
            {logo}
            <View style={layout.fill}>
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{insurer}</Text>
              <Text style={[Fonts.tiny, Fonts.textnumber]}>IDV : {hasIdv ? whole(quote.Idv) : 'N/A'}</Text>
            </View>
            <Press
              label={t('Buy for ₹ {{premium}}', { premium: whole(quote.NetPremium) })}
              onPress={() => buy(quote)}
              style={[styles.buy, { backgroundColor: Colors.secondary }]}
            >
              <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>₹ {whole(quote.NetPremium)}</Text>
              <Ionicons name="chevron-forward" size={16} color={Colors.textGray800} />
            </Press>
          </View>
          <View style={[styles.strip, { backgroundColor: Colors.lightblue }]}>
            <MaterialCommunityIcons name="check-decagram" size={16} color={Colors.success} />
            <Text style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>{t('98.93% Claims Settled')}</Text>
            <Press
              label={t('View Addons')}
              expanded={expanded}
              rapid
              onPress={() => setExpanded(!expanded)}
              style={styles.toggle}
            >
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.link]}>{t('View Addons')}</Text>
              <Ionicons name={expanded ? 'chevron-up' : 'chevron-down'} size={14} color={Colors.textLink} />
            </Press>
          </View>
          {expanded && (
            <View style={styles.more}>
              <AddonList quote={quote} motor={motor} />
              <Press label={t('View Plan Details')} onPress={() => setExplained(quote)}>
                <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t('View Plan Details')}</Text>
              </Press>
            </View>
          )}
        </View>
      ))}
      {explained && <BreakUp quote={explained} onClose={() => setExplained(undefined)} />}
      {doubted && (
        <ConfirmationModal
          insurer={insurer}
          onClose={() => setDoubted(undefined)}
          onProceed={() => handOver(doubted)}
        />
      )}
    </>
  );
}

function AddonList({ quote, motor }: { quote: Quote; motor: Motor }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  if (!quote.Addons) return null;
  return coverageOf(quote.Addons as Covers, choicesOf(motor), policyTypeOf(motor)).map(
    ({ slug, covered }) => (
      <View
        key={slug}
        accessible
        role="listitem"
        accessibilityLabel={`${t(slug)}, ${t(covered ? 'covered' : 'not covered')}`}
        style={[layout.row, styles.line]}
      >
        <Ionicons
          name={covered ? 'checkmark-circle' : 'close-circle'}
          size={18}
          color={covered ? Colors.success : Colors.error}
        />
        <Text style={[Fonts.ltiny, Fonts.textblue, layout.fill]}>{t(slug)}</Text>
      </View>
    ),
  );
}

const styles = StyleSheet.create({
  // As high as the card that takes its place.
  waiting: { minHeight: 114, padding: 12, paddingRight: 20 },
  main: { padding: 12 },
  buy: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingLeft: 12,
    paddingRight: 6,
    borderRadius: 12,
  },
  strip: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 12 },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  more: { paddingHorizontal: 12, paddingTop: 8 },
  line: { paddingVertical: 3 },
});
