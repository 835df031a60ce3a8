import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { ParallaxScroll } from '@/components/ui/ParallaxScroll';
import { WideButton } from '@/components/ui/WideButton';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import type { CreditReportsData } from '../shared/documents';
import { getExpReq, getJsonCreditReport } from '../shared/report';
import { CreditReport } from './CreditReport';
import { CrTabs } from './CrTabs';

type Props = {
  /** The query that looks for the report. */
  read: Reading & { data?: CreditReportsData };
  onGetLatest?: () => void;
};

const headerHeight = 340;

/** A credit report, a customer's own or a lead's: score, factors and answers, or why there is none. */
export function ReportPage({ read, onGetLatest }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { data } = read;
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
    <Page
      title="Credit Report"
      read={read.state === 'content' ? { ...read, state: 'empty' } : read}
      empty={
        <View style={styles.middle}>
          <EmptyState message={t('No report available.')} />
          {onGetLatest && (
            <WideButton
              text="Get your free credit report"
              color={Colors.altprimary}
              onClick={onGetLatest}
              containerStyle={styles.button}
            />
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  button: { marginHorizontal: 24 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
