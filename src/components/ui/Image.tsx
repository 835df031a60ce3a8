// oxlint-disable-next-line no-restricted-imports -- the one place that takes it
import { Image as Picture, type ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';

import { onConnection } from '@/platform/connection';

/** A picture. One that could not be fetched is asked for again when the phone has found its connection. */
export function Image({ onError, ...props }: ImageProps) {
  const [tries, setTries] = useState(0);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (!hasFailed) return;
    return onConnection((isOnline) => {
      if (!isOnline) return;
      setFailed(false);
      setTries((count) => count + 1);
    });
  }, [hasFailed]);
  return (
    <Picture
      key={tries}
      {...props}
      onError={(event) => {
        setFailed(true);
        onError?.(event);
      }}
    />
  );
}
