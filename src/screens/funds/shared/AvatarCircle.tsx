import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { getAvatarUrl, profilePicture } from '@/components/shell/avatar';
import { useTheme } from '@/theme';
import { initialsOf } from '@/utils/avatar';

type Props = {
  userId?: string | null;
  name?: string | null;
  size?: number;
  /** Another one loads the picture anew. */
  version?: number;
};

/** An investor's picture. Most have no account and so none: they get their initials. */
export function AvatarCircle({ userId, name, size = 46, version }: Props) {
  const { Colors, Fonts } = useTheme();
  const [failed, setFailed] = useState<string>();
  const disc = { width: size, height: size, borderRadius: size / 2, backgroundColor: Colors.skyblue };
  if (userId && failed !== userId) {
    const uri = version ? profilePicture(userId, version) : getAvatarUrl({ Id: userId });
    return <Image source={{ uri }} onError={() => setFailed(userId)} style={disc} accessible={false} />;
  }
  return (
    <View style={[styles.disc, disc]} aria-hidden>
      <Text style={[size > 50 ? Fonts.regular : Fonts.ssmall, Fonts.fw600, { color: Colors.altprimary }]}>
        {initialsOf(name ?? '')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' } });
