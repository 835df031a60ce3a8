import type { ImageStyle, StyleProp } from 'react-native';

import { Image } from '@/components/ui/Image';
import { serverConfig } from '@/settings';

/** A picture that whoever keeps the goal reasons has sent in. */
export const GoalPicture = ({ name, style }: { name: string; style: StyleProp<ImageStyle> }) => (
  <Image
    source={`${serverConfig.imgBaseUrl}dashboard/goals/${encodeURIComponent(name)}`}
    style={style}
    contentFit="contain"
    accessible={false}
  />
);
