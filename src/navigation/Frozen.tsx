import { useIsFocused } from '@react-navigation/native';
import { Suspense, use, useEffect, useState, type ReactNode } from 'react';

const never = new Promise<never>(() => {});

function Hold({ held, children }: { held: boolean; children: ReactNode }) {
  if (held) use(never);
  return children;
}

/** Stops a screen without focus from drawing, once the one above it has faded in. Its state stays. */
export function Frozen({ children }: { children: ReactNode }) {
  const focused = useIsFocused();
  const [covered, setCovered] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setCovered(!focused), focused ? 0 : 200);
    return () => clearTimeout(timer);
  }, [focused]);
  return (
    <Suspense fallback={null}>
      <Hold held={covered && !focused}>{children}</Hold>
    </Suspense>
  );
}
