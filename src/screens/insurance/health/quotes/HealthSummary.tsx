import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { LoadError } from '@/components/ui/LoadError';
import { Page } from '@/components/ui/Page';
import { FootButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { InsurerLogo } from '../../shared/InsurerLogo';
import { withFigures } from '../../shared/withFigures';
import { HEALTHQUOTE } from '../documents';
import { BillLine } from './BillLine';
import { feetAndInches, wholeRupees } from './figures';

/** The insurer's final quote to look through, and the way to its payment page. */
export default function HealthSummary({ route: { params } }: ScreenProps<'HealthSummary'>) {
  const { LeadId, Insurer, Product } = params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const read = useRead(HEALTHQUOTE, { Input: { Id: LeadId, Insurer, Product } }, { fetchPolicy: 'no-cache' });
  const quote = withFigures(read.answer);
  if (!quote) return <Page title="Summary" read={read} empty={<LoadError block onRetry={read.reload} />} />;

  const members = quote.Members ?? [];
  const gross = (quote.GrossPremium ?? 0).toFixed(2);
  const url = quote.Error ? undefined : quote.PaymentLink?.PaymentUrl;
  const plain = [Fonts.ltiny, Fonts.textnumber];
  const strong = [Fonts.ssmall, Fonts.fw600, Fonts.textblue];

  return (
    <Page
      title="Summary"
      foot={
        url ? <FootButton text="Proceed to Payment" onClick={() => nav.navigate('WebView', { url })} /> : null
      }
    >
      <View>
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
          {t('Review information before payment')}
        </Text>
        <Text style={plain}>
          {t('Plan for {{names}}', {
            names: members.map(({ Name }) => (Name ? `${Name}, ` : '')).join(''),
          })}
        </Text>
      </View>
      <Card>
        <View style={styles.logo}>
          <InsurerLogo name={Insurer} width={220} height={100} />
        </View>
        <Text style={strong}>{quote.CoverType}</Text>
        <View>
          <Text style={plain}>{t('Cover Amount: {{amount}}', { amount: quote.SumInsured ?? 0 })}</Text>
          <Text style={plain}>{t('Policy Term: {{term}} Year', { term: quote.Duration ?? 0 })}</Text>
          <Text style={plain}>{t('Premium: ₹{{amount}}', { amount: wholeRupees(quote.GrossPremium) })}</Text>
        </View>
      </Card>
      <Card title={t('Proposer Details')}>
        <Text style={plain}>{t('We have shared these details on your email')}</Text>
        <View style={styles.facts}>
          <Fact label="Name" value={quote.ProposerName} />
          <Fact label="Date of birth" value={getMomentDate(quote.Dob)} />
          <Fact label="Address" value={quote.Address} />
        </View>
      </Card>
      <Card title={t('Insured Members')}>
        {members.map(({ Name, Relation, Dob, Height, Gender, Weight }, index) => (
          // oxlint-disable-next-line react/no-array-index-key -- a quote's members have no identifiers
          <View key={index} style={[styles.member, { borderColor: Colors.skyblue }]}>
            <Text style={strong}>{`${Name ?? ''} (${t(Relation ?? '')})`}</Text>
            <View style={styles.facts}>
              <Fact label="Date of birth" value={getMomentDate(Dob)} />
              <Fact label="Height" value={t('{{feet}} feet {{inches}} inch', feetAndInches(Height))} />
              <Fact label="Gender" value={t(Gender === 'F' ? 'Female' : 'Male')} />
              <Fact label="Weight" value={t('{{weight}} kg', { weight: Weight ?? 0 })} />
            </View>
          </View>
        ))}
      </Card>
      <Card>
        <BillLine label={t('Base Premium')} value={gross} />
        <BillLine label={t('You Pay')} value={`₹${gross}`} total />
      </Card>
    </Page>
  );
}

function Fact({ label, value }: { label: string; value?: string | null }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.fact}>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(label)}</Text>
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>{value || '-'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { alignItems: 'center' },
  member: { gap: 6, paddingTop: 10, borderTopWidth: 1 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  fact: { flexBasis: '45%', flexGrow: 1 },
});
