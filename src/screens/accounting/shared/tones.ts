import { palette } from '@/theme/palette';
import { DefaultVariables } from '@/theme/variables';

/** The colours of states and kinds in the books. */
export const tones = {
  green: palette.grass,
  orange: palette.tangerine,
  red: '#F44336',
  grey: palette.grey,
  blue: '#2196F3',
  cyan: '#00BCD4',
  purple: palette.purple,
  /** The theme's second colour, dark enough to be seen on its own wash. */
  lime: '#8A9A0E',
  coral: '#FF5722',
};

const statusTones = new Map<unknown, string>([
  ...['Approved', 'Active', 'Paid'].map((status) => [status, tones.green] as const),
  ...['Pending', 'Pending Approval', 'Partial'].map((status) => [status, tones.orange] as const),
  ...['Rejected', 'Unpaid'].map((status) => [status, tones.red] as const),
  ...['Draft', 'Inactive'].map((status) => [status, tones.grey] as const),
]);

export const toneOf = (status: unknown) => statusTones.get(status) ?? DefaultVariables.Colors.textGray800;

/** The pale ground under a colour. */
export const wash = (color: string) => `${color}20`;
