import type { DocumentNode } from 'graphql';
import { useMemo, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { DateRange } from '@/components/ui/DateRange';
import { EmptyState } from '@/components/ui/EmptyState';
import { InfiniteScroll } from '@/components/ui/InfiniteScroll';
import { ParallaxScroll } from '@/components/ui/ParallaxScroll';
import type { Filters } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { CollapsingHeader } from './CollapsingHeader';
import { CountCard } from './CountCard';
import { lastThirtyDays, selectionOf, writeRange, type CallRange } from './dateBounds';
import type { StatusTable } from './statuses';

const HEADER_HEIGHT = 200;
const belowHeader = <View style={{ height: HEADER_HEIGHT + 16 }} />;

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
  const [range, setRange] = useState(lastThirtyDays);
  const [picking, setPicking] = useState(false);
  const cards = useMemo(
    () => ({
      statuses,
      open: (status: string) => nav.navigate(opens, { state: selectionOf(range, status) }),
    }),
    [nav, opens, range, statuses],
  );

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
        content={({ onScroll }) => (
          <InfiniteScroll
            query={query}
            filters={filtersOf(range)}
            keys={['Status']}
            reloadOnFocus
            RenderItem={CountCard}
            props={cards}
            onScroll={onScroll}
            paddingTop={0}
            listHeader={belowHeader}
            empty={<NoCalls />}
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

export function NoCalls() {
  const { t } = useTranslation();
  return <EmptyState message={t('Nobody to call in these days')} />;
}
