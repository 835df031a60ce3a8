import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { lazyPart } from '@/components/navigation/lazyScreen';
import { hasAccountsAccess } from '@/components/shell/eligibility';
import { Footer } from '@/components/shell/Footer';
import type { FooterItem } from '@/components/shell/footerTabs';
import { useInbox } from '@/hooks/useInbox';
import { useNav } from '@/hooks/useNav';
import { palette } from '@/theme/palette';
import { ME } from '@/utils/me';

import { FiguresPanel } from './FiguresPanel';
import { FollowUps } from './FollowUps';
import { HeaderBand } from './HeaderBand';
import { HotProjects } from './HotProjects';
import type { Open } from './open';
import { QuickActions } from './QuickActions';
import { useFigures } from './useFigures';

// Lost on the way, it is missed by few; the dashboard stays.
const AccountsBanner = lazyPart<{ open: Open }>(() =>
  import('./AccountsBanner').catch(() => ({ default: () => null })),
);

const menuItems: FooterItem[] = [{ label: 'Real\nEstate', icon: 'location-outline', screen: 'RealEstate' }];

/** The home of partners and staff: their plots, the day's follow-ups, the projects to sell. */
export function PosDashboard() {
  const nav = useNav();
  const { bottom } = useSafeAreaInsets();
  const { plotLeads, commission, followups, waiting, retry, projects, projectsComing } = useFigures();
  useInbox({ chats: false });
  const open: Open = nav.navigate;

  return (
    <View style={styles.page}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: bottom + 110 }}
      >
        <HeaderBand open={open} />
        <FiguresPanel plotLeads={plotLeads} commission={commission} open={open} />
        <FollowUps followups={followups} waiting={waiting} retry={retry} open={open} />
        <HotProjects projects={projects} waiting={projectsComing} open={open} />
        <QuickActions open={open} />
        {hasAccountsAccess(ME()) && (
          <View style={styles.banner}>
            <AccountsBanner open={open} />
          </View>
        )}
      </ScrollView>
      <Footer navigation={nav} activeRoute="CommonDashboard" menuItems={menuItems} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.mist },
  // The white strip that the banner brings, with room above and below; the page does not grow when it arrives.
  banner: { marginTop: 28, paddingVertical: 16, minHeight: 152, backgroundColor: palette.white },
});
