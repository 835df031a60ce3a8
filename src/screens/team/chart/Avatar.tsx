import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { initialsOf, staffColor } from '@/utils/avatar';

import type { Member } from './documents';

export const nameOf = ({ User, UserName }: Member) => User?.FullName || UserName || '';
export const titleOf = ({ User }: Member) =>
  User?.CustomRoleDispName || User?.UserRole?.DispName || User?.Role || '—';

/** A person's picture, or their initials. */
export function Avatar({ member, size }: { member: Member; size: number }) {
  const { Fonts } = useTheme();
  const [failed, setFailed] = useState('');
  const { UserId } = member;
  const round = { width: size, height: size, borderRadius: size / 2 };
  if (member.User?.ProfImg && UserId && failed !== UserId) {
    const uri = `${serverConfig.uploadUrl}profile/${UserId}/Img`;
    return <Image source={{ uri }} onError={() => setFailed(UserId)} style={round} alt="" />;
  }
  const name = nameOf(member);
  return (
    <View aria-hidden style={[styles.disc, round, { backgroundColor: staffColor(name) }]}>
      <Text allowFontScaling={false} style={[Fonts.bold, Fonts.white, { fontSize: 0.35 * size }]}>
        {initialsOf(name)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' } });
