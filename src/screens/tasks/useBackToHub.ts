import { useNav } from '@/hooks/useNav';

/** One screen back. A screen that a link has opened gives way to the hub. */
export function useBackToHub() {
  const nav = useNav();
  return () => (nav.canGoBack() ? nav.goBack() : nav.replace('TaskView'));
}
