import type { DocumentNode } from 'graphql';
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { DateRange } from '@/components/ui/DateRange';
import { ParallaxScroll } from '@/components/ui/ParallaxScroll';
import type { Filters } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { CollapsingHeader } from './CollapsingHeader';
import { CountCard } from './CountCard';
import { selectionOf, useCallRange, writeRange, type CallRange } from './dateBounds';
import { StatusCounts, useStatusCounts } from './StatusCounts';
import type { StatusTable } from './statuses';

const HEADER_HEIGHT = 200;

type Props = {
  title: string;
  springy?: boolean;
  /** With `filtersOf` it answers a `Status` and a `Count` for each card. */
  query: DocumentNode;
  filtersOf: (range: CallRange) => Filters;
  statuses: StatusTable;
  /** Where the calls of a status are made. */
  opens: 'LeadCall' | 'CampTcCall';
  footer?: ReactNode;
};

/** How many calls of a range of days stand in each status. */
export function CountDashboard({ title, springy, query, filtersOf, statuses, opens, footer }: Props) {
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const [range, setRange] = useCallRange();
  const [picking, setPicking] = useState(false);
  const list = useStatusCounts(query, filtersOf(range));
  const open = (status: string) => nav.navigate(opens, { state: selectionOf(range, status) });

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ParallaxScroll
        scrollContent
        headerHeight={HEADER_HEIGHT}
        header={({ sv }) => (
          <CollapsingHeader
            title={title}
            springy={springy}
            sv={sv}
            headerHeight={HEADER_HEIGHT}
            dates={writeRange(range, 'DD MMM YY')}
            onDates={() => setPicking(true)}
          />
        )}
        content={({ scrollHandler }) => (
          <StatusCounts
            list={list}
            covered={HEADER_HEIGHT}
            onScroll={scrollHandler}
            row={(row) => <CountCard key={row.Status} row={row} statuses={statuses} open={open} />}
          />
        )}
      />
      {footer}
      <DateRange
        open={picking}
        setOpen={setPicking}
        defStartDate={range.selectedStartDate}
        defEndDate={range.selectedEndDate}
        onDateChange={({ startDate, endDate }) => {
          setRange({ selectedStartDate: startDate, selectedEndDate: endDate });
          setPicking(false);
        }}
      />
    </View>
  );
}
