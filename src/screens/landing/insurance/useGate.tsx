import { useCallback, useState } from 'react';

import { Verification } from '@/components/shell/Verification';
import { useNav } from '@/hooks/useNav';
import { ME } from '@/utils/me';

import { navigateToInsurance, obstacleTo, type InsuranceType } from './products';

/** Opens a product's wizard, or tells a partner what he still lacks for it. `dialog` must be drawn. */
export function useGate() {
  const nav = useNav();
  const [prompt, setPrompt] = useState<string>();
  const open = useCallback(
    (type: InsuranceType) => {
      const role = ME()?.Role;
      const obstacle = obstacleTo(type, role);
      if (obstacle) setPrompt(obstacle);
      else navigateToInsurance(type, role, nav);
    },
    [nav],
  );
  return {
    open,
    dialog: prompt ? <Verification active={prompt} onClose={() => setPrompt(undefined)} /> : null,
  };
}
