import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

export type QuickLink = {
  id: string;
  label1: string;
  label2: string;
  icon: string;
  bgColor: string;
  borderColor?: string;
  onPress: () => void;
};

/** Two short ways beside each other. */
export function Links({ category = [] }: { category?: QuickLink[] }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.row}>
      {category.slice(0, 2).map(({ id, label1, label2, icon, bgColor, borderColor, onPress }) => (
        <Press
          key={id}
          label={t(`${label1}\n${label2}`).replace('\n', ' ')}
          onPress={onPress}
          style={[styles.box, { backgroundColor: bgColor, borderColor }]}
        >
          <Imageurl path="dashboard/common" name={icon} style={styles.picture} />
          <Text style={[Fonts.ssmall, Fonts.semibold, Fonts.textblue, styles.text]}>
            {t(`${label1}\n${label2}`)}
          </Text>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-evenly', gap: 12, paddingHorizontal: 16 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 10,
    padding: 12,
    borderRadius: 18,
  },
  picture: { width: 48, height: 48 },
  text: { flexShrink: 1, lineHeight: 20 },
});
