import type { ReactNode } from 'react';
import {
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import Animated, {
  useAnimatedScrollHandler,
  useSharedValue,
  withSpring,
  type SharedValue,
} from 'react-native-reanimated';

import { useFieldInSight } from '@/hooks/useFieldInSight';
import { useTheme } from '@/theme';

type Params = { bottomSpace?: number };
type ScrollHandler = ReturnType<typeof useAnimatedScrollHandler>;

const SPRING = { mass: 0.2 };

type Shared<State, Nav> = {
  headerHeight: number;
  state?: State;
  setState?: (state: State) => void;
  navigation?: Nav;
};

type ParallaxHeader<State, Nav, P> = P &
  Shared<State, Nav> & {
    /** The smoothed scroll offset, to be read in animated styles only. */
    sv: SharedValue<number>;
    headerWidth?: number;
  };
type ParallaxContent<State, Nav, P> = Shared<State, Nav> & {
  props?: P;
  /** With `scrollContent`: to be attached to the content's own list, of whatever kind. */
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** The same on the interface thread. Only an `Animated.ScrollView` can take it. */
  scrollHandler?: ScrollHandler;
};

type Props<State, Nav, P> = Shared<State, Nav> & {
  header: (props: ParallaxHeader<State, Nav, P>) => ReactNode;
  content: (props: ParallaxContent<State, Nav, P>) => ReactNode;
  headerWidth?: number;
  /** The content scrolls by itself and leaves room for the header. */
  scrollContent?: boolean;
  /** The header stands still and the content slides over it; what is still seen of it can be tapped. */
  headerBelow?: boolean;
  /** Further values for header and content. `bottomSpace` is left empty under the content, 1 standing for 60. */
  params?: P;
  style?: StyleProp<ViewStyle>;
};

/** A header that follows the scrolling of what lies below it. Scrolling never draws the screen again. */
export function ParallaxScroll<State = undefined, Nav = undefined, P extends Params = Params>({
  header,
  content,
  headerHeight,
  headerWidth,
  scrollContent,
  headerBelow,
  state,
  setState,
  navigation,
  params,
  style,
}: Props<State, Nav, P>) {
  const { Layout } = useTheme();
  const sv = useSharedValue(0);
  const { sight } = useFieldInSight();
  const scrollHandler = useAnimatedScrollHandler((event) => {
    sv.set(withSpring(event.contentOffset.y, SPRING));
  });
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    sv.set(withSpring(nativeEvent.contentOffset.y, SPRING));
  const shared = { headerHeight, state, setState, navigation };
  const head = header({ sv, ...(params as P), headerWidth, ...shared });
  const bottom = params?.bottomSpace === 1 ? 60 : params?.bottomSpace;

  if (scrollContent) {
    return (
      <View style={[Layout.fill, style]}>
        {head}
        {content({ ...shared, props: params, onScroll, scrollHandler })}
      </View>
    );
  }
  return (
    <View style={[Layout.fill, style]}>
      {headerBelow ? null : head}
      <Animated.ScrollView
        {...sight}
        onScroll={scrollHandler}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        // A scroll view keeps every touch to itself, so a header below it has to stand inside.
        stickyHeaderIndices={headerBelow ? [0] : undefined}
        style={styles.scroll}
      >
        <View style={{ height: headerHeight }}>{headerBelow ? head : null}</View>
        <View style={[styles.content, { paddingBottom: bottom }]}>
          {content({ ...shared, props: params })}
        </View>
      </Animated.ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  scroll: { backgroundColor: 'transparent', elevation: 1, zIndex: 1 },
  // Sticky headers stand at 10.
  content: { zIndex: 11 },
});
