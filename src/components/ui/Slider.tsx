import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useEffect, useRef, useState, type ReactElement } from 'react';
import {
  AccessibilityInfo,
  FlatList,
  Platform,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

import { whileInFront } from '@/hooks/useCovered';
import { useTheme } from '@/theme';

import { Image } from './Image';

type Slide = { id?: string | number; image?: string; title?: string };

type Props<Item> = {
  data?: readonly Item[];
  /** What a slide shows; without it its `image` with its `title`. Keep it the same between drawings. */
  renderItem?: (slide: { item: Item; index: number }) => ReactElement | null;
  /** Of one slide. */
  width?: number;
  height?: number;
  autoPlay?: boolean;
  autoPlayInterval?: number;
  /** Told the place of each slide that comes to rest. */
  onSnap?: (index: number) => void;
};

type Scroll = NativeSyntheticEvent<NativeScrollEvent>;

/** Whether a screen reader is on. A browser cannot tell. */
function useIsReadOut() {
  const [isOn, setOn] = useState(false);
  useEffect(() => {
    if (Platform.OS === 'web') return;
    AccessibilityInfo.isScreenReaderEnabled().then(setOn, () => {});
    const watch = AccessibilityInfo.addEventListener('screenReaderChanged', setOn);
    return () => watch.remove();
  }, []);
  return isOn;
}

/** A pager that moves on by itself, unless that would take a slide from under a screen reader. */
export function Slider<Item extends object>({
  data = [],
  renderItem = drawPicture,
  width: given,
  height = 200,
  autoPlay = true,
  autoPlayInterval = 3000,
  onSnap,
}: Props<Item>) {
  const { width: full } = useWindowDimensions();
  const width = given ?? full;
  const navigation = use(NavigationContext);
  const list = useRef<FlatList<Item>>(null);
  const current = useRef(0);
  const touched = useRef(false);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const count = data.length;
  const isStill = useIsReadOut() || !autoPlay || count < 2;

  useEffect(() => {
    if (isStill) return;
    const turn = () => {
      // A finger on the slide has the say.
      if (!list.current || touched.current) return;
      const next = (current.current + 1) % count;
      list.current.scrollToOffset({ offset: next * width, animated: true });
      current.current = next;
      onSnap?.(next);
    };
    return whileInFront(navigation, () => {
      const timer = setInterval(turn, autoPlayInterval);
      return () => clearInterval(timer);
    });
  }, [isStill, autoPlayInterval, count, onSnap, width, navigation]);
  useEffect(() => () => clearTimeout(rest.current), []);

  const settle = useCallback(
    (offset: number) => {
      touched.current = false;
      const index = Math.round(offset / width);
      if (index === current.current) return;
      current.current = index;
      onSnap?.(index);
    },
    [width, onSnap],
  );
  const settleLater = (event: Scroll, delay: number) => {
    const { x } = event.nativeEvent.contentOffset;
    clearTimeout(rest.current);
    rest.current = setTimeout(() => settle(x), delay);
  };

  if (!count) return null;
  return (
    <FlatList
      ref={list}
      data={data}
      renderItem={({ item, index }) => <View style={{ width, height }}>{renderItem({ item, index })}</View>}
      keyExtractor={(item, index) => `slider-item-${(item as Slide).id || index}-${index}`}
      getItemLayout={(_data, index) => ({ length: width, offset: width * index, index })}
      horizontal
      pagingEnabled
      snapToInterval={width}
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      maxToRenderPerBatch={5}
      windowSize={5}
      removeClippedSubviews={false}
      onScrollBeginDrag={() => {
        clearTimeout(rest.current);
        touched.current = true;
      }}
      // A slide that is put back by hand comes to rest without a momentum.
      onScrollEndDrag={(event) => settleLater(event, 600)}
      onMomentumScrollEnd={(event) => settleLater(event, 0)}
      // Browsers do not say when a swipe has come to rest.
      {...(Platform.OS === 'web' && { onScroll: (event: Scroll) => settleLater(event, 120) })}
      style={{ width, height, flexGrow: 0 }}
    />
  );
}

const drawPicture = ({ item }: { item: Slide }) => <Picture slide={item} />;

function Picture({ slide: { image, title } }: { slide: Slide }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.slide}>
      <Image source={image} style={StyleSheet.absoluteFill} contentFit="cover" accessible={false} />
      <Text style={[Fonts.small, Fonts.semibold, Fonts.white]}>{title}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ slide: { flex: 1, justifyContent: 'flex-end', padding: 16 } });
