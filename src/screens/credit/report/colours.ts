import type { Theme } from '@/theme';

/** The colour of a band name, on dark ground. */
export function getTextColor(
  band: string | number | null | undefined,
  { Colors }: Pick<Theme, 'Colors'>,
): string {
  switch (band) {
    case 'Excellent':
    case 'Very Good':
    case 'Good':
      return Colors.secondary;
    case 'Fair':
    case 'Average':
      return '#E0992F';
    case 'Poor':
      return '#EE1F12';
    case 'Very Bad':
      return 'red';
    default:
      return Colors.shadowlightblue;
  }
}
