import { useCallback, useEffect, useState } from 'react';

import { updateRegionInfo, type Region } from '@/graphql/pincode';
import { plainText } from '@/utils/string';

type Question = { pincode: string };

const isWhole = (pincode: string) => /^\d{6}$/.test(pincode);
type Stored = { Pincode?: unknown; District?: string | null; State?: string | null } | null;

/**
 * District and state of the pincode that is being typed, beginning with `first`; nothing until the directory has
 * answered for the text as it stands now. The pincode of the `stored` place needs no look-up, and a newer one takes its
 * place here just as in the form.
 */
export function usePincode(first?: string | number | null, stored?: Stored) {
  // The server keeps a missing pincode as 0.
  const [start] = useState(first ? String(first) : '');
  const [asked, ask] = useState<Question>({ pincode: start });
  const standing = plainText(stored?.Pincode || '');
  const [taken, setTaken] = useState(standing);
  if (taken !== standing) {
    setTaken(standing);
    if (asked.pincode === taken) ask({ pincode: standing });
  }
  const [last, setLast] = useState<{ to: Question; region?: Region }>();
  const answer = last?.to === asked ? last : undefined;
  const known: Region | undefined =
    stored?.District && asked.pincode === standing
      ? { District: stored.District, State: stored.State ?? '', i: 0, msg: '' }
      : undefined;
  const looking = !known && !answer && isWhole(asked.pincode);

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

  const lookUp = useCallback(
    (pincode: string) =>
      // One piece of a pincode says no more than another: the form is not drawn again for it.
      ask((before) => {
        const isPiece = [before.pincode, pincode].every((text) => text && !isWhole(text));
        return isPiece || before.pincode === pincode ? before : { pincode };
      }),
    [],
  );
  const region = known ?? answer?.region;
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
    lookUp,
    retry: () => ask({ ...asked }),
  };
}

export type Place = ReturnType<typeof usePincode>;
