import { useCallback, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Slider as Pager } from '@/components/ui/Slider';

import type { Card } from './Carousel';
import { CarouselCard } from './CarouselCard';

const gap = 15;

type Props = { data: Card[]; showDots?: boolean; disableLink?: boolean };

/** A row of the server's cards, each as wide as the window, that moves on by itself. */
export function Slider({ data, showDots, disableLink }: Props) {
  const { width } = useWindowDimensions();
  const [current, setCurrent] = useState(0);
  const height = data[0]?.Height || 107;
  const renderCard = useCallback(
    ({ item }: { item: Card }) => <CarouselCard item={item} cardHeight={height} disableLink={disableLink} />,
    [height, disableLink],
  );

  if (!data.length) return null;
  return (
    <View style={styles.row}>
      <Pager data={data} renderItem={renderCard} width={width + gap} height={height} onSnap={setCurrent} />
      {showDots && data.length > 1 && (
        <View style={styles.dots}>
          {data.map(({ key }, index) => (
            <View key={key} style={[styles.dot, index === current && styles.active]} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The gap behind the card in sight lies outside.
  row: { alignSelf: 'stretch', overflow: 'hidden' },
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, marginTop: 12 },
  dot: { width: 7, height: 7, borderRadius: 5, backgroundColor: '#C4C4C4' },
  active: { width: 10, height: 10, backgroundColor: '#4930D4' },
});
