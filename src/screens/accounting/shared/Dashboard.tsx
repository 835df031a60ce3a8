import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { LinearGradient } from 'expo-linear-gradient';
import { useMemo, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { Card } from '@/components/ui/Card';
import { DateRange } from '@/components/ui/DateRange';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import type { Condition } from '@/graphql/filters';
import { useDay } from '@/hooks/useDay';
import { useNav } from '@/hooks/useNav';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { diagonal } from '@/theme/palette';
import { toDateStr, writeDay } from '@/utils/dates';
import type { PlainRoute } from '@/utils/navigation';

import { companySelect } from './choices';
import { firstOfFiscalYear, wholeRupees } from './figures';
import { Hint } from './Hint';
import { Chevron, IconBadge } from './icons';
import { layout } from './layout';

type Days = { startDate: Date; endDate: Date };

const fiscalYearToDate = (today: Date): Days => ({ startDate: firstOfFiscalYear(today), endDate: today });

/**
 * What a dashboard counts: a range of days, at first the running fiscal year, and one company or all. A range that
 * goes by today is set as a function: it moves on when the dashboard stays open overnight.
 */
export function useScope(dayColumn: string, companyColumn = 'CompanyId') {
  const today = useDay();
  const [rangeOn, setRangeOn] = useState(() => fiscalYearToDate);
  const range = useMemo(() => rangeOn(new Date(today)), [rangeOn, today]);
  const { control, watch } = useForm<{ Company?: { Id: string } }>({ mode: 'onChange' });
  const company = watch('Company');
  const conditions: Condition[] = [
    `date(${dayColumn}),>=,${toDateStr(range.startDate)}`,
    'and',
    `date(${dayColumn}),<=,${toDateStr(range.endDate)}`,
  ];
  if (company) conditions.push('and', `${companyColumn},=,${company.Id}`);
  const setRange = (days: Days | typeof rangeOn) =>
    setRangeOn(() => (typeof days === 'function' ? days : () => days));
  return { conditions, control, range, setRange };
}

type Scope = ReturnType<typeof useScope>;

type Shortcut = [label: string, icon: IconName, color: string, route: PlainRoute];

type Props = {
  title: string;
  scope: Omit<Scope, 'setRange'> & { setRange: (days: Days) => void };
  /** A select of ready-made ranges; days are then picked only for its custom one. */
  period?: { select: ReactNode; isCustom: boolean };
  /** What the figures are worked out from. */
  read: Reading;
  shortcuts?: Shortcut[];
  /** Stays below the page. */
  footer?: ReactNode;
  /** The figures. */
  children: ReactNode;
};

export function Dashboard({
  title,
  scope: { control, range, setRange },
  period,
  read,
  shortcuts,
  footer,
  children,
}: Props) {
  const { t, i18n } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const [choosing, setChoosing] = useState(false);
  const days = [range.startDate, range.endDate].map(writeDay).join(' - ');
  // A row has room for only two Tamil words.
  const share: ViewStyle = {
    width: i18n.language === 'ta' ? '50%' : shortcuts?.length === 4 ? '25%' : '33%',
  };
  const rangeUnder = (caption: string) => (
    <>
      <IconBadge icon="calendar-outline" color={Colors.primary} />
      <View style={layout.fill}>
        <Hint>{t(caption)}</Hint>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{days}</Text>
      </View>
    </>
  );
  const rangePicker = (caption: string, style?: ViewStyle) => (
    <Press label={`${t(caption)}, ${days}`} onPress={() => setChoosing(true)} style={[layout.row, style]}>
      {rangeUnder(caption)}
      <Chevron />
    </Press>
  );
  return (
    <>
      <Page title={title} read={{ ...read, state: 'content' }} foot={footer}>
        <Card style={layout.fields}>
          {period?.select}
          {period?.isCustom && rangePicker('Custom Date Range', styles.custom)}
          <ASelect
            {...companySelect}
            control={control}
            name="Company"
            label="Company"
            placeholder="All Companies"
            optional
          />
          {period ? (
            <View style={layout.row}>{rangeUnder('SHOWING DATA FOR')}</View>
          ) : (
            rangePicker('Date Range')
          )}
        </Card>
        <Loaded block read={read}>
          {children}
        </Loaded>
        {shortcuts && (
          <Card style={styles.shortcuts}>
            {shortcuts.map(([label, icon, color, route]) => (
              <Press
                key={label}
                label={t(label)}
                onPress={() => nav.navigate(route)}
                style={[styles.shortcut, share]}
              >
                <IconBadge icon={icon} color={color} />
                <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{t(label)}</Text>
              </Press>
            ))}
          </Card>
        )}
      </Page>
      <DateRange
        open={choosing}
        setOpen={setChoosing}
        defStartDate={range.startDate}
        defEndDate={range.endDate}
        minDate={dayjs().subtract(730, 'day').toDate()}
        onDateChange={(chosen) => {
          setChoosing(false);
          setRange(chosen);
        }}
      />
    </>
  );
}

type Figure = { title: string; count: number; amount: number };

export function TotalBanner({ title, count, amount }: Figure) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <LinearGradient colors={[Colors.primary, Colors.altprimary]} {...diagonal} style={styles.banner}>
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.white]}>{t(title)}</Text>
      <View style={layout.row}>
        <Text style={[Fonts.medium, Fonts.bold, Fonts.white, layout.fill]}>{count}</Text>
        <Text style={[Fonts.regular, Fonts.fw600, Fonts.white]}>{wholeRupees(amount)}</Text>
      </View>
    </LinearGradient>
  );
}

export function FigureGroup({ title, children }: { title: string; children: ReactNode }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={layout.stack}>
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
        {t(title)}
      </Text>
      {children}
    </View>
  );
}

export function FigureTile({
  title,
  count,
  amount,
  color,
  icon,
  onPress,
}: Omit<Figure, 'count'> & { count?: number; icon?: IconName; color: string; onPress: () => void }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Card
      label={[t(title), count, wholeRupees(amount)].filter((part) => part !== undefined).join(', ')}
      onPress={onPress}
      edge={color}
      style={[layout.row, styles.tile]}
    >
      {icon && <Ionicons name={icon} size={24} color={color} aria-hidden />}
      <View style={layout.fill}>
        <Hint>{t(title)}</Hint>
        {count !== undefined && <Text style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>{count}</Text>}
      </View>
      <Text style={[Fonts.small, Fonts.fw600, { color }]}>{wholeRupees(amount)}</Text>
      <Chevron />
    </Card>
  );
}

const styles = StyleSheet.create({
  banner: { padding: 16, borderRadius: 16 },
  custom: { marginBottom: 16 },
  tile: { paddingVertical: 8 },
  shortcuts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 0,
    rowGap: 12,
    paddingHorizontal: 4,
  },
  shortcut: { alignItems: 'center', justifyContent: 'flex-start', gap: 4 },
});
