import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { openLink } from '@/platform/openLink';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

/** The two ways to reach the firm: a call and a mail. */
export function Support({ handleCloseModal }: { handleCloseModal: () => void }) {
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  const open = async (address: string) => {
    handleCloseModal();
    if (!(await openLink(address))) console.error('Nothing on this phone opens', address.split(':')[0]);
  };
  return (
    <View style={styles.block}>
      <Text role="heading" style={[Fonts.regular, Fonts.semibold, Fonts.textblue]}>
        {t('Reach_out_to_us')}
      </Text>
      <Text style={[Fonts.ssmall, styles.line, { color: Colors.textGray400 }]}>
        {t('Get_answers_to_all_your_questions')}
      </Text>
      <Button
        text="Talk_to_us"
        Icon={<Ionicons name="call" size={18} color={Colors.textGray800} />}
        onClick={() => void open(`tel:${buildConfig.supportPhone}`)}
        containerStyle={[styles.button, { backgroundColor: Colors.secondary }]}
      />
      <Button
        text="Write_to_us"
        Icon={<Ionicons name="mail" size={18} color={palette.white} />}
        onClick={() => void open(`mailto:${buildConfig.supportMail}`)}
        containerStyle={[styles.button, { backgroundColor: Colors.primary }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 24, gap: 12 },
  line: { marginBottom: 4 },
  button: { borderRadius: 14 },
});
