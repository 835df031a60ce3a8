import { useEffect, useState } from 'react';

/** The value as it was once it has stayed the same for the given time. */
export function useDebounced<T>(value: T, time = 400): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), time);
    return () => clearTimeout(timer);
  }, [value, time]);
  return settled;
}
