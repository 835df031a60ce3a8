import dayjs from 'dayjs';
import { useState } from 'react';

import { DateRange } from '@/components/ui/DateRange';
import { HeaderButton } from '@/components/ui/HeaderButton';

import { Sample } from './Sample';

const write = (day: Date) => dayjs(day).format('DD MMM');

export function DatePage() {
  const [range, setRange] = useState(() => ({
    startDate: dayjs().subtract(12, 'day').toDate(),
    endDate: dayjs().toDate(),
  }));
  const [open, setOpen] = useState<'past' | 'future'>();
  return (
    <Sample name="DateRange">
      <HeaderButton
        text={`${write(range.startDate)} - ${write(range.endDate)}`}
        icon="calendar-alt"
        clickEvt={() => setOpen('past')}
      />
      <HeaderButton text="Expiry date" icon="calendar-alt" clickEvt={() => setOpen('future')} />
      <DateRange
        open={open === 'past'}
        setOpen={() => setOpen(undefined)}
        defStartDate={range.startDate}
        defEndDate={range.endDate}
        onDateChange={(chosen) => {
          setRange(chosen);
          setOpen(undefined);
        }}
      />
      <DateRange
        open={open === 'future'}
        setOpen={() => setOpen(undefined)}
        minDate={dayjs().toDate()}
        maxDate={dayjs().add(1, 'year').toDate()}
        onDateChange={() => setOpen(undefined)}
      />
    </Sample>
  );
}
