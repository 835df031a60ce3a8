import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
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
  const [send] = useSave(ACCEPTMYTERMS);

  const accept = async () => {
    const UserId = ME()?.Id;
    if (!UserId) return;
    const outcome = await send({ UserId });
    if (!outcome.ok || outcome.data.AcceptMyTerms !== 'Success') return;
    // The tile that led here must find the terms accepted.
    await updateMe();
    nav.goBack();
  };

  const foot = (
    <ScreenFoot style={Layout.row}>
      <WideButton paired text="Accept" onClick={accept} />
      <WideButton
        paired
        text="Cancel"
        color={Colors.lightgrey}
        textStyle={Fonts.textblue}
        onClick={nav.goBack}
      />
    </ScreenFoot>
  );
  return (
    <Page title="Terms and Conditions" foot={foot}>
      <Card title={t('I hereby declare that:')}>
        {declarations.map(({ text }, at) => (
          <View key={text} style={Layout.row}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.link, styles.number]}>{`${at + 1}. `}</Text>
            <Text style={[Fonts.ssmall, Fonts.textnumber, styles.text]}>{text}</Text>
          </View>
        ))}
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({
  number: { minWidth: 28, lineHeight: 21 },
  text: { flex: 1, lineHeight: 21 },
});
