import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';

import { getAvatarUrl } from '@/components/shell/avatar';
import { Avatar } from '@/components/ui/Avatar';
import { initialsOf, staffColor } from '@/utils/avatar';
import type { Me } from '@/utils/me';

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

export function StaffAvatar({
  name,
  size = 42,
  ground,
}: {
  name?: string | null;
  size?: number;
  ground?: string;
}) {
  return <Avatar letters={initialsOf(name ?? '')} ground={ground ?? staffColor(name)} size={size} />;
}

/** The user's picture on a deep ground, or the initials once it has failed. */
export function ProfileImage({ user, size = 64 }: { user: Me | null; size?: number }) {
  const [failed, setFailed] = useState(false);
  if (!user || failed) return <StaffAvatar name={user?.FullName || user?.UserName} size={size} />;
  return (
    <Image
      source={{ uri: getAvatarUrl(user) }}
      onError={() => setFailed(true)}
      style={[styles.picture, circle(size)]}
    />
  );
}

const styles = StyleSheet.create({
  picture: { borderWidth: 2, borderColor: 'rgba(255, 255, 255, 0.45)' },
});
