import { Suspense, use, type ReactNode } from 'react';

import { GroundContext, useGround } from '@/hooks/useGround';

const never = new Promise<never>(() => {});

function Hold({ held, children }: { held: boolean; children: ReactNode }) {
  if (held) use(never);
  return children;
}

/** Stops a screen without focus from drawing, once the one above it has faded in. Its state stays. */
export function Frozen({ children }: { children: ReactNode }) {
  const { ground, rests } = useGround();
  return (
    <GroundContext value={ground}>
      <Suspense fallback={null}>
        <Hold held={rests}>{children}</Hold>
      </Suspense>
    </GroundContext>
  );
}
