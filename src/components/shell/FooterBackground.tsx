import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

const shadows = [4, 3, 2, 1];

/** The white bar with the notch that holds the round button. */
export function FooterBackground({ width, height = 70 }: { width: number; height?: number }) {
  const bottom = height + 10;
  const [a, b] = [width / 2 - 34, width / 2 + 34];
  const outline = [
    `M0 ${bottom}V22Q0 10 12 10H${a - 10}`,
    `A10 10 0 0 1 ${a} 20A34 34 0 0 0 ${b} 20A10 10 0 0 1 ${b + 10} 10`,
    `H${width - 12}Q${width} 10 ${width} 22V${bottom}Z`,
  ].join('');
  return (
    <View style={[styles.bar, { width, height: bottom }]}>
      <Svg width={width} height={bottom} style={styles.drawing}>
        {shadows.map((rise) => (
          <Path key={rise} d={outline} y={-rise} fill="#1a37f6" opacity={0.012} />
        ))}
        <Path d={outline} fill="#fff" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', bottom: 0, pointerEvents: 'none' },
  drawing: { overflow: 'visible' },
});
