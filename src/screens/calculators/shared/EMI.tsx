import { emi } from '../catalogue/loans';
import { Calculator } from '../frame/Calculator';
import type { CalculatorProps } from '../frame/Frame';

/** The EMI calculator of the hub, with its proposal. It fills the place that it is given. */
export const EMI = (props: CalculatorProps) => <Calculator description={emi} {...props} />;
