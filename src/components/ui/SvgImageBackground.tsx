import {
  ImageBackground,
  StyleSheet,
  View,
  type ImageBackgroundProps,
  type ImageSourcePropType,
} from 'react-native';

import { draw, type PictureSource } from './drawing';

type Props = Omit<ImageBackgroundProps, 'source'> & { source?: PictureSource };

/** A picture under the children, packaged as pixels or as a drawing; a drawing covers the box. */
export function SvgImageBackground({ source, style, children, ...rest }: Props) {
  const drawing = draw(source, 'slice');
  if (drawing) {
    return (
      <View {...rest} style={[style, styles.box]}>
        <View style={[StyleSheet.absoluteFill, styles.under]}>{drawing}</View>
        {children}
      </View>
    );
  }
  return (
    <ImageBackground {...rest} source={source as ImageSourcePropType} style={style}>
      {children}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  box: { position: 'relative' },
  under: { pointerEvents: 'none' },
});
