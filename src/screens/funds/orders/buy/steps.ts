import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';

import type { InvestorRecord } from '../../shared/accounts/documents';
import type { BuyKind, BuyOrder, OrderScheme } from '../../shared/orders/input';
import type { FormData } from '../placing/buyOrder';
import type { useMinimums } from '../queries';

export type Answers = { formData: FormData; userCan: InvestorRecord | null };

export type Given = {
  Scheme: OrderScheme;
  initialTxnType?: BuyKind;
  least: ReturnType<typeof useMinimums>;
  /** Hands an order without a client to the completion form. */
  complete: (entry: BuyOrder) => void;
};

export type Step = StepProps<Answers, Given>;
