import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Face } from '@/components/forms/fields/Face';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';

type Props = {
  label: string;
  value?: Date | string | null;
  /** Chosen on this screen. The time that was agreed before does not count for this call. */
  isNew: boolean;
  onChange: (time: Date) => void;
};

/** When to call again: first the day is picked, then the time. */
export function CallbackTime({ label, value, isNew, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [picking, setPicking] = useState<{ mode: 'date' | 'time'; from: Date; now: Date }>();
  const written = getMomentDate(value, 'DD/MM/YYYY hh:mm a');

  const begin = () => setPicking({ mode: 'date', from: new Date(), now: new Date() });
  const take = (picked: Date) => {
    if (picking?.mode === 'date') return setPicking({ ...picking, mode: 'time', from: picked });
    setPicking(undefined);
    const time = dayjs(picking?.from).hour(picked.getHours()).minute(picked.getMinutes()).startOf('minute');
    // Android's clock knows no earliest time.
    if (time.isBefore(picking?.now, 'minute'))
      showMessage({ message: t('That time has passed'), type: 'warning' });
    else onChange(time.toDate());
  };

  return (
    <View>
      <Face
        label={t(label)}
        text={written}
        placeholder={t('Set Time')}
        error={written && !isNew ? t('Pick a new time to submit') : undefined}
        icon={<Ionicons name="alarm-outline" size={20} color={Colors.primary} />}
        onPress={begin}
      />
      {picking && (
        <DatePanel
          key={picking.mode}
          mode={picking.mode}
          display="calendar"
          is24Hour={false}
          value={picking.from}
          minDate={picking.now}
          onSet={take}
          onDismiss={() => setPicking(undefined)}
        />
      )}
    </View>
  );
}
