import { lazy, Suspense, useState, type ComponentType } from 'react';

let loaded: ComponentType | undefined;

/** Most users are partners: the customers' home comes only for those who see it. */
export async function loadCustomerHome() {
  const home = await import('./customer/Common');
  loaded = home.default;
  return home;
}
const Arriving = lazy(loadCustomerHome);

export function CustomerHome() {
  const [Home] = useState<ComponentType>(() => loaded ?? Arriving);
  return (
    <Suspense fallback={null}>
      <Home />
    </Suspense>
  );
}
