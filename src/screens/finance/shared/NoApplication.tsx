import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

type Props = { loading: boolean; failed: boolean; reload: () => unknown };

/** Stands in place of an application that is on its way, could not be read, or is not there. */
export function NoApplication({ loading, failed, reload }: Props) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader />
      <View style={[Layout.fill, Layout.justifyContentCenter]}>
        {loading ? (
          <ActivityInd />
        ) : failed ? (
          <LoadError block onRetry={reload} />
        ) : (
          <EmptyState message={t('No applications found')} />
        )}
      </View>
    </View>
  );
}
