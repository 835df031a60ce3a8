import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { GetErrValue } from '@/utils/string';

import { Press } from './Press';
import { Spinner } from './Spinner';

type Props = { list: { loadingMore: boolean; rows: readonly unknown[]; error?: unknown; retry: () => void } };

/** The end of a paged list: a further page on its way, or one that failed, with the way to ask again. */
export function ListFoot({ list: { loadingMore, rows, error, retry } }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  if (loadingMore) {
    return <Spinner small style={styles.foot} />;
  }
  if (!error || !rows.length) return null;
  return (
    <View role="alert" style={styles.foot}>
      <Text style={[Fonts.tiny, Fonts.center, Fonts.textblue]}>{GetErrValue(error, t)}</Text>
      <Press label={t('Try again')} onPress={retry} style={styles.retry}>
        <Text style={[Fonts.ltiny, Fonts.fw600, { color: Colors.textLink }]}>{t('Try again')}</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { alignItems: 'center', padding: 16 },
  retry: { alignItems: 'center', paddingHorizontal: 16 },
});
