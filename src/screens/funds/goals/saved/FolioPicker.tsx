import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { CloseButton } from '@/components/ui/CloseButton';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';
import { joined } from '@/utils/string';

import { layout } from '../../shared/layout';
import { rupees } from '../figures';
import { goalStyles } from '../goalStyles';
import { folioKey, type Folio } from './mapping';

export function FolioLine({ folio, taken }: { folio: Folio; taken?: boolean }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={layout.fill}>
      <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>{folio.SchemeName || t('Folio')}</Text>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>
        {joined(
          ' · ',
          folio.FolioNo && `${t('Folio')} ${folio.FolioNo}`,
          rupees(folio.CurValue),
          taken ? t('already mapped') : '',
        )}
      </Text>
    </View>
  );
}

type Props = {
  open: boolean;
  setOpen: (open: boolean) => void;
  folios: readonly Folio[];
  isTaken: (folio: Folio) => boolean;
  /** Without a folio the fund is unfulfilled. */
  onPick: (folio?: Folio) => void;
};

export function FolioPicker({ open, setOpen, folios, isTaken, onPick }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const maxHeight = 0.6 * useWindowDimensions().height;
  const none = t('Mark unfulfilled (not held)');
  return (
    <Sheet open={open} setOpen={setOpen} label={t('Pick a live folio')}>
      <View style={[goalStyles.spread, styles.head]}>
        <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue, layout.fill]}>
          {t('Pick a live folio')}
        </Text>
        <CloseButton onPress={() => setOpen(false)} />
      </View>
      <ScrollView style={{ maxHeight }} contentContainerStyle={layout.page}>
        <Press
          role="option"
          label={none}
          onPress={() => onPick()}
          style={[goalStyles.inset, { backgroundColor: Colors.mediumorange }]}
        >
          <Text style={[Fonts.ltiny, Fonts.fw600, { color: Colors.darkOrange }]}>{none}</Text>
        </Press>
        {folios.map((folio) => (
          <Press
            key={folioKey(folio)}
            role="option"
            label={joined(' · ', folio.SchemeName, folio.FolioNo)}
            disabled={isTaken(folio)}
            onPress={() => onPick(folio)}
            style={[goalStyles.inset, goalStyles.spread, { backgroundColor: Colors.shadowmediumblue }]}
          >
            <FolioLine folio={folio} taken={isTaken(folio)} />
          </Press>
        ))}
        {!folios.length && (
          <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center]}>
            {t('No live folios found for this customer.')}
          </Text>
        )}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({ head: { paddingLeft: 16 } });
