import { useState } from 'react';

/** Asks again, for a pull or for "Try again". A failure shows in the query's own result. */
export function useRefresh(reload: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = () => {
    setRefreshing(true);
    void reload()
      .catch(() => {})
      .then(() => setRefreshing(false));
  };
  return { refreshing, refresh };
}
