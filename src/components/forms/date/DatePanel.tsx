import DateTimePicker from '@react-native-community/datetimepicker';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, Text, View } from 'react-native';

import { Backdrop } from '@/components/ui/Backdrop';
import { within } from '@/components/ui/calendar';
import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

export type DatePanelProps = {
  /** Where the panel starts. */
  value: Date;
  mode?: 'date' | 'time';
  /** How a phone offers the days: on wheels, or as the page of a month. */
  display?: 'spinner' | 'calendar';
  /** False gives a phone's wheels "AM" and "PM". A browser keeps its user's clock. */
  is24Hour?: boolean;
  minDate?: Date;
  maxDate?: Date;
  onSet: (date: Date) => void;
  onDismiss: () => void;
};

/** Without a first day, Android's chooser goes back no further than 1970 as soon as it has a last one. */
const earliest = new Date(1900, 0, 1);

/** The phone's own date or time chooser, open as long as it is drawn. One that follows another needs a `key`. */
export function DatePanel({
  value,
  mode = 'date',
  display = 'spinner',
  is24Hour = true,
  minDate = earliest,
  maxDate,
  onSet,
  onDismiss,
}: DatePanelProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  // Choosers show the limit for a value outside of it, but tell nobody that they do.
  const [turned, setTurned] = useState(() => within(value, minDate, maxDate));
  const latest = useRef({ onSet, onDismiss });
  useEffect(() => {
    latest.current = { onSet, onDismiss };
  });
  // Android's chooser starts again from its first value whenever it gets another function.
  const [lasting] = useState(() => ({
    onValueChange: (_event: unknown, date: Date) => latest.current.onSet(date),
    onDismiss: () => latest.current.onDismiss(),
  }));

  const isCalendar = mode === 'date' && display === 'calendar';
  const picker = {
    value: turned,
    mode,
    minimumDate: minDate,
    maximumDate: maxDate,
    timeZoneName: 'Asia/Kolkata',
    testID: 'dateTimePicker',
  } as const;

  if (Platform.OS === 'android') {
    return (
      <DateTimePicker
        {...picker}
        display={isCalendar ? 'calendar' : 'spinner'}
        is24Hour={is24Hour}
        {...lasting}
      />
    );
  }
  // These wheels report every turn: the choice counts once it is confirmed.
  return (
    <Modal transparent animationType="slide" onRequestClose={onDismiss}>
      <Backdrop style={styles.backdrop} onPress={onDismiss} />
      <View style={[styles.sheet, { backgroundColor: Colors.white }]}>
        <View style={styles.actions}>
          <Press label={t('Cancel')} onPress={onDismiss}>
            <Text style={[Fonts.small, Fonts.fw500, Fonts.textshadow]}>{t('Cancel')}</Text>
          </Press>
          <Press label={t('Done')} onPress={() => onSet(turned)}>
            <Text style={[Fonts.small, Fonts.fw600, Fonts.link]}>{t('Done')}</Text>
          </Press>
        </View>
        <DateTimePicker
          {...picker}
          display={isCalendar ? 'inline' : 'spinner'}
          // An iPhone takes its clock from the region.
          locale={mode === 'time' ? (is24Hour ? 'en-GB' : 'en-US') : undefined}
          themeVariant="light"
          onValueChange={(_event, date) => setTurned(date)}
        />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: palette.scrim },
  sheet: { paddingHorizontal: 20, paddingBottom: 32, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  actions: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 8 },
});
