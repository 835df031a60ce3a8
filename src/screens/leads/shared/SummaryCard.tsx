import Ionicons from '@expo/vector-icons/Ionicons';
import Octicons from '@expo/vector-icons/Octicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { usePressOnce } from '@/hooks/usePressOnce';
import { useTheme } from '@/theme';
import { term } from '@/translations';

type Props = {
  title: string;
  subtitle?: string;
  /** Shows that a tap leads on. */
  titleArrow?: boolean;
  icon?: ReactNode;
  iconBg?: string;
  /** Each one that is given puts its round button into the head. */
  onCall?: () => void;
  onChat?: () => void;
  onHistory?: () => void;
  onCardPress?: () => void;
  children?: ReactNode;
};

/** A white card with a headed summary. */
export function SummaryCard({
  title,
  subtitle,
  titleArrow,
  icon,
  iconBg = '#EEF1FF',
  onCall,
  onChat,
  onHistory,
  onCardPress,
  children,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const round = (label: string, ground: string, drawn: ReactNode, onPress: () => void) => (
    <Press label={label} onPress={onPress} style={styles.target}>
      <View style={[styles.round, { backgroundColor: ground }]}>{drawn}</View>
    </Press>
  );

  const name = t(term(title));
  const press = usePressOnce(onCardPress);
  return (
    <View style={cardStyle}>
      {/* Behind the content, so that the buttons of the head are no buttons inside a button. */}
      {onCardPress && (
        <Pressable
          role="button"
          accessibilityLabel={name}
          onPress={press.onPress}
          style={({ pressed }) => [StyleSheet.absoluteFill, styles.cover, pressed && styles.pressed]}
        />
      )}
      <View style={[styles.head, onCardPress && styles.through]}>
        <View style={[styles.icon, styles.still, { backgroundColor: iconBg }]}>{icon}</View>
        <View style={[styles.titles, styles.still]}>
          <View style={styles.title}>
            <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.words]}>
              {name}
            </Text>
            {titleArrow && <Ionicons name="chevron-forward" size={16} color={Colors.textGray800} />}
          </View>
          {subtitle ? <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{t(subtitle)}</Text> : null}
        </View>
        {onCall &&
          round(
            t('Call {{name}}', { name }),
            '#1E9E43',
            <Ionicons name="call" size={18} color={Colors.white} />,
            onCall,
          )}
        {onChat &&
          round(
            t('Chat'),
            Colors.primary,
            <Ionicons name="chatbox-ellipses" size={18} color={Colors.white} />,
            onChat,
          )}
        {onHistory &&
          round(t('History'), '#F1EDFB', <Octicons name="history" size={17} color="#7C5CD6" />, onHistory)}
      </View>
      <View style={onCardPress && styles.still}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { borderRadius: cardStyle.borderRadius },
  pressed: { backgroundColor: 'rgba(8, 31, 69, 0.05)' },
  through: { pointerEvents: 'box-none' },
  // A tap on words reaches what lies behind them.
  still: { pointerEvents: 'none' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 38, height: 38, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  titles: { flex: 1, marginLeft: 6, gap: 1 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  words: { flexShrink: 1 },
  target: { alignItems: 'center' },
  round: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
});
