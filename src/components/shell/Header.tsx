import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useInbox, useUnreadCounts } from '@/hooks/useInbox';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { UserProfile } from './UserProfile';

type Props = {
  props?: {
    bgColor?: string;
    /** Colour of the greeting. */
    txtColor?: string;
    iconColor?: string;
    /** Drawn in place of the user's face and greeting. */
    icon?: ReactNode;
  };
};

/** The bar of the product homes. While it lives, the unread marks follow the socket and new messages sound. */
export function Header({ props = {} }: Props) {
  const nav = useNav();
  const { Colors } = useTheme();
  const { bgColor = Colors.white, iconColor = Colors.secondary, icon } = props;
  const unread = useUnreadCounts();
  useInbox({ chats: true });
  return (
    <View style={[styles.bar, { backgroundColor: bgColor }]}>
      <View style={styles.left}>{icon ?? <UserProfile props={props} />}</View>
      <View style={styles.right}>
        <Inbox
          name="Chats"
          icon="chatbubbles-outline"
          color={iconColor}
          unread={unread.chats}
          onPress={() => nav.navigate('ChatNotif')}
        />
        <Inbox
          name="Notifications"
          icon="notifications-outline"
          color={iconColor}
          unread={unread.alerts}
          onPress={() => nav.navigate('AlertNotif')}
        />
      </View>
    </View>
  );
}

type InboxProps = {
  name: string;
  icon: 'chatbubbles-outline' | 'notifications-outline';
  color: string;
  unread: number;
  onPress: () => void;
};

function Inbox({ name, icon, color, unread, onPress }: InboxProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <Press
      label={unread > 0 ? `${t(name)}, ${t('{{unread}} unread', { unread })}` : t(name)}
      onPress={onPress}
      style={styles.button}
    >
      <View>
        <Ionicons name={icon} size={20} color={color} />
        {unread > 0 && <View style={[styles.dot, { backgroundColor: Colors.lightred }]} />}
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 60, paddingLeft: 16, paddingRight: 8 },
  left: { flex: 2 },
  right: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end' },
  button: { alignItems: 'center' },
  dot: { position: 'absolute', top: -2, right: -3, width: 9, height: 9, borderRadius: 5 },
});
