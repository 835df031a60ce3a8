import { useMemo } from 'react';

import { buildConfig } from '@/settings';

type User = { UserName?: string | null } | null | undefined;
type FeatureFlags = {
  /** Offer credit cards in place of loans. */
  hideLoan: boolean;
};

const plain = (name: string) => name.trim().toLowerCase();

export function getFeatureFlags(user: User): FeatureFlags {
  const name = plain(user?.UserName ?? '');
  return { hideLoan: name !== '' && name === plain(buildConfig.hideLoanUserName) };
}

export const useFeatureFlags = (user: User): FeatureFlags => useMemo(() => getFeatureFlags(user), [user]);
