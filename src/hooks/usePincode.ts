import { useRef, useState } from 'react';

import { updateRegionInfo, type Region } from '@/graphql/pincode';

/** District and state of the pincode that is being typed; nothing until the directory has answered for it. */
export function usePincode() {
  const asked = useRef('');
  const [region, setRegion] = useState<Region>();
  const [take] = useState(() => (found: Region) => {
    // The text may have been shortened while the answer was on its way.
    if (asked.current) setRegion(found);
  });

  const lookUp = (text: string) => {
    const isWhole = /^\d{6}$/.test(text);
    asked.current = isWhole ? text : '';
    setRegion(undefined);
    // A failed request is told by the client; the pincode then has no tick.
    if (isWhole) updateRegionInfo(text, region, take).catch(() => undefined);
  };
  return { region, lookUp };
}
