/** Runs a task once the screen is at rest; the answer takes it back. */
export function whenIdle(task: () => void, longestWait = 2000): () => void {
  // Safari and older phones have no such callback.
  if (typeof requestIdleCallback !== 'function') {
    const timer = setTimeout(task, 300);
    return () => clearTimeout(timer);
  }
  const handle = requestIdleCallback(task, { timeout: longestWait });
  return () => cancelIdleCallback(handle);
}
