import { useNav } from '@/hooks/useNav';
import { useMe } from '@/utils/me';
import { getWebUrl } from '@/utils/roles';
import { getItem } from '@/utils/storage';

import type { Quote } from '../documents';

/** The way to the pages of the web site on which a policy is bought. The app itself saves nothing for it. */
export function useProposal(Id: string) {
  const nav = useNav();
  const me = useMe();
  const open = async (page: string) => {
    const token = await getItem<string>('token');
    nav.navigate('WebView', { url: `${getWebUrl(me?.Role)}/LMS/${page}`, token, leadId: Id });
  };

  return {
    showMore: () => open(`QProposal/$Id=${Id}`),
    buy(Insurer: string, MotorType: string | null, { PolicyType, NetPremium, CurrentNCB, Idv }: Quote) {
      const values = { Id, Insurer, policyType: PolicyType, MotorType, NetPremium, Ncb: CurrentNCB, Idv };
      // The page reads them from its path as they stand, unescaped.
      const pairs = Object.entries(values).map(([name, value]) => `${name}=${value}`);
      return open(`Proposal/$${pairs.join('&')}#step1`);
    },
  };
}
