import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Face } from '@/components/forms/fields/Face';
import { useEntry } from '@/entries/useEntry';

import { layout } from '../../shared/layout';

type Props = { label: string; value?: Date; minDate: Date; format: string; onChange: (date: Date) => void };

/** The start or the end of a plan; the two stand side by side. */
export function DateField({ label, value, minDate, format, onChange }: Props) {
  const { t } = useTranslation();
  const [open, setOpen] = useState(false);
  const choose = useEntry<Date>({ value, change: onChange });
  return (
    <View style={layout.fill}>
      <Face
        label={t(label)}
        text={value && dayjs(value).format(format)}
        placeholder={format}
        expanded={open}
        error={null}
        onPress={() => setOpen(true)}
      />
      {open && (
        <DatePanel
          value={value && value > minDate ? value : minDate}
          minDate={minDate}
          onDismiss={() => setOpen(false)}
          onSet={(date) => {
            setOpen(false);
            choose(date);
          }}
        />
      )}
    </View>
  );
}
