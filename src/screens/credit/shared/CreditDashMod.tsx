import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { creditScore as ids } from '@/components/forms/automationIds';
import { Button } from '@/components/ui/Button';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { retrieveCreditScoreMeter } from './bands';
import { latestReportOf, MYCREDITREPORTS } from './documents';
import { getJsonCreditReport, type ParsedCreditReport } from './report';
import { ScoreGauge } from './ScoreGauge';

/** The credit card at the top of the loans home: the user's latest score, or the way to a first report. */
export function CreditDashMod() {
  const me = useMe();
  const { data, state, reload } = useRead(
    MYCREDITREPORTS,
    me ? { Filters: latestReportOf(me, 'mobile') } : undefined,
    { skip: !me?.Id },
  );
  const report = getJsonCreditReport(data)?.HtmlReport;
  if (report) return <ModWithScore cr={report} />;
  // Somebody who has a report is not invited to ask for one while it is on its way, or did not arrive.
  if (state === 'loading' && me?.CrReport) return <ModOnItsWay />;
  if (state === 'failed' && me?.CrReport) return <LoadError block onRetry={reload} />;
  return <ModWithoutScore refetch={reload} success="false" />;
}

export default CreditDashMod;

function Ground({ children }: { children?: ReactNode }) {
  const { Colors, Images } = useTheme();
  return (
    <View style={styles.card}>
      <View style={StyleSheet.absoluteFill}>
        <LinearGradient colors={[Colors.primary, Colors.primMod]} style={styles.fill} />
        <Image
          source={Images.screens.user.dashboard.creditDashMod.bgwave}
          resizeMode="stretch"
          style={styles.wave}
        />
      </View>
      {children}
    </View>
  );
}

function ModOnItsWay() {
  const { Colors } = useTheme();
  return (
    <Ground>
      <Spinner color={Colors.white} style={styles.waiting} />
    </Ground>
  );
}

function ModWithScore({ cr }: { cr: ParsedCreditReport }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const score = cr.SCORE?.BureauScore;
  return (
    <Ground>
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

function ModWithoutScore({ refetch, success }: Apply) {
  const { t } = useTranslation();
  const { Images } = useTheme();
  const nav = useNav();
  return (
    <Ground>
      <Press
        label={t('Get your free credit report')}
        onPress={() => nav.navigate('ApplyForCreditScore', { refetch, success })}
        testID={ids.creditGetFreeReport}
        style={styles.invitation}
      >
        <Image source={Images.screens.user.dashboard.bgp} resizeMode="contain" style={styles.picture} />
      </Press>
    </Ground>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 320, paddingBottom: 60, alignItems: 'center', overflow: 'hidden' },
  fill: { flex: 1 },
  wave: { width: '100%', height: 80, marginTop: -1 },
  waiting: { height: 260 },
  gauge: { marginTop: 32, marginBottom: 16 },
  banner: { paddingHorizontal: 16, lineHeight: 20 },
  button: { minWidth: 145, marginTop: 12, borderRadius: 24 },
  press: { paddingVertical: 10, paddingHorizontal: 16 },
  invitation: { alignSelf: 'stretch' },
  picture: { width: '100%', height: 230 },
});
