import { Activity, use, useEffectEvent, useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { Still } from '@/components/ui/Still';
import { StepContext, TypedLasts } from '@/entries/step';
import type { Shelf } from '@/entries/unsent';
import { AboutRecord, ShelfContext } from '@/entries/useKept';

type Props = {
  shown: boolean;
  /** Tells the step from the others, and from itself before the wizard has started over. */
  name: string;
  /** Where its entries lie for the next run of the app. */
  shelf: Shelf;
  /** 1 when the step comes after the one before it, -1 when the user goes back to it, 0 for the first. */
  direction: number;
  duration: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The longest a change of steps may take; it never keeps a tap from its target. */
const longest = 250;

/** Holds one step. A step out of sight keeps its state, but is not drawn and none of its effects run. */
export function StepFrame({ shown, name, shelf, children, ...motion }: Props) {
  const about = `${use(AboutRecord)} ${name}`;
  const isAt = useRef(shown);
  useLayoutEffect(() => {
    isAt.current = shown;
    // A step that is built afresh each time goes away whole.
    return () => {
      isAt.current = false;
    };
  }, [shown]);
  return (
    <Activity mode={shown ? 'visible' : 'hidden'}>
      <View style={shown ? styles.fill : styles.hidden}>
        <Arrival {...motion}>
          <ShelfContext value={shelf}>
            <AboutRecord value={about}>
              <TypedLasts value>
                <StepContext value={isAt}>
                  <Still shown={shown}>{children}</Still>
                </StepContext>
              </TypedLasts>
            </AboutRecord>
          </ShelfContext>
        </Arrival>
      </View>
    </Activity>
  );
}

function Arrival({ direction, duration, style, children }: Omit<Props, 'shown' | 'name' | 'shelf'>) {
  const way = useSharedValue(0);
  const arrive = useEffectEvent(() => {
    if (!direction) return;
    way.set(direction);
    way.set(withTiming(0, { duration: Math.min(duration, longest) }));
  });
  // Runs each time the step comes into sight.
  useLayoutEffect(() => arrive(), []);
  const moved = useAnimatedStyle(() => ({
    opacity: 1 - Math.abs(way.get()) * 0.6,
    transform: [{ translateX: way.get() * 28 }],
  }));
  return <Animated.View style={[styles.fill, style, moved]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, hidden: { display: 'none' } });
