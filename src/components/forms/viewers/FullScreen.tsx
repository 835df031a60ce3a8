import Ionicons from '@expo/vector-icons/Ionicons';
import { useContext, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useSpoken } from '@/hooks/useSpoken';
import { useTheme } from '@/theme';

type Props = {
  open: boolean;
  close: () => void;
  title?: string;
  /** Runs from the button in the header, which waits while it runs. Answers what went wrong. */
  download?: () => Promise<string | undefined>;
  /** Ground of the whole viewer. */
  color?: string;
  barColor?: string;
  children: ReactNode;
};

/** A viewer over the whole screen: back, title and, where it is given, download. The phone's back button closes it. */
export function FullScreen({
  open,
  close,
  title = '',
  download,
  color = '#EEEEF1',
  barColor,
  children,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const insets = useContext(SafeAreaInsetsContext);
  const [failure, setFailure] = useState<string>();
  useSpoken(failure && t(failure));

  const save = async () => {
    setFailure(undefined);
    setFailure(await download?.());
  };

  return (
    <Modal
      visible={open}
      viewer
      onRequestClose={close}
      animationType="slide"
      statusBarTranslucent
      navigationBarTranslucent
    >
      <View style={[styles.page, { backgroundColor: color, paddingBottom: insets?.bottom }]}>
        <View style={[styles.bar, { backgroundColor: barColor ?? Colors.primary, paddingTop: insets?.top }]}>
          <Press label={t('Go_back')} onPress={close} style={styles.icon}>
            <Ionicons name="arrow-back-sharp" size={22} color={Colors.white} />
          </Press>
          <Text role="heading" style={[Fonts.small, Fonts.fw500, Fonts.white, styles.title]}>
            {title && t(title)}
          </Text>
          {download ? (
            <Press label={t('Download')} onPress={save} style={styles.icon}>
              {(working) =>
                working ? (
                  <Spinner small color={Colors.white} />
                ) : (
                  <Ionicons name="download-outline" size={22} color={Colors.white} />
                )
              }
            </Press>
          ) : (
            <View style={styles.icon} />
          )}
        </View>
        {failure && (
          <Text
            role="alert"
            aria-live="polite"
            style={[Fonts.ltiny, Fonts.white, Fonts.center, styles.failure]}
          >
            {t(failure)}
          </Text>
        )}
        {open && children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 6 },
  icon: { width: 48, height: 52, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, textAlign: 'center' },
  failure: { padding: 10, backgroundColor: '#C40000' },
});
