import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { lazyPart } from '@/components/navigation/lazyScreen';
import { Modal } from '@/components/ui/Modal';
import { useTheme } from '@/theme';

const EMI = lazyPart(async () => ({ default: (await import('./EMI')).EMI }));
const EmiCalc = lazyPart(async () => ({ default: (await import('./EmiCalc')).EmiCalc }));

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
        {loan ? <EmiCalc {...loan} setShowEmi={close} /> : <EMI handleBackPress={close} />}
      </View>
    </Modal>
  );
}
