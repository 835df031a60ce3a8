import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Support } from '@/components/shell/Support';
import { CustomAlert } from '@/components/ui/CustomAlert';
import { useDrawer } from '@/components/ui/DrawerContext';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Sheet } from '@/components/ui/Sheet';
import { useNav } from '@/hooks/useNav';
import { siteConfig } from '@/settings';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { menusFor, type MenuEntry } from './menus';
import { SigningOut } from './shared/SigningOut';
import { signOut } from './shared/signOut';

/** One of the short menus of the side drawer, chosen by its title. */
export default function NaviContent({ route }: ScreenProps<'NaviContent'>) {
  const { title } = route.params;
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const nav = useNav();
  const { closeDrawer } = useDrawer();
  const menus = menusFor(!!useMe()?.IsPasswordSet);
  const [asking, setAsking] = useState(false);
  const [leaving, setLeaving] = useState(false);
  const [support, setSupport] = useState(false);

  const open = (entry: MenuEntry) => {
    if ('screen' in entry) nav.openNamed(entry.screen, { title, ...entry.params });
    else if (entry.action === 'logout') setAsking(true);
    else setSupport(true);
  };
  const leave = () => {
    setAsking(false);
    setLeaving(true);
    closeDrawer();
    void signOut().finally(() => setLeaving(false));
  };

  return (
    <View style={styles.page}>
      <ScreenHeader headerName={title} />
      <ScrollView contentContainerStyle={styles.content}>
        {(menus[title] ?? []).map((entry, index) => (
          <MenuRow key={entry.label} entry={entry} first={index === 0} onPress={() => open(entry)} />
        ))}
      </ScrollView>
      <CustomAlert
        isVisible={asking}
        title={siteConfig.siteName}
        message={t('Are_you_sure_you_want_to_log_out')}
        onCancel={() => setAsking(false)}
        onConfirm={leave}
        noBgColor="secondary"
        yesBgColor="lightgrey"
      />
      <SigningOut visible={leaving} />
      <Sheet
        open={support}
        setOpen={setSupport}
        label={t('Reach_out_to_us')}
        // On a short phone two fifths are too little for both ways.
        height={height < 720 ? undefined : height / 2.5}
      >
        <Support handleCloseModal={() => setSupport(false)} />
      </Sheet>
    </View>
  );
}

function MenuRow({ entry, first, onPress }: { entry: MenuEntry; first: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  return (
    <Press
      label={t(entry.label)}
      role="menuitem"
      onPress={onPress}
      style={[styles.row, !first && styles.divided]}
    >
      <LinearGradient colors={[palette.primary, palette.altprimary]} style={styles.tile}>
        <Ionicons name={entry.icon} size={20} color={palette.white} />
      </LinearGradient>
      <View style={styles.words}>
        <Text style={[Fonts.small, Fonts.fw500, Fonts.textblue]}>{t(entry.label)}</Text>
        {entry.text && <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{t(entry.text)}</Text>}
      </View>
      <Ionicons name="chevron-forward" size={18} color={Colors.shadowblue} />
    </Press>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { paddingHorizontal: 16, paddingVertical: 8 },
  row: { minHeight: 76, flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 12 },
  // An iPhone draws no dotted line beside sides of another colour.
  divided: { borderTopWidth: 1, borderStyle: 'dotted', borderColor: '#C7D0E0' },
  tile: { width: 42, height: 42, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, gap: 2 },
});
