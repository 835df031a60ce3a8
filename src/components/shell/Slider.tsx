import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View, type ViewToken } from 'react-native';

import type { Card } from './Carousel';
import { CarouselCard } from './CarouselCard';

const gap = 15;
const period = 3000;
const half = { itemVisiblePercentThreshold: 50 };

type Props = { data: Card[]; showDots?: boolean; disableLink?: boolean };

/** A row of cards that moves on by itself. */
export function Slider({ data, showDots, disableLink }: Props) {
  const { width } = useWindowDimensions();
  const step = width + gap;
  const list = useRef<FlatList<Card>>(null);
  const [current, setCurrent] = useState(0);
  const place = useRef(0);
  const height = data[0]?.Height || 107;
  const count = data.length;

  const onViewable = useCallback(({ viewableItems }: { viewableItems: ViewToken<Card>[] }) => {
    const index = viewableItems[0]?.index;
    if (index == null) return;
    place.current = index;
    setCurrent(index);
  }, []);

  useEffect(() => {
    if (!count) return;
    const timer = setInterval(() => {
      list.current?.scrollToOffset({ offset: ((place.current + 1) % count) * step, animated: true });
    }, period);
    return () => clearInterval(timer);
  }, [count, step]);

  if (!count) return null;
  return (
    <View>
      <FlatList
        ref={list}
        data={data}
        horizontal
        style={{ height, flexGrow: 0 }}
        snapToInterval={step}
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        ItemSeparatorComponent={Gap}
        getItemLayout={(_data, index) => ({ length: step, offset: step * index, index })}
        onViewableItemsChanged={onViewable}
        viewabilityConfig={half}
        renderItem={({ item }) => <CarouselCard item={item} cardHeight={height} disableLink={disableLink} />}
      />
      {showDots && count > 1 && (
        <View style={styles.dots}>
          {data.map(({ key }, index) => (
            <View key={key} style={[styles.dot, index === current && styles.active]} />
          ))}
        </View>
      )}
    </View>
  );
}

const Gap = () => <View style={{ width: gap }} />;

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, marginTop: 12 },
  dot: { width: 7, height: 7, borderRadius: 5, backgroundColor: '#C4C4C4' },
  active: { width: 10, height: 10, backgroundColor: '#4930D4' },
});
