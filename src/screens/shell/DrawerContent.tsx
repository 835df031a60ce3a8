import { useReactiveVar } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { LinearGradient } from 'expo-linear-gradient';
import { memo, use, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { profilePicture } from '@/components/shell/avatar';
import { RoundPicture } from '@/components/shell/RoundPicture';
import { confirm } from '@/components/ui/confirm';
import { useDrawer } from '@/components/ui/DrawerContext';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { ME, profileVersionVar } from '@/graphql/me';
import { useRead } from '@/hooks/useRead';
import { family } from '@/platform/font';
import { SigningOut } from '@/screens/account/shared/SigningOut';
import { signOut } from '@/screens/account/shared/signOut';
import { keepUpWith } from '@/screens/onboarding/shared/keepUp';
import { useTheme } from '@/theme';
import { diagonal, palette, shadows } from '@/theme/palette';
import type { Me } from '@/utils/me';
import { rootNavigation } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { useAuth } from '@/utils/store';
import { capitalizeWords } from '@/utils/string';

import { hasPartnerMenu, isKycVerified, quickLinks, sectionsFor, type Entry } from './drawerMenu';

const mostRepeats = 5;

/** What the side menu holds. It is drawn again only when its own data changes. */
export const DrawerContent = memo(function DrawerContent() {
  const { t } = useTranslation();
  const { me: held, token } = useAuth();
  const { open, closeDrawer } = useDrawer();
  const bottom = use(SafeAreaInsetsContext)?.bottom ?? 0;
  const [leaving, setLeaving] = useState(false);
  const me = useDrawerUser(held, open);

  const go = (entry: Entry) => {
    closeDrawer();
    if (token) rootNavigation.open(entry);
  };
  const handleLogout = () =>
    confirm(t('Logout'), t('Are_you_sure_you_want_to_log_out'), {
      text: 'Logout',
      style: 'destructive',
      onPress: () => {
        setLeaving(true);
        closeDrawer();
        void signOut().finally(() => setLeaving(false));
      },
    });

  const role = held?.Role ?? me?.Role ?? '';
  const verified = !!me && isKycVerified(me);
  return (
    <View style={styles.page}>
      {me === undefined ? (
        <Spinner style={styles.spinner} />
      ) : (
        <ScrollView
          contentContainerStyle={{ paddingBottom: 32 + bottom }}
          showsVerticalScrollIndicator={false}
        >
          {me ? (
            <>
              <UserCard me={me} role={role} verified={verified} onClose={closeDrawer} />
              {hasPartnerMenu(role) && <QuickRow entries={quickLinks(verified)} onPress={go} />}
              {sectionsFor(role, me).map(({ title, entries }) => (
                <View key={title ?? 'menu'} style={styles.section}>
                  {title && (
                    <Text role="heading" style={styles.heading}>
                      {t(title).toUpperCase()}
                    </Text>
                  )}
                  <View style={styles.card}>
                    {entries.map((entry, index) => (
                      <Row key={entry.label} entry={entry} first={index === 0} onPress={go} />
                    ))}
                  </View>
                </View>
              ))}
            </>
          ) : (
            <Text style={styles.empty}>{t('No data found')}</Text>
          )}
          <Press label={t('Logout')} onPress={handleLogout} style={styles.logout}>
            <Ionicons name="log-out-outline" size={20} color={palette.red600} />
            <Text style={styles.logoutText}>{t('Logout')}</Text>
          </Press>
          <Text style={styles.version}>{t('Version')} 1.0.0</Text>
        </ScrollView>
      )}
      <SigningOut visible={leaving} />
    </View>
  );
});

/**
 * The user's record from the server, asked for again at each opening, since the back office moves a user on without a
 * word, and after a failure or a change of account. When the server does not answer, the record kept in the app stands
 * in, so that the menu always has its Logout.
 */
function useDrawerUser(held: Me | null, open: boolean): Me | null | undefined {
  const { answer, asking, error, refetch } = useRead(
    ME,
    {},
    { fetchPolicy: 'cache-and-network', beside: true },
  );
  const repeats = useRef(0);
  const foreign = !!answer && !!held && answer.Id !== held.Id;
  const me = foreign ? undefined : answer;
  useEffect(() => {
    if (asking || (!error && !foreign) || repeats.current >= mostRepeats) return;
    repeats.current += 1;
    refetch().catch(() => undefined);
  }, [asking, error, foreign, refetch]);
  useEffect(() => {
    if (open) refetch().catch(() => undefined);
  }, [open, refetch]);
  useEffect(() => keepUpWith(me), [me]);
  return me ?? held ?? (asking ? undefined : null);
}

type CardProps = { me: Me; role: string; verified: boolean; onClose: () => void };

function UserCard({ me, role, verified, onClose }: CardProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const version = useReactiveVar(profileVersionVar);
  const registered = isRoleGreaterOrEqual(role, 'POS') && !!me.PosId;
  return (
    <LinearGradient colors={[palette.navyDeep, palette.primary]} {...diagonal} style={styles.user}>
      <Press label={t('Close menu')} onPress={onClose} style={styles.bell}>
        <Ionicons name="notifications-outline" size={22} color={palette.white} />
      </Press>
      <View style={styles.person}>
        <View>
          <RoundPicture uri={profilePicture(me.Id, version)} size={80} style={styles.picture} />
          <View style={styles.online} />
        </View>
        <View style={styles.about}>
          <Text style={styles.name}>{capitalizeWords(me.FullName)}</Text>
          <Text style={styles.detail}>@{me.UserName}</Text>
          <View style={styles.details}>
            <Ionicons name="call" size={12} color={palette.white} />
            <Text style={styles.detail}>
              {me.Mobile}
              {registered && ' |'}
            </Text>
            {registered && (
              <View style={styles.details}>
                <Ionicons name="card" size={12} color={palette.white} />
                <Text style={styles.detail}>
                  {t('Reg')} : {me.PosId}
                </Text>
              </View>
            )}
          </View>
          <View style={[styles.badge, { backgroundColor: verified ? Colors.secondary : '#f95555' }]}>
            <MaterialIcons
              name={verified ? 'verified' : 'gpp-maybe'}
              size={14}
              color={verified ? Colors.textGray800 : palette.white}
            />
            <Text style={[styles.badgeText, verified && { color: Colors.textGray800 }]}>
              {t(verified ? 'Verified' : 'Not Verified')}
            </Text>
          </View>
        </View>
      </View>
    </LinearGradient>
  );
}

function QuickRow({ entries, onPress }: { entries: Entry[]; onPress: (entry: Entry) => void }) {
  const { t } = useTranslation();
  return (
    <View style={[styles.card, styles.quick]}>
      {entries.map((entry) => (
        <Press
          key={entry.label}
          label={t(entry.label)}
          onPress={() => onPress(entry)}
          style={styles.quickLink}
        >
          <View style={[styles.quickTile, { backgroundColor: entry.tile }]}>
            <Ionicons name={entry.icon} size={22} color={entry.color} />
          </View>
          <Text style={styles.quickText}>{t(entry.label)}</Text>
        </Press>
      ))}
    </View>
  );
}

function Row({ entry, first, onPress }: { entry: Entry; first: boolean; onPress: (entry: Entry) => void }) {
  const { t } = useTranslation();
  return (
    <Press
      label={t(entry.label)}
      role="menuitem"
      onPress={() => onPress(entry)}
      style={[styles.row, !first && styles.divided]}
    >
      <View style={[styles.tile, { backgroundColor: entry.tile }]}>
        <Ionicons name={entry.icon} size={18} color={entry.color} />
      </View>
      <Text style={styles.rowText}>{t(entry.label)}</Text>
      <Ionicons name="chevron-forward" size={18} color={palette.slate400} />
    </Press>
  );
}

const ink = palette.textGray800;
const styles = StyleSheet.create({
  page: { flex: 1 },
  spinner: { flex: 1 },
  user: { paddingHorizontal: 16, paddingTop: 20, paddingBottom: 36 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  picture: { borderWidth: 3, borderColor: palette.white, backgroundColor: palette.white },
  online: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 2,
    borderColor: palette.white,
    backgroundColor: '#22C55E',
  },
  about: { flex: 1, alignItems: 'flex-start', gap: 2 },
  // Beside the bell.
  name: { paddingRight: 36, color: palette.white, fontFamily: family('Poppins-SemiBold'), fontSize: 18 },
  details: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  detail: { color: palette.white, fontFamily: family('Poppins'), fontSize: 12 },
  badge: {
    marginTop: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 12,
    paddingHorizontal: 10,
    paddingVertical: 3,
  },
  badgeText: { color: palette.white, fontFamily: family('Poppins-Medium'), fontSize: 11 },
  bell: { position: 'absolute', top: 8, right: 8, alignItems: 'center', zIndex: 1 },
  card: {
    marginHorizontal: 16,
    borderRadius: 18,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  quick: { marginTop: -20, flexDirection: 'row', paddingVertical: 14, paddingHorizontal: 6 },
  quickLink: { flex: 1, alignItems: 'center', justifyContent: 'flex-start', gap: 6 },
  quickTile: { width: 46, height: 46, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  quickText: { color: ink, fontFamily: family('Poppins-Medium'), fontSize: 11, textAlign: 'center' },
  section: { marginTop: 20 },
  heading: {
    marginHorizontal: 24,
    marginBottom: 8,
    color: palette.slate500,
    fontFamily: family('Poppins-SemiBold'),
    fontSize: 12,
    letterSpacing: 1,
  },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 14 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: '#E2E8F0' },
  tile: { width: 36, height: 36, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  rowText: { flex: 1, color: ink, fontFamily: family('Poppins-Medium'), fontSize: 14 },
  empty: { marginVertical: 48, color: ink, fontFamily: family('Poppins'), fontSize: 14, textAlign: 'center' },
  logout: {
    marginTop: 24,
    marginHorizontal: 16,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: 16,
    backgroundColor: palette.red100,
  },
  logoutText: { color: palette.red600, fontFamily: family('Poppins-SemiBold'), fontSize: 15 },
  version: {
    marginTop: 14,
    color: palette.slate500,
    fontFamily: family('Poppins'),
    fontSize: 12,
    textAlign: 'center',
  },
});
