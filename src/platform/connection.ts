/** Tells each time that the phone loses its connection or finds another one. The returned function ends that. */
export function onConnection(tell: (isOnline: boolean) => void): () => void {
  const watch = import('expo-network').then(async ({ addNetworkStateListener, getNetworkStateAsync }) => {
    let { type: known } = await getNetworkStateAsync();
    return addNetworkStateListener(({ type, isConnected }) => {
      // Android also reports every change of the signal.
      if (type === known) return;
      known = type;
      tell(isConnected !== false);
    });
  });
  // An older installed build may lack the facility.
  watch.catch(() => {});
  return () => void watch.then((listener) => listener.remove()).catch(() => {});
}
