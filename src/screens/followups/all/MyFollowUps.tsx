import { StyleSheet, View } from 'react-native';

import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { fieldsFor } from './fields';
import { FollowUpsScroll } from './FollowUpsScroll';

/** All follow-ups of the user and of everybody below. */
export default function MyFollowUps() {
  const { Colors } = useTheme();
  const userName = useMe()?.UserName ?? '';
  const { filters, ready, panel } = useFilters(() => fieldsFor(userName), {
    persistName: 'myFollowupsFilter',
  });

  return (
    <View style={[styles.page, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="My FollowUps" />
      <FilterComp {...panel} />
      {ready && <FollowUpsScroll conditions={filters.Conditions} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
