import type { Nav } from '@/hooks/useNav';

/** A presentation may name a screen of the app that stands for it. */
export function openPresentation(nav: Nav, { Id, MobileLink }: { Id: string; MobileLink: string | null }) {
  const route = MobileLink?.trim();
  if (route) nav.openNamed(route);
  else nav.navigate('PresentationForm', { presentationId: Id });
}
