import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { avatarColor, initialsOf } from '@/utils/avatar';

import { look } from '../look';

const palette = [
  '#6366f1',
  '#f59e0b',
  '#10b981',
  '#ef4444',
  '#8b5cf6',
  '#0ea5e9',
  '#f43f5e',
  '#84cc16',
] as const;

type Props = { userId?: string; name: string; size?: number };

/** Somebody's picture, or their initials where there is none. */
export function UserBubble({ userId, name, size = 28 }: Props) {
  const { Fonts } = useTheme();
  // By user: a row of a list is drawn again for somebody else.
  const [failedFor, setFailedFor] = useState<string>();
  const disc = {
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: avatarColor(name || (userId ?? ''), palette),
  };
  return (
    <View aria-hidden style={[look.centre, styles.ring, disc]}>
      {userId && failedFor !== userId ? (
        <Image
          source={{ uri: `${serverConfig.uploadUrl}profile/${userId}/Img` }}
          onError={() => setFailedFor(userId)}
          style={StyleSheet.absoluteFill}
          alt=""
        />
      ) : (
        <Text style={[Fonts.bold, Fonts.white, { fontSize: Math.round(size * 0.36) }]}>
          {initialsOf(name, 2)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ ring: { overflow: 'hidden', borderWidth: 2, borderColor: 'white' } });
