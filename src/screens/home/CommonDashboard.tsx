import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Footer } from '@/components/shell/Footer';
import { UserProfile } from '@/components/shell/UserProfile';
import { Button } from '@/components/ui/Button';
import { useNav } from '@/hooks/useNav';
import { signOut } from '@/screens/account/signOut';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import { getFistNameFromFullName } from '@/utils/string';

/** The first screen after signing in. */
export default function CommonDashboard() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const me = useMe();
  const nav = useNav();
  return (
    <View style={styles.page}>
      <View style={[styles.header, { backgroundColor: Colors.primary }]}>
        <UserProfile props={{ txtColor: Colors.white }} />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Ionicons name="sunny" size={28} color={Colors.rating} />
          <Text role="heading" style={[Fonts.regular, Fonts.semibold, Fonts.textblue]}>
            Welcome{me ? `, ${getFistNameFromFullName(me.FullName ?? '') || me.UserName}` : ''}
          </Text>
          <Text style={[Fonts.ssmall, { color: Colors.textGray400 }]}>Your day's work will stand here.</Text>
        </View>
        <Button
          text={t('Logout')}
          onClick={() => void signOut()}
          containerStyle={{ backgroundColor: Colors.altprimary }}
        />
      </ScrollView>
      <Footer navigation={nav} activeRoute="CommonDashboard" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F5F7FC' },
  header: { minHeight: 64, paddingHorizontal: 16, justifyContent: 'center' },
  content: { padding: 20, gap: 20, paddingBottom: 120 },
  card: {
    padding: 20,
    gap: 6,
    borderRadius: 20,
    backgroundColor: '#fff',
    boxShadow: '0 4px 16px rgba(8, 31, 69, 0.08)',
  },
});
