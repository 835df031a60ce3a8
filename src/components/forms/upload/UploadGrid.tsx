import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

/** One kind of document, and how many files of it are there. */
type UploadEntry<Name extends string = string> = {
  name: Name;
  label: string;
  count: number;
  /** In place of the usual words. */
  text?: string;
};

type Props<Name extends string> = {
  data?: readonly UploadEntry<Name>[] | null;
  onPressItem: (name: Name) => void;
};

/** A tile for each kind of document of a record. The pressed one is uploaded next. */
export function UploadGrid<Name extends string>({ data, onPressItem }: Props<Name>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.grid}>
      {data?.map(({ name, label, count, text: own }) => {
        const text =
          own ??
          (count > 0
            ? t('{{files}} - {{label}} Uploaded', { files: count, label: t(label) })
            : t('Upload {{label}}', { label: t(label) }));
        return (
          <Press
            key={name}
            label={text}
            onPress={() => onPressItem(name)}
            style={[styles.tile, count !== 0 && styles.done]}
          >
            {count === 0 ? (
              <Ionicons name="cloud-upload-outline" size={30} color={Colors.primary} />
            ) : (
              <Ionicons name="checkmark-circle" size={24} color={green} style={styles.mark} />
            )}
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{text}</Text>
          </Press>
        );
      })}
    </View>
  );
}

const green = '#2E9E5B';

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
  tile: {
    width: '40%',
    marginHorizontal: '5%',
    minHeight: 130,
    paddingVertical: 12,
    paddingHorizontal: 4,
    gap: 8,
    alignItems: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#A9CDEB',
    borderRadius: 12,
    backgroundColor: '#F3F9FE',
  },
  done: { backgroundColor: '#E3F6EA', borderColor: green },
  mark: { position: 'absolute', top: 8, right: 8 },
});
