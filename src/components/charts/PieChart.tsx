import { useRef, useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useTheme } from '@/theme';

import { Marker, spoken } from './labels';
import { angleAt, bandPath, polar, sweepsOf, type Slice } from './rings';

type Props = {
  /** What the chart shows, for a screen reader. */
  name: string;
  data: readonly Slice[];
  size?: number;
  /** A slice's value in its marker; as a percentage when absent. */
  write?: (value: number) => string;
};

const PULL = 8;
/** Degrees that a finger may slip and still have tapped. */
const SLIP = 6;

/** A tap pulls a slice out and names it; a drag turns the pie. */
export function PieChart({ name, data, size = 200, write = (value) => `${value}%` }: Props) {
  const { Colors } = useTheme();
  const [turn, setTurn] = useState(0);
  const [chosen, setChosen] = useState(-1);
  const grip = useRef({ angle: 0, turn: 0, moved: false });
  const centre = size / 2;
  const slices = sweepsOf(data);

  const angleOf = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) =>
    angleAt(locationX - centre, locationY - centre);
  const drag = (event: GestureResponderEvent) => {
    const by = ((angleOf(event) - grip.current.angle + 540) % 360) - 180;
    if (Math.abs(by) > SLIP) grip.current.moved = true;
    if (grip.current.moved) setTurn((grip.current.turn + by + 360) % 360);
  };
  const release = () => {
    if (grip.current.moved) return;
    const angle = (grip.current.angle - turn + 360) % 360;
    const index = slices.findIndex(({ start, end }) => angle >= start && angle <= end);
    setChosen(index === chosen ? -1 : index);
  };
  const named = slices[chosen];
  const [x, y] = named ? polar(turn + (named.start + named.end) / 2, centre / 2) : [0, 0];

  return (
    <View
      onStartShouldSetResponder={() => true}
      onResponderGrant={(event) => {
        grip.current = { angle: angleOf(event), turn, moved: false };
      }}
      onResponderMove={drag}
      onResponderRelease={release}
      style={[styles.pie, { width: size, height: size }]}
      {...spoken(
        name,
        slices.map((slice) => `${slice.name} ${write(slice.value)}`),
      )}
    >
      <View style={styles.drawing}>
        <Svg width={size} height={size}>
          {slices.map(({ start, end, color }, index) => (
            <Path
              key={index}
              d={bandPath({ start: start + turn, end: end + turn }, centre, centre - PULL - 1, 0)}
              transform={`translate(${polar(turn + (start + end) / 2, index === chosen ? PULL : 0)
                .map((by) => by.toFixed(2))
                .join(' ')})`}
              fill={color}
              stroke={Colors.white}
              strokeWidth={slices.length > 1 ? 2 : 0}
              strokeLinejoin="round"
            />
          ))}
        </Svg>
      </View>
      {named ? (
        <Marker
          text={`${named.name}\n${write(named.value)}`}
          x={centre + x}
          top={centre + y - 22}
          room={size}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  pie: { alignSelf: 'center' },
  // The finger's place is told from the view it touches, which must be the chart itself.
  drawing: { pointerEvents: 'none' },
});
