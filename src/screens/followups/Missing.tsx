import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

/** Stands in place of a record that the server doesn't have for this user. */
export function Missing({ title, message }: { title: string; message: string }) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName={title} />
      <View style={[Layout.fill, Layout.center]}>
        <EmptyState message={t(message)} des={t('It may have been deleted or given to somebody else.')} />
      </View>
    </View>
  );
}
