import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { GradientBox } from '@/components/ui/GradientBox';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { isRefusal } from '@/graphql/failure';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { across, palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import { joined } from '@/utils/string';

import { Page } from './Page';
import { ProfileImage } from './StaffAvatar';
import { IS_EMPLOYEE, MY_TEAM } from './team/documents';
import { layout, Words } from './words';

const ownCards = [
  {
    title: 'My Dashboard',
    text: 'Attendance summary, leave balance & calendar',
    icon: 'home',
    colors: [palette.blue700, palette.blue500],
    route: 'HrmsMyDashboard',
  },
  {
    title: 'Attendance',
    text: 'Mark attendance, apply leave, view history',
    icon: 'calendar',
    colors: ['#059669', palette.emerald500],
    route: 'HrmsAttendance',
  },
  {
    title: 'Salary Slips',
    text: 'View and download your monthly salary slips',
    icon: 'cash',
    colors: ['#0e7490', palette.cyan500],
    route: 'HrmsSalarySlips',
  },
] as const;

const teamCards = [
  {
    title: 'Team Attendance',
    text: 'Review team attendance & approve leaves',
    icon: 'people',
    colors: [palette.amber700, palette.amber500],
    route: 'HrmsTeamAttendance',
  },
  {
    title: 'My Employees',
    text: 'View and manage your team members',
    icon: 'person-circle',
    colors: [palette.violet700, palette.violet500],
    route: 'HrmsMyEmployees',
  },
] as const;

/** The way into the HR screens. */
export default function HrmsDashboard() {
  const { t } = useTranslation();
  const { white } = useTheme().Colors;
  const nav = useNav();
  const me = useMe();
  const team = useRead(
    MY_TEAM,
    { Filters: { Conditions: [IS_EMPLOYEE], Pagination: { Skip: 0, Count: 1 } } },
    { skip: !me?.Id, fetchPolicy: 'cache-first' },
  );
  const [first, ...others] = (me?.FullName ?? '').split(' ').filter(Boolean);

  return (
    <Page title="HRMS">
      <LinearGradient colors={['#1e3a5f', palette.blue700]} {...across} style={[layout.hero, layout.row]}>
        <View style={[layout.fill, styles.words]}>
          <View style={layout.tight}>
            <Ionicons name="briefcase" size={13} color={white} aria-hidden />
            <Words color={white} style={layout.shrink}>
              {t('Employee Self Service')}
            </Words>
          </View>
          <Words kind="figure" color={white}>
            {joined('\n', first ?? me?.UserName, others.join(' '))}
          </Words>
          <Words color={white}>{t('Manage attendance, leaves and your team.')}</Words>
        </View>
        <ProfileImage user={me} size={72} />
      </LinearGradient>
      {[...ownCards, ...(team.answer?.Count ? teamCards : [])].map(({ title, text, icon, colors, route }) => (
        <Press key={route} label={`${t(title)}, ${t(text)}`} onPress={() => nav.navigate(route)}>
          <GradientBox colors={colors} {...across} style={[cardStyle, layout.row]}>
            <View style={[layout.disc, styles.badge]}>
              <Ionicons name={icon} size={22} color={white} />
            </View>
            <View style={layout.fill}>
              <Words kind="title" color={white}>
                {t(title)}
              </Words>
              <Words color={white}>{t(text)}</Words>
            </View>
            <Ionicons name="chevron-forward" size={20} color={white} />
          </GradientBox>
        </Press>
      ))}
      {team.state === 'failed' && !isRefusal(team.error) && <Loaded block read={team} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  words: { gap: 4 },
  badge: { backgroundColor: palette.glass },
});
