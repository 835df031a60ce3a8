import type { ScreenProps } from '@/utils/navigation';

import { HoldingOrder } from './HoldingOrder';

export default function RedeemSwp({ route }: ScreenProps<'MfRedeemSwp'>) {
  return <HoldingOrder kind={route.params?.type === 'Swp' ? 'Swp' : 'Redeem'} />;
}
