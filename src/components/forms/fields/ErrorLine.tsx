import Ionicons from '@expo/vector-icons/Ionicons';
import { use } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useSpoken } from '@/hooks/useSpoken';
import { useTheme } from '@/theme';

import { MessageContext } from '../formState/usePause';

/** The message under a field. Its line is kept free, so that a short one does not move what lies below. */
export function ErrorLine({ message, id }: { message?: string; id?: string }) {
  const { Colors, Fonts } = useTheme();
  useSpoken(message);
  return (
    <View ref={use(MessageContext)} style={styles.line} aria-live="polite">
      {message ? (
        <>
          <Ionicons name="alert-circle" size={14} color={Colors.error} style={styles.icon} />
          <Text id={id} style={[Fonts.tiny, Fonts.error, styles.text]}>
            {message}
          </Text>
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 26, flexDirection: 'row', alignItems: 'flex-start', paddingTop: 3, gap: 4 },
  icon: { marginTop: 2 },
  text: { flex: 1, lineHeight: 18 },
});
