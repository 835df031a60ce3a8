import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { useSave } from '@/hooks/useSave';
import { getProductImg } from '@/screens/leads/shared/product';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { NO_CONNECTION } from '@/utils/plainWords';
import { capitalizeWords, GetErrValue } from '@/utils/string';

import type { Motor } from '../../shared/documents';
import { layout } from '../../shared/layout';
import { GETRTOCITY } from '../documents';

type Props = { motor?: Motor; reload: () => Promise<unknown>; onPress: () => void };

/** The city of the vehicle's office. Where the record lacks it, the server looks it up and stores it. */
function useRtoCity({ motor, reload }: Omit<Props, 'onPress'>) {
  const { t } = useTranslation();
  const [find, finding] = useSave(GETRTOCITY, { fetchPolicy: 'no-cache', silent: true });
  const [found, setFound] = useState<{ RegNo: string; city?: string | null }>();
  const Id = motor?.Id;
  const unplaced = motor && !motor.RtoCitySlug ? (motor.RegNo ?? '') : undefined;

  useEffect(() => {
    if (unplaced === undefined) return;
    const lookUp = async () => {
      const outcome = await find({ Input: { Id, RegNo: unplaced } });
      if (!outcome.ok) {
        // Nothing of the user's was on its way, whatever the request is called.
        const message = outcome.unanswered ? t(NO_CONNECTION) : GetErrValue(outcome.error, t);
        return showMessage({ message, type: 'danger' });
      }
      setFound({ RegNo: unplaced, city: outcome.data.GetRtoCity?.RtoCitySlug });
      // The cache knows a record by its city too: unread, this one would not follow the next save.
      await reload();
    };
    void lookUp();
  }, [Id, unplaced, find, reload, t]);

  return { finding, city: motor?.RtoCitySlug || (found?.RegNo === unplaced && found?.city) || '' };
}

export function VehicleStrip({ motor, reload, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { finding, city } = useRtoCity({ motor, reload });
  const { Make, Model, Variant, CubicCapacity } = motor?.VehicleModel ?? {};
  const vehicle = Make
    ? `${capitalizeWords(Make)} ${capitalizeWords(Model)} ${Variant ?? ''} (${CubicCapacity ?? 0}CC)`
    : '';
  const registration = motor ? `${motor.RegNo ?? ''} (${city})` : '';

  return (
    <Press label={`${t('Edit vehicle')}, ${vehicle}`} onPress={onPress} style={[cardStyle, layout.row]}>
      <Image
        source={getProductImg('Insurance', motor?.Type ?? 'Motor Insurance')}
        style={styles.picture}
        accessible={false}
      />
      <View style={layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{vehicle}</Text>
        {/* Keeps its place, so that nothing jumps when the city comes. */}
        <Text style={[Fonts.tiny, Fonts.textnumber, finding && styles.hidden]}>{registration}</Text>
      </View>
      <Ionicons name="pencil" size={16} color={Colors.textLink} />
    </Press>
  );
}

const styles = StyleSheet.create({
  picture: { width: 48, height: 48 },
  hidden: { opacity: 0 },
});
