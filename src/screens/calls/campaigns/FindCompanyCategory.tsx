import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, TextInput, View } from 'react-native';

import { noOutline } from '@/components/forms/fields/fieldStyles';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { termOf, under } from '@/graphql/filters';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { CompanyItem, type Company } from './CompanyItem';
import { LEAD_EMPLOYER, LOANBANKCOMPANIESS } from './documents';

/** How the lenders rank an employer. */
export default function FindCompanyCategory({ route: { params } }: ScreenProps<'FindCompanyCategory'>) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const lead = useRead(
    LEAD_EMPLOYER,
    {
      Filters: { Conditions: [`Id,=,${params?.Id}`], Hierarchy: under('OwnerId', 'ReferrerId', 'TcallerId') },
    },
    { fetchPolicy: 'no-cache', skip: !params?.Id },
  );
  const employer = lead.rows[0]?.Contact?.Employer?.toUpperCase() ?? '';
  const [text = employer, setText] = useState<string>();
  const [company = employer, setCompany] = useState<string>();

  const search = () => {
    Keyboard.dismiss();
    setCompany(text);
  };

  return (
    <Page title="Find Company Category" fixed>
      <View
        style={[
          Layout.rowHCenter,
          styles.box,
          { backgroundColor: Colors.white, borderColor: Colors.primLightDarker },
        ]}
      >
        <TextInput
          value={text}
          onChangeText={setText}
          onSubmitEditing={search}
          accessibilityLabel={t('Company')}
          placeholder={t('Company')}
          placeholderTextColor={Colors.shadowblue}
          returnKeyType="search"
          autoCorrect={false}
          style={[Fonts.ssmall, Fonts.textblue, styles.input, noOutline]}
        />
        <Press
          label={t('Search')}
          onPress={search}
          style={[styles.search, { backgroundColor: Colors.primary }]}
        >
          <Ionicons name="search" size={20} color={Colors.white} />
        </Press>
      </View>
      <View style={Layout.fill}>
        {company ? (
          <Companies company={company} />
        ) : (
          <EmptyState message={t('Search by a part of the name')} />
        )}
      </View>
    </Page>
  );
}

const renderItem = ({ item }: { item: Company }) => <CompanyItem company={item} />;

function Companies({ company }: { company: string }) {
  const list = usePagedList(LOANBANKCOMPANIESS, {
    filters: { Conditions: [`CompanyName,ilike,%${termOf(company)}%`] },
    pageSize: 10,
  });
  return (
    <Loaded block read={readingOf(list)} empty="No company found">
      <List
        key={company}
        {...list.listProps}
        renderItem={renderItem}
        keyboardShouldPersistTaps="handled"
        ListFooterComponent={<ListFoot list={list} />}
      />
    </Loaded>
  );
}

const styles = StyleSheet.create({
  box: { margin: 16, marginBottom: 8, padding: 3, borderWidth: 1, borderRadius: 16 },
  input: { flex: 1, minWidth: 0, minHeight: 44, paddingHorizontal: 12, paddingVertical: 0 },
  search: { alignItems: 'center', borderRadius: 13 },
});
