import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { Imageurl } from './Imageurl';

type Props = {
  /** Both texts are drawn as they are. */
  message: string;
  des?: string;
  /** In place of the usual picture, for one part of a screen and above an open keyboard, where that leaves no room. */
  icon?: IconName | ReactElement;
  /** What can be done about it. */
  children?: ReactNode;
};

/** What an empty list shows. */
export function EmptyState({ message, des, icon, children }: Props) {
  const { Colors, Fonts, Gutters, Layout } = useTheme();
  return (
    <View style={[Layout.colVCenter, Gutters.smallPadding]}>
      {icon ? (
        <View style={[styles.tile, { backgroundColor: Colors.skyblue }]}>
          {typeof icon === 'string' ? (
            <Ionicons name={icon} size={36} color={Colors.altprimary} aria-hidden />
          ) : (
            icon
          )}
        </View>
      ) : (
        <Imageurl path="noresult" name="empty.png" style={styles.picture} />
      )}
      <Text style={[Fonts.ssmall, Fonts.textblue, Fonts.center, Fonts.bold]}>{message}</Text>
      {des ? (
        <Text style={[Fonts.textnumber, Fonts.tiny, Fonts.center, Gutters.defMargin, styles.des]}>{des}</Text>
      ) : (
        children && <View style={styles.gap} />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: 150, height: 150 },
  tile: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 10,
    borderRadius: 24,
  },
  des: { lineHeight: 20 },
  gap: { height: 14 },
});
