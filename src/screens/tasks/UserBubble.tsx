import { StyleSheet } from 'react-native';

import { getAvatarUrl } from '@/components/shell/avatar';
import { Avatar } from '@/components/ui/Avatar';
import { palette } from '@/theme/palette';
import { initialsOf, personColor } from '@/utils/avatar';

type Props = { userId?: string; name: string; size?: number };

/** Somebody's picture, or their initials where there is none. */
export function UserBubble({ userId, name, size = 28 }: Props) {
  const uri = userId && getAvatarUrl({ Id: userId });
  const ground = personColor(name || (userId ?? ''));
  return <Avatar letters={initialsOf(name, 2)} ground={ground} uri={uri} size={size} style={styles.ring} />;
}

const styles = StyleSheet.create({ ring: { borderWidth: 2, borderColor: palette.white } });
