import { getKycContent, getKycStatus } from '@/utils/kyc';
import type { Me } from '@/utils/me';

type Picture = 'pendingKyc' | 'completedKyc' | 'posCertificate';

const stageEntries: Record<string, string | undefined> = { Course: 'COURSE', Quiz: 'QUIZ' };

/** What the start screen says of a user: the KYC status, and for a verified partner the next stage. */
export function standingOf(me: Pick<Me, 'Role' | 'Kyc' | 'Profile' | 'PosInsurance'>) {
  const status = getKycStatus(me);
  const isCustomer = me.Role === 'User';
  const stage = me.PosInsurance?.Status ?? '';
  const entry = (status === 'VERIFIED' && !isCustomer && stageEntries[stage]) || status;

  let picture: Picture | undefined = entry === 'NOT_SUBMITTED' ? undefined : 'pendingKyc';
  if (entry === 'VERIFIED' && isCustomer) picture = 'completedKyc';
  else if (entry === 'VERIFIED') picture = stage === 'Active' ? 'posCertificate' : undefined;

  return {
    status,
    isCustomer,
    picture,
    texts: getKycContent(entry, isCustomer ? 'user' : 'others'),
    mayConvert: status === 'SUBMITTED' || status === 'VERIFIED',
  };
}

export type Standing = ReturnType<typeof standingOf>;
