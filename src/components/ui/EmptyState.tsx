import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

import { Imageurl } from './Imageurl';

/** What an empty list shows. Both texts are drawn as they are. */
export function EmptyState({ message, des }: { message: string; des?: string }) {
  const { Fonts, Gutters, Layout } = useTheme();
  return (
    <View style={[Layout.colVCenter, Gutters.smallPadding]}>
      <Imageurl path="noresult" name="empty.png" style={styles.picture} />
      <Text style={[Fonts.ssmall, Fonts.textblue, Fonts.center, Fonts.bold]}>{message}</Text>
      {des ? (
        <Text style={[Fonts.textnumber, Fonts.tiny, Fonts.center, Gutters.defMargin, styles.des]}>{des}</Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: 150, height: 150 },
  des: { lineHeight: 20 },
});
