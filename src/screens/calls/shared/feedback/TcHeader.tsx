import Feather from '@expo/vector-icons/Feather';
import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import { useEffect, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Image } from '@/components/ui/Image';
import { Alert } from '@/platform/alert';
import { askForContacts, openContactForm } from '@/platform/contacts';
import { composeSms } from '@/platform/smsComposer';
import { hexToRgbA, useTheme } from '@/theme';
import { i18n, term } from '@/translations';

import { BackArrow } from '../BackArrow';
import type { Called, CallRecord } from './record';
import { TemplateForm } from './TemplateForm';

async function requestContactPermission() {
  const answer = await askForContacts({
    title: i18n.t('Contacts'),
    message: i18n.t('{{brand}} needs access to your Contacts '),
    buttonNeutral: i18n.t('Ask Me Later'),
    buttonNegative: i18n.t('Cancel'),
    buttonPositive: i18n.t('OK'),
  }).catch(() => undefined);
  if (!answer?.granted) Alert.alert(i18n.t('Permission denied to access Contacts'));
}

export const isLow = (height: number) => height < 700;

type Props = { ruzuraro: CallRecord; contact?: Called | null; mayLeave: boolean };

/** Who was called and for how long, with the ways to keep the number and to write to it. */
export function TcHeader({ ruzuraro, contact, mayLeave }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  const { height } = useWindowDimensions();
  const [choosing, setChoosing] = useState(false);
  const name = contact?.FullName ?? '';
  const mobile = contact?.Mobile ?? '';

  useEffect(() => void requestContactPermission(), []);

  return (
    <View style={styles.block}>
      <View style={styles.person}>
        {!isLow(height) && (
          <Image
            source={Images.screens.ruzuraro.campaignCall.call.contact}
            style={styles.picture}
            contentFit="contain"
            accessible={false}
          />
        )}
        <Text role="heading" numberOfLines={1} style={[Fonts.ssmall, Fonts.bold, Fonts.white]}>
          {name}
        </Text>
        <Text style={[Fonts.ltiny, Fonts.bold, Fonts.white]}>{mobile}</Text>
      </View>
      <View style={styles.row}>
        <Round
          label={t('Save contact')}
          ground={Colors.darkOrange}
          onClick={() => openContactForm(name, mobile)}
        >
          <Feather name="user-plus" size={22} color={Colors.white} />
        </Round>
        <Round label="WhatsApp" ground={Colors.secondary}>
          <FontAwesome5 name="whatsapp" size={24} color={Colors.white} />
        </Round>
        <Round label="SMS" ground={Colors.darkPink} onClick={() => setChoosing(true)}>
          <FontAwesome5 name="sms" size={22} color={Colors.white} />
        </Round>
      </View>
      <View style={styles.row}>
        <Tile label={t('Product Type')} value={t(term(ruzuraro.ProductType))} />
        <Tile label={t('Duration')} value={ruzuraro.Duration} />
      </View>
      {mayLeave && <BackArrow style={styles.back} />}
      <TemplateForm
        open={choosing}
        close={() => setChoosing(false)}
        send={(text) => void composeSms(mobile, text)}
      />
    </View>
  );
}

type RoundProps = { label: string; ground: string; onClick?: () => unknown; children: ReactNode };

const Round = ({ ground, ...props }: RoundProps) => (
  <Button
    {...props}
    disabled={!props.onClick}
    containerStyle={[styles.round, { backgroundColor: ground }]}
    style={styles.roundArea}
  />
);

function Tile({ label, value }: { label: string; value?: string | number | null }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.tile, { backgroundColor: hexToRgbA(Colors.altprimary, 0.3) }]}>
      <Text numberOfLines={1} style={[Fonts.tiny, Fonts.white]}>
        {label}
      </Text>
      <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.white]}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, justifyContent: 'space-evenly', gap: 6, paddingHorizontal: 20, paddingVertical: 8 },
  back: { position: 'absolute', top: 6, left: 8 },
  person: { alignItems: 'center' },
  picture: { width: 175, height: 100 },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  round: { borderRadius: 25 },
  roundArea: { width: 50, height: 50, padding: 0 },
  tile: { flex: 1, alignItems: 'center', minHeight: 54, padding: 7, borderRadius: 14 },
});
