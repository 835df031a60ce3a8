import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';

import { isApproved, memberTone } from '../days';
import { MonthBar, MonthGrid } from '../MonthGrid';
import type { Month } from '../time';
import { tones } from '../tones';
import { layout, Words } from '../words';
import { useMemberMonth } from './useMemberMonth';

type Props = {
  empId: string | null;
  month: Month;
  onMonth: (month: Month) => void;
  today: string;
  /** Grows whenever the page has changed something or was refreshed. */
  revision: number;
  onDatePress: (dateStr: string) => void;
};

export function MemberCalendar({ empId, month, onMonth, today, revision, onDatePress }: Props) {
  const { t } = useTranslation();
  const { reading, attendances, requests, dayAt } = useMemberMonth(empId, month);
  const [opened] = useState(revision);
  const reload = useEffectEvent(reading.reload);
  useEffect(() => {
    if (revision !== opened) void reload();
  }, [revision, opened]);

  const cellOf = (date: string) => ({
    tone: memberTone(dayAt(date), date, today),
    onPress: date <= today ? () => onDatePress(date) : undefined,
  });

  return (
    <View>
      <MonthBar small month={month} onChange={onMonth} />
      <Loaded block read={reading}>
        <MonthGrid month={month} today={today} cellOf={cellOf} />
        <View style={layout.wrap}>
          <Words kind="label" color={tones.present.ink}>{`● ${t('Present')}: ${attendances.length}`}</Words>
          <Words
            kind="label"
            color={tones.leave.ink}
          >{`● ${t('Leave')}: ${requests.filter((one) => isApproved(one)).length}`}</Words>
          <Words>{t('Tap a date to edit')}</Words>
        </View>
      </Loaded>
    </View>
  );
}
