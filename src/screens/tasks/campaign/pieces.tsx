import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Skeleton, type SkeletonProps } from '@/components/ui/Skeleton';
import { useTheme } from '@/theme';

import { layout } from '../layout';

const TRACK = '#e2e4ee';

type RingProps = { percent: number; size: number; width: number; children: ReactNode };

/** Fills side by side: half at 25 %, whole at 75 %. */
export function ProgressRing({ percent, size, width, children }: RingProps) {
  const { Colors } = useTheme();
  const from = (least: number) => (percent >= least ? Colors.primary : TRACK);
  const sides = {
    borderTopColor: from(25),
    borderLeftColor: from(25),
    borderRightColor: from(50),
    borderBottomColor: from(75),
  };
  return (
    <View
      style={[
        layout.centre,
        { width: size, height: size, borderRadius: size / 2, borderWidth: width },
        sides,
      ]}
    >
      {children}
    </View>
  );
}

/** Where something will stand; a disc when it has no height of its own. */
export function Placeholder({ w, h, bR = 4 }: Pick<SkeletonProps, 'w' | 'h' | 'bR'>) {
  return (
    <Skeleton w={w} h={h ?? w} bR={h ? bR : 100} mX={0} mY={0} color="#e8ebf3" speed={1100} faintest={0.35} />
  );
}
