import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Face } from '@/components/forms/fields/Face';
import { useTheme } from '@/theme';
import { birthFromAge, birthFromDay, type Birth } from '@/utils/birth';
import { adultSince } from '@/utils/dates';

import { FieldText } from '../FieldText';

const forms = {
  known: {
    age: '35',
    format: 'DD MMM YYYY',
    noDate: 'Pick exact date (DD-MM-YYYY)',
    provisional: 'Provisional DOB from age {{age}} — tap the date to set an exact date.',
  },
  new: {
    age: 'e.g. 35',
    format: 'YYYY-MM-DD',
    noDate: 'Tap to pick date',
    provisional: 'Provisional DOB from age {{age}} — use the date picker below to set the exact date.',
  },
};

type Props = { contact: keyof typeof forms; birth: Birth; onChange: (birth: Birth) => void };

/** A date of birth, exactly or from an age. The chooser offers a new contact only the dates of an adult. */
export function BirthFields({ contact, birth, onChange }: Props) {
  const { t } = useTranslation();
  const { Fonts, Gutters } = useTheme();
  const [open, setOpen] = useState(false);
  const [today] = useState(() => new Date());
  const form = forms[contact];
  return (
    <View>
      <FieldText
        label="Age"
        inputMode="numeric"
        maxLength={3}
        placeholder={form.age}
        value={birth.age}
        onChangeText={(age) => onChange(birthFromAge(age))}
      />
      {birth.provisional ? (
        <Text style={[Fonts.tiny, Fonts.textnumber, Gutters.tinyBMargin]}>
          {t(form.provisional, { age: birth.age })}
        </Text>
      ) : null}
      <Face
        label={t('Date of birth')}
        text={birth.dob && dayjs(birth.dob).format(form.format)}
        placeholder={t(form.noDate)}
        expanded={open}
        error={null}
        onPress={() => setOpen(true)}
      />
      {open && (
        <DatePanel
          value={birth.dob ?? adultSince(today)}
          maxDate={contact === 'new' ? adultSince(today) : today}
          onDismiss={() => setOpen(false)}
          onSet={(date) => {
            setOpen(false);
            onChange(birthFromDay(date));
          }}
        />
      )}
    </View>
  );
}
