import { useState } from 'react';

/** A pull-to-refresh that ends when its request has settled, either way. */
export function useRefresh(refetch: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = async () => {
    setRefreshing(true);
    await refetch().catch(() => undefined);
    setRefreshing(false);
  };
  return { refreshing, onRefresh };
}
