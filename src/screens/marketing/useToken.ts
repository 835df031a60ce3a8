import { useEffect, useState } from 'react';

import { getItem } from '@/utils/storage';

/** The session's token: nothing until it has been read, empty when there is none. */
export function useToken(): string | undefined {
  const [token, setToken] = useState<string>();
  useEffect(() => void getItem<string>('token').then((stored) => setToken(stored ?? '')), []);
  return token;
}
