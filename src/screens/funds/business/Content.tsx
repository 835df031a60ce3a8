import { createElement } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { canViews } from '../can/views';

/** One of the fund views, chosen by `activeButton`. */
export default function Content({ route: { params } }: ScreenProps<'MfContent'>) {
  const { t } = useTranslation();
  const { Layout } = useTheme();
  const { activeButton = '' } = params;
  const canView = Object.hasOwn(canViews, activeButton) && canViews[activeButton];
  if (canView) return createElement(canView);
  return (
    <View style={Layout.fill}>
      <ScreenHeader headerName="Mutual Funds" />
      <EmptyState message={t('Select an option from the header.')} />
    </View>
  );
}
