import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getAvatarUrl } from '@/components/shell/avatar';
import { Image } from '@/components/ui/Image';
import { initialsOf } from '@/utils/avatar';

import { GradientAvatar, gradientOfId } from '../shared/Gradient';

type Props = { id?: string | null; name?: string | null; size?: number };

/** An advisor's photo, over the initials that stand in for it. */
export function LpAvatar({ id, name, size = 46 }: Props) {
  // A list hands the same avatar to one advisor after another.
  const [failed, setFailed] = useState<string>();
  return (
    <View>
      <GradientAvatar initials={initialsOf(name ?? '')} colors={gradientOfId(id || name)} size={size} />
      {!!id && id !== failed && (
        <Image
          source={getAvatarUrl({ Id: id })}
          recyclingKey={id}
          onError={() => setFailed(id)}
          accessible={false}
          style={[StyleSheet.absoluteFill, { borderRadius: size / 2 }]}
        />
      )}
    </View>
  );
}
