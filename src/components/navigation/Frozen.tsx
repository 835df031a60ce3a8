import { Suspense, use, type ReactNode } from 'react';

import { GroundContext, useGround } from '@/hooks/useGround';

const never = new Promise<never>(() => {});

function Pause({ on, children }: { on: boolean; children: ReactNode }) {
  if (on) use(never);
  return children;
}

/** Stops a screen without focus from drawing, once the one above it has faded in. Its state stays. */
export function Frozen({ children }: { children: ReactNode }) {
  const { ground, rests } = useGround();
  return (
    <GroundContext value={ground}>
      <Suspense fallback={null}>
        <Pause on={rests}>{children}</Pause>
      </Suspense>
    </GroundContext>
  );
}
