import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Modal } from '@/components/ui/Modal';
import { useTheme } from '@/theme';

const EMI = lazy(async () => ({ default: (await import('./EMI')).EMI }));

/** The EMI calculator over a home, open as long as it is drawn. Its code is fetched then. */
export function EmiModal({ close }: { close: () => void }) {
  const { Colors, Layout } = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <Modal onRequestClose={close} statusBarTranslucent navigationBarTranslucent>
      <View style={[Layout.fill, { paddingTop: top, backgroundColor: Colors.primary }]}>
        <Suspense fallback={<ActivityInd />}>
          <EMI handleBackPress={close} />
        </Suspense>
      </View>
    </Modal>
  );
}
