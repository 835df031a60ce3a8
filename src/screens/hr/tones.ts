/** Text on a ground, with a border or a dot where it has one. */
export type Tone = { ground?: string; ink: string; ring?: string; dot?: string };

export const accents = {
  blue: '#3b82f6',
  green: '#10b981',
  amber: '#f59e0b',
  red: '#ef4444',
  purple: '#6d28d9',
  resting: '#fca5a5',
};

export const blueGradient = ['#1d4ed8', accents.blue] as const;

export const tones = {
  present: { ground: '#dcfce7', ink: '#15803d' },
  absent: { ground: '#fee2e2', ink: '#991b1b' },
  leave: { ground: '#fef9c3', ink: '#854d0e' },
  permission: { ground: '#fff3cd', ink: '#856404' },
  pending: { ground: '#fef3c7', ink: '#92400e', ring: '#fbbf24' },
  home: { ground: '#e0f2fe', ink: '#0369a1' },
  memberAtHome: { ground: '#ede9fe', ink: accents.purple },
  holiday: { ground: '#fce7f3', ink: '#be185d' },
  weekend: { ground: '#f3f4f6', ink: '#9ca3af' },
  neutral: { ground: '#f3f4f6', ink: '#6b7280' },
  note: { ground: '#eff6ff', ink: '#1d4ed8' },
  open: { ink: '#374151' },
} satisfies Record<string, Tone>;

const cancelled = { ...tones.neutral, ring: '#d1d5db' };
export const STATUS_COLORS: Record<string, Tone> = {
  Pending: { ...tones.leave, ring: '#fbbf24' },
  Approved: { ...tones.present, ring: '#86efac' },
  Rejected: { ground: '#fee2e2', ink: '#b91c1c', ring: '#fca5a5' },
  Cancelled: cancelled,
};
export const statusTone = (status: string | null) => STATUS_COLORS[status ?? ''] ?? cancelled;

export const LEAVE_TYPE_LABELS: Record<string, string> = {
  CL: 'Casual Leave',
  PL: 'Privilege Leave',
  SL: 'Sick Leave',
  LOP: 'Loss of Pay',
  Permission: 'Permission',
};
export const leaveLabel = (type: string | null) => LEAVE_TYPE_LABELS[type ?? ''] ?? type ?? '';
