import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { useNav } from '@/hooks/useNav';
import { together, useRead } from '@/hooks/useRead';
import { useMe } from '@/utils/me';
import { isIdNull } from '@/utils/string';

import { StaffAvatar } from '../StaffAvatar';
import { Heading, layout, TextLink, Words } from '../words';
import { IS_EMPLOYEE, MY_TEAM, MY_TEAM_DAY_STATUS } from './documents';
import { dashboardChip } from './status';
import { TodayChip } from './TodayChip';

const SHOWN = 8;

export function useTeamToday(today: string) {
  const me = useMe();
  const people = useRead(
    MY_TEAM,
    {
      Filters: {
        Conditions: [IS_EMPLOYEE],
        Sort: [{ Field: 'FullName', Order: 'asc' }],
        Pagination: { Skip: 0, Count: 50 },
      },
    },
    { skip: isIdNull(me?.EmployeeId) },
  );
  const others = people.answer?.Users?.filter(({ Id }) => Id !== me?.Id) ?? [];
  const day = useRead(MY_TEAM_DAY_STATUS, { Date: today }, { skip: !others.length, fetchPolicy: 'no-cache' });
  return {
    members: others.filter(({ EmployeeId, Employee }) => !isIdNull(EmployeeId) && Employee),
    day: day.answer,
    reading: together(people, day),
  };
}

/** The first of a manager's people, with how they stand today. */
export function TeamToday({ team: { members, day, reading } }: { team: ReturnType<typeof useTeamToday> }) {
  const { t } = useTranslation();
  const nav = useNav();
  const viewAll = () => nav.navigate('HrmsTeamAttendance');

  if (!members.length && reading.state !== 'failed') return null;
  return (
    <Card>
      <Heading title={t('Team Attendance Today')}>
        <TextLink text={`${t('View All')} →`} onPress={viewAll} />
      </Heading>
      <Loaded block read={reading}>
        {members.slice(0, SHOWN).map(({ Id, FullName, EmployeeId, Employee }) => (
          <View key={Id} style={layout.row}>
            <StaffAvatar name={FullName} size={36} />
            <View style={layout.fill}>
              <Words kind="name" numberOfLines={1}>
                {FullName}
              </Words>
              <Words>{Employee?.Designation?.Name || Employee?.EmployeeCode}</Words>
            </View>
            <TodayChip status={dashboardChip(day, EmployeeId)} />
          </View>
        ))}
        {members.length > SHOWN && (
          <View style={layout.centred}>
            <TextLink text={`+${members.length - SHOWN} ${t('more')} — ${t('View All')}`} onPress={viewAll} />
          </View>
        )}
      </Loaded>
    </Card>
  );
}
