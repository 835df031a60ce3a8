import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { look } from './look';

/** A screen of the books. `end` takes the place of the header's home button. */
export function Page({ title, end, children }: { title: string; end?: ReactNode; children: ReactNode }) {
  const { Colors } = useTheme();
  return (
    <View style={[look.fill, { backgroundColor: Colors.lightgrey }]}>
      <ScreenHeader headerName={title} component={end} />
      <View style={look.fill}>{children}</View>
    </View>
  );
}

export function HeaderIcon({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <Press label={t(label)} onPress={onPress} style={styles.icon}>
      <Ionicons name={icon} size={26} color={Colors.white} />
    </Press>
  );
}

export function Nothing({ icon, text, children }: { icon: IconName; text: string; children?: ReactNode }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={look.centre}>
      <Ionicons name={icon} size={64} color={Colors.shadowlightblue} aria-hidden />
      <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>{t(text)}</Text>
      {children}
    </View>
  );
}

type AbsentProps = {
  loading: boolean;
  error: unknown;
  retry: () => unknown;
  notFound: string;
  waitingText?: string;
};

/** Stands in for a record that is on its way, could not be read or does not exist. */
export function Absent({ loading, error, retry, notFound, waitingText }: AbsentProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  if (!loading)
    return error ? <LoadError onRetry={retry} /> : <Nothing icon="search-outline" text={notFound} />;
  return (
    <View style={look.centre}>
      <ActivityInd />
      {waitingText ? (
        <Text style={[Fonts.ltiny, Fonts.textnumber, styles.waiting]}>{t(waitingText)}</Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ icon: { alignItems: 'center' }, waiting: { marginTop: 96 } });
