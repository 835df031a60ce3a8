import { buildConfig, serverConfig } from '@/settings';

/** The role ladder. Levels that the server sends are merged over these. */
export const Roles: Record<string, number> = {
  Consumer: 1000,
  User: 800,
  LG: 850,
  POS: 1000,
  Employee: 1000,
  BL: 2000,
  SBL: 3000,
  CBL: 4000,
  BP: 5000,
  SBP: 6000,
  CBP: 7000,
  CP: 8000,
  ECP: 8500,
  TC: 9000,
  STC: 9010,
  TL: 10_000,
  SE: 11_000,
  BC: 12_000,
  BSM: 13_000,
  SM: 14_000,
  BM: 15_000,
  AM: 16_000,
  CM: 17_000,
  RM: 18_000,
  STM: 19_000,
  Designer: 19_500,
  Accountant: 19_500,
  EnhSupport: 20_000,
  'Financial Approver': 20_000,
  'Financial Disburser': 20_000,
  'Leads Manage': 20_000,
  Support: 20_000,
  LifeSupport: 20_000,
  ZM: 20_000,
  MfAdmin: 21_000,
  NM: 20_000,
  BH: 20_000,
  CEO: 23_000,
  EnhAccountant: 24_000,
  EnhHR: 24_000,
  Admin: 25_000,
  SuperAdmin: 25_000,
};

/** What a threshold of 0 or less counts as, so that nobody reaches it. */
const UNREACHABLE = 100_000;

type User = { Id?: string | null; Role?: string | null } | null | undefined;
type Role = string | null | undefined;

const levelOf = (role: Role): number | undefined =>
  role && Object.hasOwn(Roles, role) ? Roles[role] : undefined;
const hasRole = (user: User, roles: readonly string[]) => roles.includes(user?.Role ?? '');

export function mergeRoleLevels(levels: Readonly<Record<string, number>>): void {
  Object.assign(Roles, levels);
}

export function isRoleGreaterOrEqual(role: Role, threshold: Role): boolean {
  const needed = levelOf(threshold);
  if (needed === undefined) return false;
  return (levelOf(role) ?? 0) >= (needed > 0 ? needed : UNREACHABLE);
}

export const isAdmin = (user: User): boolean => hasRole(user, ['Admin', 'SuperAdmin']);
export const isSupport = (user: User): boolean => hasRole(user, ['Support']);
/** The partner grades by name, whatever their levels. */
export const isPosHierarchy = (user: User): boolean =>
  hasRole(user, ['POS', 'BL', 'SBL', 'CBL', 'BP', 'SBP', 'CBP', 'CP', 'ECP']);

const isAllowEditNotOwner = (user: User): boolean => hasRole(user, ['Admin', 'SuperAdmin', 'SE']);
export const isAllowEdit = (user: User, ownerId: string | null | undefined): boolean =>
  (!!user?.Id && user.Id === ownerId) || isAllowEditNotOwner(user);

/** The platform's web site for a role: partners have a host of their own. */
export function getWebUrl(role: Role = 'User'): string {
  if (!isRoleGreaterOrEqual(role, 'POS')) return serverConfig.webUrl;
  return buildConfig.userHostLabels.reduce(
    (address, label, index) =>
      address.replace(`//${label}.`, `//${buildConfig.partnerHostLabels[index] ?? label}.`),
    serverConfig.webUrl,
  );
}

// No screen uses what follows.

/** A deny list decides alone; without one, only the allowed roles pass. */
export const roleFilter = (
  user: User,
  allowed?: readonly string[] | null,
  denied?: readonly string[] | null,
): boolean => (denied?.length ? !hasRole(user, denied) : hasRole(user, allowed ?? []));
