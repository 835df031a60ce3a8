import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, {
  useAnimatedScrollHandler,
  useSharedValue,
  withSpring,
  type SharedValue,
} from 'react-native-reanimated';

import { useTheme } from '@/theme';

type Params = { bottomSpace?: number };
type ScrollHandler = ReturnType<typeof useAnimatedScrollHandler>;

type Shared<State, Nav> = {
  headerHeight: number;
  state?: State;
  setState?: (state: State) => void;
  navigation?: Nav;
};

export type ParallaxHeader<State, Nav, P> = P &
  Shared<State, Nav> & {
    /** The smoothed scroll offset, to be read in animated styles only. */
    sv: SharedValue<number>;
    headerWidth?: number;
  };
export type ParallaxContent<State, Nav, P> = Shared<State, Nav> & {
  props?: P;
  /** With `scrollContent`: to be attached to the content's own list. */
  onScroll?: ScrollHandler;
};

type Props<State, Nav, P> = Shared<State, Nav> & {
  header: (props: ParallaxHeader<State, Nav, P>) => ReactNode;
  content: (props: ParallaxContent<State, Nav, P>) => ReactNode;
  headerWidth?: number;
  /** The content scrolls by itself and leaves room for the header. */
  scrollContent?: boolean;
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
  state,
  setState,
  navigation,
  params,
  style,
}: Props<State, Nav, P>) {
  const { Layout } = useTheme();
  const sv = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler((event) => {
    sv.set(withSpring(event.contentOffset.y, { mass: 0.2 }));
  });
  const shared = { headerHeight, state, setState, navigation };

  return (
    <View style={[Layout.fill, style]}>
      {header({ sv, ...(params as P), headerWidth, ...shared })}
      {scrollContent ? (
        content({ ...shared, props: params, onScroll })
      ) : (
        <NonScrollContent onScroll={onScroll} top={headerHeight} bottom={params?.bottomSpace}>
          {content({ ...shared, props: params })}
        </NonScrollContent>
      )}
    </View>
  );
}

type ScrollProps = { onScroll: ScrollHandler; top: number; bottom?: number; children: ReactNode };

const NonScrollContent = ({ onScroll, top, bottom, children }: ScrollProps) => (
  <Animated.ScrollView
    onScroll={onScroll}
    scrollEventThrottle={16}
    showsVerticalScrollIndicator={false}
    style={styles.scroll}
  >
    <View style={{ paddingTop: top }}>
      {children}
      {bottom ? <View style={{ height: bottom === 1 ? 60 : bottom }} /> : null}
    </View>
  </Animated.ScrollView>
);

const styles = StyleSheet.create({
  scroll: { backgroundColor: 'transparent', elevation: 1, zIndex: 1 },
});
