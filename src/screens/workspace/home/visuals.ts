import type { Look } from '../kit/constants';

const DA_KEY_VISUAL: Record<string, Look> = {
  ftd: { icon: 'clock', color: '#f59e0b', bg: '#fef3e2' },
  sip_lapse: { icon: 'trending-down', color: '#ef4444', bg: '#fdeaea' },
  renewals_this_month: { icon: 'refresh-cw', color: '#8b5cf6', bg: '#f2ecff' },
  renewals_next_month: { icon: 'refresh-cw', color: '#8b5cf6', bg: '#f2ecff' },
  service_meetings: { icon: 'calendar', color: '#3b82f6', bg: '#e8f0ff' },
  lumora_review: { icon: 'activity', color: '#8b5cf6', bg: '#f2ecff' },
  prospects_to_meet: { icon: 'user-plus', color: '#10b981', bg: '#e6f7f0' },
  referral_pending: { icon: 'users', color: '#f59e0b', bg: '#fef3e2' },
  referral_meeting: { icon: 'user-check', color: '#10b981', bg: '#e6f7f0' },
  health_eligible: { icon: 'heart', color: '#ef4444', bg: '#fdeaea' },
  life_eligible: { icon: 'umbrella', color: '#3b82f6', bg: '#e8f0ff' },
  shield_eligible: { icon: 'shield', color: '#8b5cf6', bg: '#f2ecff' },
  lumoras_1: { icon: 'star', color: '#f59e0b', bg: '#fef3e2' },
  lumoras_2: { icon: 'star', color: '#f59e0b', bg: '#fef3e2' },
  inactive: { icon: 'user-x', color: '#6b7280', bg: '#f0f0f0' },
};

const DA_DEFAULT_VISUAL: Look = { icon: 'target', color: '#f59e0b', bg: '#fef3e2' };

export const visualOf = (key: string | null | undefined): Look =>
  DA_KEY_VISUAL[key ?? ''] ?? DA_DEFAULT_VISUAL;
