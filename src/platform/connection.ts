/** Tells each time that the phone finds or loses its connection. The returned function ends that. */
export function onConnection(tell: (isOnline: boolean) => void): () => void {
  const watch = import('expo-network').then(({ addNetworkStateListener }) =>
    addNetworkStateListener(({ isConnected }) => tell(isConnected !== false)),
  );
  // An older installed build may lack the facility.
  watch.catch(() => {});
  return () => void watch.then((listener) => listener.remove()).catch(() => {});
}
