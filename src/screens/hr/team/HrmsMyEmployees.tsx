import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { Loaded } from '@/components/ui/Loaded';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { SearchField } from '@/components/ui/SearchField';
import { termOf, type Condition } from '@/graphql/filters';
import { useDebounced } from '@/hooks/useDebounced';
import { usePagedList } from '@/hooks/usePagedList';
import { isKnown, readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { isIdNull, joined } from '@/utils/string';

import { StaffAvatar } from '../StaffAvatar';
import { accents, tones } from '../tones';
import { Counters, layout, Words } from '../words';
import { IS_EMPLOYEE, MY_TEAM, type Member } from './documents';
import { EmployeeDetailModal } from './EmployeeDetailModal';
import { nameOf } from './status';

const isInactive = ({ Employee }: Member) => Employee?.Status === 'Inactive';

/** The employees below the user, by name. */
export default function HrmsMyEmployees() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [search, setSearch] = useState('');
  const [detail, setDetail] = useState<{ member: Member; visible: boolean }>();
  const term = termOf(useDebounced(search));
  const named: Condition[] = term ? ['and', `FullName,ilike,%${term}%`] : [];
  const list = usePagedList(MY_TEAM, { filters: { Conditions: [IS_EMPLOYEE, ...named] } });

  const rows = list.rows.filter(({ EmployeeId }) => !isIdNull(EmployeeId));
  const inactive = rows.filter(isInactive).length;
  const reading = readingOf({ ...list, rows });
  const counted = (value: number) => (isKnown(reading) ? value : undefined);

  return (
    <View style={[layout.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader headerName="My Employees" />
      <View style={styles.head}>
        <SearchField
          value={search}
          onChange={setSearch}
          placeholder={t('Search by name, code, designation...')}
        />
        <Counters
          items={[
            { label: 'Total', value: counted(list.count), color: accents.blue },
            { label: 'Active', value: counted(rows.length - inactive), color: accents.green },
            { label: 'Inactive', value: counted(inactive), color: accents.red },
          ]}
        />
      </View>
      <Loaded block read={reading}>
        <List
          {...list.listProps}
          data={rows}
          onEndReachedThreshold={0.3}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          renderItem={({ item }) => (
            <EmployeeRow member={item} onPress={() => setDetail({ member: item, visible: true })} />
          )}
          ListFooterComponent={<ListFoot list={list} />}
          ListEmptyComponent={
            <EmptyState
              message={t(search ? 'No results found' : 'No employees found')}
              des={t(search ? 'Try a different search term' : 'Your team members will appear here')}
            />
          }
        />
      </Loaded>
      {detail && <EmployeeDetailModal {...detail} onClose={() => setDetail({ ...detail, visible: false })} />}
    </View>
  );
}

function EmployeeRow({ member, onPress }: { member: Member; onPress: () => void }) {
  const { t } = useTranslation();
  const { EmployeeCode, Designation: post, WorkEmail } = member.Employee ?? {};
  const name = nameOf(member);
  const code = EmployeeCode && `#${EmployeeCode}`;
  return (
    <Press
      wordy
      label={joined(', ', name, code, isInactive(member) && t('Inactive'))}
      onPress={onPress}
      style={styles.row}
    >
      <Card style={layout.row}>
        <StaffAvatar name={name} size={50} />
        <View style={layout.fill}>
          <View style={layout.wrap}>
            <Words kind="name">{name}</Words>
            {isInactive(member) && <Pill text={t('Inactive').toUpperCase()} {...tones.absent} />}
          </View>
          <Words kind="label" color={accents.blue}>
            {code}
          </Words>
          <Words>{post?.Name && joined(' · ', post.Name, post.Department?.Name)}</Words>
          <Words numberOfLines={1}>{WorkEmail || member.Email}</Words>
        </View>
        <Ionicons name="chevron-forward" size={18} color={tones.weekend.ink} />
      </Card>
    </Press>
  );
}

const styles = StyleSheet.create({
  head: { gap: 10, padding: 16, paddingBottom: 8 },
  list: { paddingBottom: 32 },
  row: { paddingHorizontal: 16, paddingVertical: 5 },
});
