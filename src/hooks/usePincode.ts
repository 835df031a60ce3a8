import { useEffect, useState } from 'react';

import { updateRegionInfo, type Region } from '@/graphql/pincode';

type Question = { pincode: string };

/**
 * District and state of the pincode that is being typed, beginning with `first`; nothing until the directory has
 * answered for the text as it stands now.
 */
export function usePincode(first?: string | number | null) {
  // The server keeps a missing pincode as 0.
  const [start] = useState(first ? String(first) : '');
  const [asked, ask] = useState<Question>({ pincode: start });
  const [last, setLast] = useState<{ to: Question; region?: Region }>();
  const answer = last?.to === asked ? last : undefined;
  const looking = !answer && /^\d{6}$/.test(asked.pincode);

  useEffect(() => {
    if (!looking) return;
    let wanted = true;
    const take = (region?: Region) => {
      if (wanted) setLast({ to: asked, region });
    };
    updateRegionInfo(asked.pincode, undefined, take).catch(() => take());
    return () => {
      wanted = false;
    };
  }, [asked, looking]);

  const region = answer?.region;
  return {
    start,
    region,
    looking,
    /** The directory has this pincode. */
    found: Boolean(region && !region.msg),
    /** The directory could not be asked. */
    failed: Boolean(answer && !region),
    /** As a contact stores them. */
    values: {
      Pincode: Number(asked.pincode) || 0,
      District: region?.District ?? '',
      State: region?.State ?? '',
    },
    lookUp: (pincode: string) => ask({ pincode }),
    retry: () => ask({ ...asked }),
  };
}

export type Place = ReturnType<typeof usePincode>;
