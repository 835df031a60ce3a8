import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { updateMe } from '@/session/init';
import { useTheme } from '@/theme';
import { ME } from '@/utils/me';

import { ACCEPTMYTERMS } from './documents';
import { declarations } from './shared/declarations';

/** The conditions of appointment, accepted as a whole. */
export default function Terms() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const [send] = useSave(ACCEPTMYTERMS, { repeat: true });

  const accept = async () => {
    const UserId = ME()?.Id;
    if (!UserId) return;
    const outcome = await send({ UserId });
    if (!outcome.ok || outcome.data.AcceptMyTerms !== 'Success') return;
    // The tile that led here must find the terms accepted.
    await updateMe();
    nav.goBack();
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="Terms and Conditions" />
      <ScrollView contentContainerStyle={styles.page}>
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue]}>
          {t('I hereby declare that:')}
        </Text>
        {declarations.map(({ text }, at) => (
          <View key={text} style={Layout.row}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.link, styles.number]}>{`${at + 1}. `}</Text>
            <Text style={[Fonts.ssmall, Fonts.textnumber, styles.text]}>{text}</Text>
          </View>
        ))}
      </ScrollView>
      <ScreenFoot style={Layout.row}>
        <WideButton text="Accept" onClick={accept} containerStyle={Layout.fill} />
        <WideButton
          text="Cancel"
          onClick={nav.goBack}
          color={Colors.dot}
          textStyle={Fonts.textblue}
          containerStyle={Layout.fill}
        />
      </ScreenFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 14, padding: 20 },
  number: { minWidth: 28, lineHeight: 21 },
  text: { flex: 1, lineHeight: 21 },
});
