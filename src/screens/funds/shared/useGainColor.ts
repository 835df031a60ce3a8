import { useTheme } from '@/theme';
import { amountOf } from '@/utils/amounts';

/**
 * The colour of a figure by its sign; 0 is no loss. The theme's lime and red are each hard to read on one kind of
 * ground, so there is a pair for white and a pair for the deep blue of a hero.
 */
export function useGainColor(ground: 'white' | 'deep' = 'white'): (figure: unknown) => string {
  const { Colors } = useTheme();
  const [gain, loss] = ground === 'white' ? [Colors.gain, Colors.red] : ['#B9F6CA', '#FFCDD2'];
  return (figure) => (amountOf(figure) < 0 ? loss : gain);
}
