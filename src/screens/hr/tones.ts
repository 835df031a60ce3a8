import { palette } from '@/theme/palette';

/** Text on a ground, with a border or a dot where it has one. */
export type Tone = { ground?: string; ink: string; ring?: string; dot?: string };

export const accents = {
  blue: palette.blue500,
  green: palette.emerald500,
  amber: palette.amber500,
  red: palette.red500,
  purple: palette.violet700,
  resting: '#fca5a5',
};

export const blueGradient = [palette.blue700, accents.blue] as const;

export const tones = {
  present: { ground: '#dcfce7', ink: palette.gain },
  absent: { ground: palette.red100, ink: palette.red800 },
  leave: { ground: '#fef9c3', ink: '#854d0e' },
  permission: { ground: '#fff3cd', ink: '#856404' },
  pending: { ground: palette.amber100, ink: palette.amber800, ring: '#fbbf24' },
  home: { ground: '#e0f2fe', ink: palette.sky700 },
  memberAtHome: { ground: palette.violet100, ink: accents.purple },
  holiday: { ground: '#fce7f3', ink: palette.pink700 },
  weekend: { ground: '#f3f4f6', ink: '#9ca3af' },
  neutral: { ground: '#f3f4f6', ink: palette.grey500 },
  note: { ground: '#eff6ff', ink: palette.blue700 },
  open: { ink: '#374151' },
} satisfies Record<string, Tone>;

const DAY_WORDS = new Map([
  [tones.present.ground, 'Present'],
  [tones.absent.ground, 'Absent'],
  [tones.leave.ground, 'Leave'],
  [tones.permission.ground, 'Permission'],
  [tones.pending.ground, 'Pending'],
  [tones.home.ground, 'WFH'],
  [tones.memberAtHome.ground, 'WFH'],
  [tones.holiday.ground, 'Holiday'],
  [tones.weekend.ground, 'Weekend'],
]);
/** What a calendar says of a day by its colour alone. */
export const dayWord = ({ ground = '' }: Tone) => DAY_WORDS.get(ground);

const cancelled = { ...tones.neutral, ring: palette.grey300 };
const STATUS_COLORS: Record<string, Tone> = {
  Pending: { ...tones.leave, ring: '#fbbf24' },
  Approved: { ...tones.present, ring: '#86efac' },
  Rejected: { ground: palette.red100, ink: palette.red700, ring: '#fca5a5' },
  Cancelled: cancelled,
};
export const statusTone = (status: string | null) => STATUS_COLORS[status ?? ''] ?? cancelled;

const LEAVE_TYPE_LABELS: Record<string, string> = {
  CL: 'Casual Leave',
  PL: 'Privilege Leave',
  SL: 'Sick Leave',
  LOP: 'Loss of Pay',
  Permission: 'Permission',
};
export const leaveLabel = (type: string | null) => LEAVE_TYPE_LABELS[type ?? ''] ?? type ?? '';
