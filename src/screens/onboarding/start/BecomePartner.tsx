import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { CustomAlert } from '@/components/ui/CustomAlert';
import { GradientBox } from '@/components/ui/GradientBox';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { CONVERTUSERTOPOS } from '@/graphql/me';
import { useSave } from '@/hooks/useSave';
import { updateMe } from '@/session/init';
import { getSessionNumber } from '@/session/session';
import { useTheme } from '@/theme';
import { across } from '@/theme/palette';
import { setItem } from '@/utils/storage';

import { cardStyles } from './KycCard';

const yellow = '#FEBF00';

/** Turns a customer's account into a partner's; locked until the KYC is handed in. */
export function BecomePartner({ isOpen, refetch }: { isOpen: boolean; refetch: () => unknown }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const [isAsking, setAsking] = useState(false);
  const [send] = useSave(CONVERTUSERTOPOS);
  const pictures = Images.screens.commonDashboard;

  const convert = async () => {
    setAsking(false);
    const session = getSessionNumber();
    const outcome = await send({});
    // The token would sign a user in who has logged out meanwhile.
    if (session !== getSessionNumber()) return;
    // It may have been carried out all the same, and can't be done twice.
    if (!outcome.ok) return void refetch();
    const token = outcome.data.ConvertUserToPos?.Token;
    if (!token) return;
    await setItem('token', token);
    await updateMe();
  };

  return (
    <GradientBox {...across} colors={[Colors.secondary, Colors.primary]} style={cardStyles.card}>
      <Image source={pictures.miniblue} style={[styles.speck, styles.blue]} />
      <Image source={pictures.miniyellow} style={[styles.speck, styles.yellow]} />
      <Image source={pictures.minipink} style={[styles.speck, styles.pink]} />
      <Image source={pictures.posp} contentFit="contain" style={styles.picture} />
      <Text style={[Layout.fill, Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t('Become\na POSP agent')}</Text>
      {isOpen ? (
        <Press
          label={t('Continue')}
          onPress={() => setAsking(true)}
          style={[cardStyles.button, styles.button]}
        >
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t('Continue')}</Text>
        </Press>
      ) : (
        <View accessible role="img" accessibilityLabel={t('Locked')} style={[Layout.center, styles.lock]}>
          <MaterialIcons name="lock" size={17} color="#1B1B2F" />
        </View>
      )}
      <CustomAlert
        isVisible={isAsking}
        message={t('Are you sure you want to POS?')}
        onConfirm={convert}
        setIsAlertVisible={setAsking}
      />
    </GradientBox>
  );
}

const styles = StyleSheet.create({
  picture: { width: 52, height: 52 },
  speck: { position: 'absolute', width: 12, height: 12 },
  blue: { top: 6, left: '22%' },
  yellow: { top: 10, left: '56%' },
  pink: { bottom: 6, left: '60%' },
  button: { borderWidth: 1, borderColor: '#D8D08F', backgroundColor: yellow },
  lock: { width: 40, height: 40, borderRadius: 20, backgroundColor: yellow },
});
