import { EmiCalc } from './shared/EmiCalc';

export default function EmiCalcScreen() {
  return <EmiCalc />;
}
