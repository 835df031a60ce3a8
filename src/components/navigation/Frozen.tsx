import { Suspense, use, type ReactNode } from 'react';

import { useCovered } from '@/hooks/useCovered';

const never = new Promise<never>(() => {});

function Hold({ held, children }: { held: boolean; children: ReactNode }) {
  if (held) use(never);
  return children;
}

/** Stops a screen without focus from drawing, once the one above it has faded in. Its state stays. */
export function Frozen({ children }: { children: ReactNode }) {
  const covered = useCovered();
  return (
    <Suspense fallback={null}>
      <Hold held={covered}>{children}</Hold>
    </Suspense>
  );
}
