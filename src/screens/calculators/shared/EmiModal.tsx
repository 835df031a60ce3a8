import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Modal } from '@/components/ui/Modal';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';

const EMI = lazy(async () => ({ default: (await import('./EMI')).EMI }));
const EmiCalc = lazy(async () => ({ default: (await import('./EmiCalc')).EmiCalc }));

type Props = {
  close: () => void;
  /** Slides in the calculator of loan work, which starts at this amount. */
  loan?: { amt?: number | null };
};

/** The EMI calculator over a screen, open as long as it is drawn. Its code is fetched then. */
export function EmiModal({ close, loan }: Props) {
  const { Colors, Layout } = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      animationType={loan && 'slide'}
      onRequestClose={close}
      statusBarTranslucent
      navigationBarTranslucent
    >
      <View style={[Layout.fill, { paddingTop: top, backgroundColor: Colors.primary }]}>
        <Suspense fallback={<Spinner />}>
          {loan ? <EmiCalc {...loan} setShowEmi={close} /> : <EMI handleBackPress={close} />}
        </Suspense>
      </View>
    </Modal>
  );
}
