import { useTheme } from '@/theme';
import { amountOf } from '@/utils/amounts';

/** The colour of a figure by its sign; 0 is no loss. The theme's lime cannot be read on white, so gains are green. */
export function useGainColor(): (figure: unknown) => string {
  const { Colors } = useTheme();
  return (figure) => (amountOf(figure) < 0 ? Colors.red : Colors.gain);
}
