import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import dayjs from 'dayjs';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { PagedList } from '@/components/ui/PagedList';
import { Pill } from '@/components/ui/Pill';
import { USERS } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { across } from '@/theme/palette';
import { term } from '@/translations';
import { getMomentDate, toDate } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { LEAD_FORMS, SUBMISSIONS } from '../documents';
import { layout } from '../layout';
import type { FilterType } from '../routes';
import { conditionsOf, firstDayOf, getStatusColors, mine, statuses, type Submission } from './submissions';

function fieldsFor(type: FilterType | undefined): PanelField[] {
  const minDate = dayjs().subtract(600, 'day').toDate();
  const defaultValue = {
    startDate: type ? dayjs(firstDayOf(type)).toDate() : minDate,
    endDate: dayjs().endOf('day').toDate(),
  };
  return [
    { type: 'DateRange', name: 'SubmittedAt', label: 'Select Date', defaultValue, minDate },
    {
      type: 'Select',
      name: 'Status',
      label: 'Status',
      icon: 'create',
      options: statuses.map((value) => ({ label: value, value })),
    },
    {
      type: 'AsyncSelect',
      name: 'Name',
      filName: 'LeadFormId',
      label: 'Product Name',
      query: LEAD_FORMS,
      itemKey: 'Id',
      display: ['Name'],
    },
    {
      type: 'AsyncSelect',
      name: 'Assignee',
      filName: 'SalesPersonId',
      label: 'Assignee',
      query: USERS,
      itemKey: 'Id',
      display: ['FullName'],
    },
  ];
}

const renderItem = ({ item }: { item: Submission }) => <Row submission={item} />;

/** What visitors have sent to the user and to everybody below, newest first. */
export default function LeadFormSubmissions({ route }: ScreenProps<'LeadFormSubmissions'>) {
  const { filterType } = route.params;
  const { t } = useTranslation();
  const { filters, ready, panel } = useFilters(() => fieldsFor(filterType), {
    persistName: 'leadFormFilter',
  });
  const list = usePagedList(SUBMISSIONS, {
    filters: {
      Conditions: conditionsOf(filterType, panel.filterVal.fieldVals, filters.Conditions),
      Hierarchy: mine(),
      Sort: [{ Field: 'SubmittedAt', Order: 'desc' }],
    },
    ready,
    reloadOnFocus: true,
  });
  return (
    <Page
      fixed
      title="Lead Form Submissions"
      top={<FilterComp {...panel} />}
      read={readingOf(list)}
      empty={
        <EmptyState
          message={t('No submissions found')}
          des={t('No lead form submissions available for the selected filter')}
        />
      }
    >
      <PagedList list={list} renderItem={renderItem} contentContainerStyle={styles.list} />
    </Page>
  );
}

const icons = [
  ['Bike Insurance', 'motorbike'],
  ['Loan', 'cash'],
  ['Mutual Funds', 'chart-bar'],
] as const;

const Row = memo(function Row({ submission }: { submission: Submission }) {
  const { Id, LeadForm, Mobile, SubmittedAt, SalesPerson, Status } = submission;
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const color = getStatusColors(Status).text;
  const name = LeadForm?.Name || t('Lead Form');
  const mobile = Mobile || t('No Mobile');
  const status = t(term(Status));
  return (
    <Card
      label={`${name}, ${mobile}, ${status}`}
      onPress={() => nav.navigate('LeadFormSubmissionDetail', { submissionId: Id })}
      style={styles.card}
    >
      <View style={layout.row}>
        <View style={[layout.iconBox, { backgroundColor: `${color}1A` }]}>
          <MaterialCommunityIcons
            name={icons.find(([word]) => name.includes(word))?.[1] ?? 'form-select'}
            size={24}
            color={color}
          />
        </View>
        <View style={Layout.fill}>
          <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {name}
          </Text>
          <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.textnumber]}>
            {mobile}
          </Text>
        </View>
        <Pill
          text={t('View Details')}
          ink={Colors.textGray800}
          ground={Colors.secondary}
          style={styles.view}
        />
      </View>
      <LinearGradient colors={[Colors.white, `${color}20`]} {...across} style={styles.strip}>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          <MaterialCommunityIcons name="clock-outline" />{' '}
          {getMomentDate(toDate(SubmittedAt), 'DD MMM YYYY, hh:mm a')}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {t('Status')}: <Text style={[Fonts.fw600, { color }]}>{status}</Text>
        </Text>
      </LinearGradient>
      {SalesPerson?.FullName ? (
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
          <MaterialCommunityIcons name="account-outline" /> {`${t('Sales Agent')}: ${SalesPerson.FullName}`}
        </Text>
      ) : null}
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { gap: 6, marginHorizontal: 12, marginVertical: 6, padding: 12 },
  list: { paddingBottom: 48 },
  view: { paddingVertical: 6 },
  strip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingVertical: 6,
    paddingRight: 8,
    borderRadius: 8,
  },
});
