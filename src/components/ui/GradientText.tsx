import { useId } from 'react';
import { Dimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Stop, Text } from 'react-native-svg';

import { drawnFace } from '@/platform/font';
import { palette } from '@/theme/palette';

type Points = { x1: number; y1: number; x2: number; y2: number };

const directions = {
  leftToRight: { x1: 0, y1: 0, x2: 1, y2: 0 },
  topToBottom: { x1: 0, y1: 0, x2: 0, y2: 1 },
  rightToLeft: { x1: 1, y1: 0, x2: 0, y2: 0 },
  bottomToTop: { x1: 0, y1: 1, x2: 0, y2: 0 },
  diagonalTLBR: { x1: 0, y1: 0, x2: 1, y2: 1 },
  diagonalBRTL: { x1: 1, y1: 1, x2: 0, y2: 0 },
} satisfies Record<string, Points>;

const windowWidth = Dimensions.get('window').width;

type Props = {
  text?: string;
  fontSize?: number;
  fontFamily?: string;
  gradientColors?: readonly [string, string];
  gradientDirection?: keyof typeof directions;
  /** Start and end in place of a direction, as fractions of the text's box. */
  customGradient?: Points;
  gradientId?: string;
  x?: number;
  y?: number;
  textAnchor?: 'start' | 'middle' | 'end';
  svgWidth?: number;
  svgHeight?: number;
  style?: StyleProp<ViewStyle>;
};

/** One line of text, filled with a gradient of two colours. */
export function GradientText({
  text = '',
  fontSize = 25,
  fontFamily,
  gradientColors: [from, to] = [palette.shadowblue, '#FB40B7'],
  gradientDirection = 'leftToRight',
  customGradient,
  gradientId = 'grad',
  x = windowWidth / 2,
  y = fontSize,
  textAnchor = 'middle',
  svgWidth = windowWidth,
  svgHeight = 40,
  style,
}: Props) {
  // A browser looks for identifiers in the whole page, where other texts have gradients too.
  const id = gradientId + useId();
  if (!text) return null;
  const points = customGradient ?? directions[gradientDirection] ?? directions.leftToRight;
  return (
    <View role="img" accessible accessibilityLabel={text} style={style}>
      <Svg width={svgWidth} height={svgHeight}>
        <Defs>
          <LinearGradient id={id} {...points}>
            <Stop offset="0" stopColor={from} stopOpacity={1} />
            <Stop offset="1" stopColor={to} stopOpacity={1} />
          </LinearGradient>
        </Defs>
        <Text
          x={x}
          y={y}
          fill={`url(#${id})`}
          fontSize={fontSize}
          {...(fontFamily ? { fontFamily } : drawnFace('Poppins-SemiBold'))}
          textAnchor={textAnchor}
        >
          {text}
        </Text>
      </Svg>
    </View>
  );
}
