import { memo } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';

import { getImage } from '@/utils/images';

import { Image } from './Image';

type Props = { path: string; name: string; style?: StyleProp<ImageStyle> };

const small = { width: 40, height: 40 };

/** A picture of the object store. It stays as first drawn: another picture needs another `key`. */
export const Imageurl = memo(
  function Imageurl({ path, name, style = small }: Props) {
    return <Image source={getImage(path, name)} style={style} contentFit="contain" accessible={false} />;
  },
  () => true,
);
