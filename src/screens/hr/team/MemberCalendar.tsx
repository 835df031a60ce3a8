import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';

import { isApproved, memberTone } from '../days';
import { MonthBar, MonthGrid } from '../MonthGrid';
import { tones } from '../tones';
import { layout, Words } from '../words';
import { useMemberMonth } from './useMemberMonth';

type Props = {
  empId: string | null;
  month: string;
  onMonth: (month: string) => void;
  today: string;
  onDatePress: (dateStr: string) => void;
};

export function MemberCalendar({ empId, month, onMonth, today, onDatePress }: Props) {
  const { t } = useTranslation();
  const { reading, attendances, requests, dayAt } = useMemberMonth(empId, month);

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
