// Only the gallery shows this.
import { cloneElement, type ReactElement } from 'react';
import { View } from 'react-native';

import type { SkeletonProps } from './Skeleton';

const DELAY_DEFAULT = 3;

/** Stagger step of a copy, counted from 0. */
const formatIndex = (i: number) => i + 1;

type Props = {
  numberOfItems: number;
  direction?: 'row' | 'column';
  stagger?: { delay: number };
  /** The model of every copy. */
  children: ReactElement<SkeletonProps>;
};

/** Copies of one block, pulsing one after the other. */
export const SkeletonGroup = ({
  numberOfItems,
  direction = 'row',
  stagger = { delay: DELAY_DEFAULT },
  children,
}: Props) => (
  <View style={{ flexDirection: direction }}>
    {Array.from({ length: numberOfItems }, (_, i) =>
      cloneElement(children, { key: i, stagger: formatIndex(i) + stagger.delay }),
    )}
  </View>
);
