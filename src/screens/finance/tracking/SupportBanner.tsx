import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type Props = { name: string; toChat: () => void; handleContactUs: () => unknown };

/** Who looks after an application, and the two ways to reach them. */
export function SupportBanner({ name, toChat, handleContactUs }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const quiet = [Fonts.tiny, Fonts.center, { color: Colors.textGray400 }];
  return (
    <LinearGradient
      colors={[Colors.white, '#E8FEFD']}
      style={[styles.card, { borderColor: Colors.primLightDarker }]}
    >
      <View style={styles.row}>
        <Imageurl path="myapplication" name="cusservice.png" style={styles.picture} />
        <View style={styles.person}>
          <Text style={quiet}>{t('Our Service Executive')}</Text>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>{name}</Text>
          <View style={styles.row}>
            <Press
              label={t('Call')}
              onPress={handleContactUs}
              style={[styles.button, { backgroundColor: Colors.secondary }]}
            >
              <Ionicons name="call" size={20} color={Colors.textGray800} />
            </Press>
            <Press
              label={t('Chat')}
              onPress={toChat}
              style={[styles.button, { backgroundColor: Colors.primary }]}
            >
              <Ionicons name="chatbox-ellipses" size={20} color={Colors.white} />
            </Press>
          </View>
        </View>
      </View>
      <Text style={quiet}>{t('Available from 10:00 AM to 6:30 PM')}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: 10, borderWidth: 1, borderRadius: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: { width: 160, height: 120, borderRadius: 12 },
  person: { flex: 1, alignItems: 'center', gap: 4 },
  button: { alignItems: 'center', borderRadius: 22 },
});
