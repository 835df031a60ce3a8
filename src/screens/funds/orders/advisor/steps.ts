import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';

import type { BuyKind, OrderScheme } from '../../shared/orders/input';
import type { CanData } from '../client/CanPicker';
import type { FormData } from '../placing/buyOrder';

export type Answers = {
  formData: Partial<FormData> & { TxnType: BuyKind };
  canData: CanData | null;
  Scheme: OrderScheme;
  /** Goes with another client or fund house. */
  prefillFolioNo: string | null;
};

export type Step = StepProps<Answers>;
