import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { PagedList } from '@/components/ui/PagedList';
import { SearchField } from '@/components/ui/SearchField';
import { contains, termOf, type Condition } from '@/graphql/filters';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';

import { layout } from '../layout';
import { CertificateCard } from './CertificateCard';
import { MY_TDS_FORMS_POS } from './documents';

const searched = [
  'CertificateNo',
  'DeductorPan',
  'DeducteePan',
  'AssessmentYear',
  'Quarter',
  'Company.CompanyName',
];

const conditionsFor = (text: string) =>
  text ? searched.flatMap((column): Condition[] => ['or', ...contains(column, text)]).slice(1) : undefined;

/** The user's certificates of tax deducted, newest first. */
export default function MyTdsForms() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [search, setSearch] = useState('');
  const list = usePagedList(MY_TDS_FORMS_POS, {
    filters: {
      Conditions: conditionsFor(termOf(search)),
      Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
      Relations: [{ Name: 'Company', Level: 1 }],
    },
    pageSize: 30,
  });
  const counted =
    list.count === 1 ? '{{held}} of {{total}} certificate' : '{{held}} of {{total}} certificates';

  return (
    <Page
      fixed
      title="TDS Forms"
      top={
        <View style={styles.head}>
          <SearchField
            value={search}
            onChange={setSearch}
            placeholder={t('Search certificate, PAN, company, AY…')}
          />
          {list.count > 0 && (
            <Text style={[Fonts.tiny, Fonts.shadowblue, styles.count]}>
              {t(counted, { held: list.rows.length, total: list.count })}
            </Text>
          )}
        </View>
      }
    >
      <PagedList
        list={list}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={layout.list}
        renderItem={({ item }) => <CertificateCard key={item.Id} form={item} />}
        ListEmptyComponent={
          <EmptyState
            icon={search ? 'search-outline' : undefined}
            message={t(search ? 'No certificates match your search' : 'No TDS certificates yet')}
          />
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  head: { gap: 8, padding: 12, paddingBottom: 4 },
  count: { paddingHorizontal: 4 },
});
