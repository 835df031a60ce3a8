import { useReactiveVar } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useDrawer } from '@/components/ui/DrawerContext';
import { Press } from '@/components/ui/Press';
import { profileVersionVar } from '@/graphql/me';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import { capitalizeWords, trimChar } from '@/utils/string';

import { profilePicture } from './avatar';
import { RoundPicture } from './RoundPicture';

/** The header's chip: the user's face and a greeting. It opens the side menu. */
export function UserProfile({ props }: { props?: { txtColor?: string } }) {
  const { t } = useTranslation();
  const me = useMe();
  const { openDrawer } = useDrawer();
  const { Colors, Fonts } = useTheme();
  const changed = useReactiveVar(profileVersionVar);
  const [drawn] = useState(Date.now);

  if (!me) return null;
  const name = me.FullName ? capitalizeWords(trimChar(me.FullName, 16)) : me.UserName;
  return (
    <Press
      label={t('Menu of {{name}}', { name })}
      onPress={openDrawer}
      hitSlop={{ top: 20, bottom: 20, left: 50, right: 50 }}
      style={styles.chip}
    >
      <RoundPicture uri={profilePicture(me.Id, Math.max(drawn, changed))} size={30} />
      <Text
        numberOfLines={1}
        style={[Fonts.ssmall, Fonts.fw500, { color: props?.txtColor ?? Colors.primary }]}
      >
        {t('Hi, {{name}}', { name })}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', gap: 8, justifyContent: 'flex-start' },
});
