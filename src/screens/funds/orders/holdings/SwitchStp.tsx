import type { ScreenProps } from '@/utils/navigation';

import { HoldingOrder } from './HoldingOrder';

export default function SwitchStp({ route }: ScreenProps<'MfSwitchStp'>) {
  return <HoldingOrder kind={route.params?.type === 'Stp' ? 'Stp' : 'Switch'} />;
}
