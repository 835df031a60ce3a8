import { foir } from '../catalogue/loans';
import { Calculator } from '../frame/Calculator';
import type { CalculatorProps } from '../frame/Frame';

/** How much more somebody can borrow. It fills the place that it is given. */
export const Foir = (props: CalculatorProps) => <Calculator description={foir} {...props} />;
