import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Backdrop } from '@/components/ui/Backdrop';
import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

import type { DatePanelProps } from './DatePanel';
import { DayCalendar, type ChooserProps } from './DayCalendar';

/** The browser has no chooser that fits the app's fields: a calendar of its own, open as long as it is drawn. */
export function DatePanel({ mode = 'date', onDismiss, ...rest }: DatePanelProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <Modal transparent animationType="fade" onRequestClose={onDismiss}>
      <View style={styles.backdrop}>
        <Backdrop onPress={onDismiss} />
        <View
          role="dialog"
          aria-modal
          accessibilityLabel={t(mode === 'date' ? 'Choose a date' : 'Choose a time')}
          testID="dateTimePicker"
          style={[styles.card, { backgroundColor: Colors.white }]}
        >
          {mode === 'date' ? <DayCalendar {...rest} autoFocus /> : <Clock {...rest} />}
          <Cancel onPress={onDismiss} />
        </View>
      </View>
    </Modal>
  );
}

function Cancel({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Press label={t('Cancel')} onPress={onPress} style={styles.cancel}>
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textnumber]}>{t('Cancel')}</Text>
    </Press>
  );
}

function Clock({ value, onSet }: ChooserProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [time, setTime] = useState(dayjs(value).format('HH:mm'));
  const [hour = '', minute = ''] = time.split(':');
  return (
    <View>
      <input
        type="time"
        aria-label={t('Choose a time')}
        value={time}
        onChange={(event) => setTime(event.target.value)}
        style={{
          font: '500 32px Poppins',
          color: Colors.textGray800,
          border: 0,
          padding: 16,
          alignSelf: 'center',
        }}
      />
      <Press
        label={t('Done')}
        disabled={!time}
        onPress={() => onSet(dayjs(value).hour(Number(hour)).minute(Number(minute)).toDate())}
        style={[styles.done, { backgroundColor: Colors.primary }]}
      >
        <Text style={[Fonts.small, Fonts.fw600, Fonts.white]}>{t('Done')}</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 12,
    backgroundColor: palette.scrim,
  },
  card: {
    width: '100%',
    maxWidth: 352,
    padding: 12,
    borderRadius: 20,
    boxShadow: shadows.over,
  },
  cancel: { alignSelf: 'flex-end', paddingHorizontal: 12 },
  done: { alignItems: 'center', borderRadius: 12 },
});
