import {
  Image,
  View,
  type ImageProps,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { draw, type PictureSource } from './drawing';

type Props = Omit<ImageProps, 'source' | 'style'> & { source?: PictureSource; style?: StyleProp<ViewStyle> };

/** A picture of the theme, packaged as pixels or as a drawing; a drawing fits into the box, centred. */
export function SvgImage({ source, style, ...rest }: Props) {
  const drawing = draw(source, 'meet');
  if (drawing) {
    return (
      <View {...rest} style={style}>
        {drawing}
      </View>
    );
  }
  return <Image {...rest} source={source as ImageSourcePropType} style={style as ImageProps['style']} />;
}
