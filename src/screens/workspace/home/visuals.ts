import { palette } from '@/theme/palette';

import type { Look } from '../shared/tiles';

const DA_KEY_VISUAL: Record<string, Look> = {
  ftd: { icon: 'clock', color: palette.amber500, bg: '#fef3e2' },
  sip_lapse: { icon: 'trending-down', color: palette.red500, bg: '#fdeaea' },
  renewals_this_month: { icon: 'refresh-cw', color: palette.violet500, bg: '#f2ecff' },
  renewals_next_month: { icon: 'refresh-cw', color: palette.violet500, bg: '#f2ecff' },
  service_meetings: { icon: 'calendar', color: palette.blue500, bg: '#e8f0ff' },
  lumora_review: { icon: 'activity', color: palette.violet500, bg: '#f2ecff' },
  prospects_to_meet: { icon: 'user-plus', color: palette.emerald500, bg: '#e6f7f0' },
  referral_pending: { icon: 'users', color: palette.amber500, bg: '#fef3e2' },
  referral_meeting: { icon: 'user-check', color: palette.emerald500, bg: '#e6f7f0' },
  health_eligible: { icon: 'heart', color: palette.red500, bg: '#fdeaea' },
  life_eligible: { icon: 'umbrella', color: palette.blue500, bg: '#e8f0ff' },
  shield_eligible: { icon: 'shield', color: palette.violet500, bg: '#f2ecff' },
  lumoras_1: { icon: 'star', color: palette.amber500, bg: '#fef3e2' },
  lumoras_2: { icon: 'star', color: palette.amber500, bg: '#fef3e2' },
  inactive: { icon: 'user-x', color: palette.grey500, bg: '#f0f0f0' },
};

const DA_DEFAULT_VISUAL: Look = { icon: 'target', color: palette.amber500, bg: '#fef3e2' };

export const visualOf = (key: string | null | undefined): Look =>
  DA_KEY_VISUAL[key ?? ''] ?? DA_DEFAULT_VISUAL;
