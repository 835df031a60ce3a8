import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { useTheme } from '@/theme';

/** What the searches for schemes and for investors are drawn with. */

type FieldProps = {
  text: string;
  chosen: boolean;
  lines?: number;
  onPress: () => void;
  children?: ReactNode;
};

/** The closed field; `children` stand before its text. */
export function SearchFace({ text, chosen, lines = 1, onPress, children }: FieldProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={text} onPress={onPress} style={[styles.field, { backgroundColor: Colors.white }]}>
      {children}
      <Text
        numberOfLines={chosen ? lines : 2}
        style={[
          chosen ? [Fonts.ssmall, Fonts.fw500, Fonts.textblue] : [Fonts.small, styles.hint],
          styles.fill,
        ]}
      >
        {text}
      </Text>
      <Ionicons name="search" size={20} color={Colors.primary} />
    </Press>
  );
}

export function SearchLine({
  hint,
  text,
  onChange,
}: {
  hint: string;
  text: string;
  onChange: (text: string) => void;
}) {
  return (
    <View style={styles.line}>
      <SearchField autoFocus value={text} onChange={onChange} placeholder={hint} />
    </View>
  );
}

export function SearchRow({
  label,
  onPress,
  picture,
  children,
}: {
  label: string;
  onPress: () => void;
  picture: ReactNode;
  children: ReactNode;
}) {
  const { Colors } = useTheme();
  return (
    <Press
      label={label}
      role="option"
      onPress={onPress}
      style={[styles.row, { borderColor: Colors.lightgrey }]}
    >
      {picture}
      <View style={styles.fill}>{children}</View>
    </Press>
  );
}

export function SearchNote({ text }: { text: string }) {
  const { Fonts } = useTheme();
  return <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center, styles.note]}>{text}</Text>;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: grey.border,
    borderRadius: 12,
  },
  hint: { color: grey.hint },
  line: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 6 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 11,
    borderBottomWidth: 1,
  },
  note: { padding: 32 },
});
