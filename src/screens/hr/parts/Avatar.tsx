import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { getAvatarUrl } from '@/components/shell/avatar';
import { useTheme } from '@/theme';
import { initialsOf, staffColor } from '@/utils/avatar';
import type { Me } from '@/utils/me';

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

export function Avatar({
  name,
  size = 42,
  ground,
}: {
  name?: string | null;
  size?: number;
  ground?: string;
}) {
  const { Fonts } = useTheme();
  return (
    <View
      aria-hidden
      style={[styles.initials, circle(size), { backgroundColor: ground ?? staffColor(name) }]}
    >
      <Text style={[Fonts.bold, Fonts.white, { fontSize: size * 0.36 }]}>{initialsOf(name ?? '')}</Text>
    </View>
  );
}

/** The user's picture on a deep ground, or the initials once it has failed. */
export function ProfileImage({ user, size = 64 }: { user: Me | null; size?: number }) {
  const [failed, setFailed] = useState(false);
  if (!user || failed) return <Avatar name={user?.FullName || user?.UserName} size={size} />;
  return (
    <Image
      source={{ uri: getAvatarUrl(user) }}
      onError={() => setFailed(true)}
      style={[styles.picture, circle(size)]}
    />
  );
}

const styles = StyleSheet.create({
  initials: { alignItems: 'center', justifyContent: 'center' },
  picture: { borderWidth: 2, borderColor: 'rgba(255, 255, 255, 0.45)' },
});
