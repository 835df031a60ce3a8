import { useQuery } from '@apollo/client/react';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { creditScore as ids } from '@/components/forms/automationIds';
import { Button } from '@/components/ui/Button';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { retrieveCreditScoreMeter } from './bands';
import { latestReportOf, MYCREDITREPORTS } from './documents';
import { getJsonCreditReport, type ParsedCreditReport } from './report';
import { ScoreGauge } from './ScoreGauge';

/** The credit card at the top of the loans home: the user's latest score, or the way to a first report. */
export function CreditDashMod() {
  const me = useMe();
  const { data, loading, refetch } = useQuery(MYCREDITREPORTS, {
    skip: !me?.Id,
    fetchPolicy: 'cache-first',
    variables: me ? { Filters: latestReportOf(me, 'mobile') } : undefined,
  });
  const report = getJsonCreditReport(data)?.HtmlReport;
  if (report) return <ModWithScore cr={report} />;
  // Somebody who has a report is not invited to ask for one while it is on its way.
  if (loading && me?.CrReport) return <Ground height={250} />;
  return <ModWithoutScore refetch={refetch} success="false" />;
}

export default CreditDashMod;

function Ground({ height, children }: { height: number; children?: ReactNode }) {
  const { Colors, Images } = useTheme();
  return (
    <View style={styles.card}>
      <LinearGradient colors={[Colors.primary, Colors.primMod]} style={{ height }} />
      <Image
        source={Images.screens.user.dashboard.creditDashMod.bgwave}
        resizeMode="stretch"
        style={styles.wave}
      />
      <View style={styles.content}>{children}</View>
    </View>
  );
}

export function ModWithScore({ cr }: { cr: ParsedCreditReport }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const score = cr.SCORE?.BureauScore;
  return (
    <Ground height={260}>
      <View style={styles.gauge}>
        <ScoreGauge key={score} radius={45} cscore={score} />
      </View>
      <Text style={[Fonts.center, Fonts.ltiny, Fonts.white, styles.banner]}>
        {retrieveCreditScoreMeter(score, 'overallScore', 'comp', t)}
      </Text>
      <Button
        text="Get_Insights"
        onClick={() => nav.navigate('UserCreditReport')}
        testID={ids.creditGetInsights}
        containerStyle={styles.button}
        style={styles.press}
        textStyle={[Fonts.ltiny, Fonts.textblue]}
      />
    </Ground>
  );
}

type Apply = { refetch?: () => unknown; success?: 'true' | 'false' };

export function ModWithoutScore({ refetch, success }: Apply) {
  const { t } = useTranslation();
  const { Images } = useTheme();
  const nav = useNav();
  return (
    <Ground height={250}>
      <Press
        label={t('Get your free credit report')}
        onPress={() => nav.navigate('ApplyForCreditScore', { refetch, success })}
        testID={ids.creditGetFreeReport}
      >
        <Image source={Images.screens.user.dashboard.bgp} resizeMode="contain" style={styles.invitation} />
      </Press>
    </Ground>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 320, overflow: 'hidden' },
  wave: { width: '100%', height: 80, marginTop: -1 },
  content: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'center' },
  gauge: { marginTop: 32, marginBottom: 16 },
  banner: { paddingHorizontal: 16, lineHeight: 20 },
  button: { minWidth: 145, marginTop: 12, borderRadius: 24 },
  press: { paddingVertical: 10, paddingHorizontal: 16 },
  invitation: { width: '100%', height: 230 },
});
