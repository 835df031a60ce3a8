import type { CalculatorProps } from '../frame/Frame';
import { Backtest } from './Backtest';
import { sipPlan, stpPlan, swpPlan } from './plans';

export const SipBacktest = (props: CalculatorProps) => <Backtest plan={sipPlan} {...props} />;
export const SwpBacktest = (props: CalculatorProps) => <Backtest plan={swpPlan} {...props} />;
export const SystamaticTP = (props: CalculatorProps) => <Backtest plan={stpPlan} {...props} />;
