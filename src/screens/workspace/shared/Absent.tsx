import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { INK, NAVY, type IconName } from '@/theme/workspace';

import { IconTile } from './IconTile';
import { SLATE } from './styles';

type AbsentProps = {
  read?: Reading;
  icon?: IconName;
  color?: string;
  title: string;
  text?: string;
  children?: ReactNode;
};

/** Stands where there is nothing to show: a spinner, the failure with "Try again", or the words for an empty answer. */
export function Absent({ read, icon = 'inbox', color = NAVY, title, text, children }: AbsentProps) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.absent}>
      {read?.state === 'loading' ? (
        <ActivityIndicator size="large" color={NAVY} />
      ) : read?.state === 'failed' ? (
        <LoadError block onRetry={read.reload} />
      ) : (
        <>
          <IconTile icon={icon} color={color} size={64} style={styles.picture} />
          <Text style={[Fonts.small, Fonts.fw600, Fonts.center, { color: INK }]}>{title}</Text>
          {!!text && <Text style={[Fonts.ltiny, Fonts.center, { color: SLATE }]}>{text}</Text>}
          {children}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  absent: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 24,
    paddingVertical: 44,
  },
  picture: { marginBottom: 10 },
});
