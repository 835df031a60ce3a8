import { isRoleGreaterOrEqual } from '@/utils/roles';
import { capitalizeWords, trimChar } from '@/utils/string';

type Text = string | null | undefined;

/** Everybody above a partner leads a team. */
export const isVenturist = (role: Text): boolean => role !== 'POS' && isRoleGreaterOrEqual(role, 'POS');

export const roleTitle = (role: Text): string => (isVenturist(role) ? 'Venturist' : 'Lumora Planner');

export const displayName = (name: Text, length: number): string =>
  name ? capitalizeWords(trimChar(name, length)) : 'Advisor';
