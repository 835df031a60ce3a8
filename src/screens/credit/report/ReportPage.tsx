import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { ParallaxScroll } from '@/components/ui/ParallaxScroll';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import type { CreditReportsData } from '../shared/documents';
import { getExpReq, getJsonCreditReport } from '../shared/report';
import { CreditReport } from './CreditReport';
import { CrTabs } from './CrTabs';

type Props = {
  /** The query that looks for the report. */
  asked: { data?: unknown; loading: boolean; error?: unknown; refetch: () => Promise<unknown> };
  onGetLatest?: () => void;
};

const headerHeight = 340;

/** A credit report, a customer's own or a lead's: score, factors and answers, or why there is none. */
export function ReportPage({ asked, onGetLatest }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const data = asked.data as CreditReportsData | undefined;
  const cr = getJsonCreditReport(data)?.HtmlReport;
  const crd = getExpReq(data);

  if (cr?.SCORE?.BureauScore) {
    const params = { cr, crd, headerHeight, onGetLatest, bottomSpace: 20 };
    return (
      <ParallaxScroll
        key={crd?.Id}
        scrollContent
        headerHeight={headerHeight}
        params={params}
        style={styles.page}
        header={(given) => <CreditReport {...given} />}
        content={(given) => <CrTabs {...given} />}
      />
    );
  }

  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Credit Report" />
      <View style={styles.middle}>
        {asked.loading ? (
          <ActivityInd />
        ) : asked.error ? (
          <LoadError block message="Error" onRetry={() => asked.refetch().catch(() => {})} />
        ) : (
          <>
            <EmptyState message={t('No report available.')} />
            {onGetLatest && (
              <WideButton
                text="Get your free credit report"
                color={Colors.altprimary}
                onClick={onGetLatest}
                containerStyle={styles.button}
              />
            )}
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  button: { marginHorizontal: 24 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
