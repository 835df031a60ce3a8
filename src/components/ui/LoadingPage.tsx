import { StyleSheet, View } from 'react-native';

import { palette } from '@/theme/palette';

import { ActivityInd } from './ActivityInd';
import { ScreenHeader } from './ScreenHeader';

/** A screen that can draw nothing yet. It can be left meanwhile: an iPhone has no back button of its own. */
export function LoadingPage({ title }: { title?: string }) {
  return (
    <View style={styles.page}>
      <ScreenHeader headerName={title} home={false} onPale={!title} />
      <View style={styles.fill}>
        <ActivityInd />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  fill: { flex: 1 },
});
