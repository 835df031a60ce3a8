import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { layout } from '../../shared/layout';
import { pickerSteps, type VehicleData } from './vehicleData';

type Props = {
  regNo?: string | null;
  data: VehicleData;
  isNew: boolean;
  /** Opens the picker at a step. */
  onPick: (step: number) => void;
  onEditNumber: () => void;
};

/** The number plate, and what is known of the vehicle for the user to check. */
export function VehicleRows({ regNo, data, isNew, onPick, onEditNumber }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const rows = [
    ['Manufacturer', data.manufacturer, pickerSteps.manufacturer],
    ['Model & Variant', `${data.model} ${data.variant}`.trim(), pickerSteps.model],
    isNew
      ? ([
          'Date of Manufacturing',
          getMomentDate(data.registeredYear, 'MMM, YYYY'),
          pickerSteps.year,
        ] as const)
      : ([
          'Registration Date',
          getMomentDate(data.registeredYear, 'MMM DD, YYYY'),
          pickerSteps.year,
        ] as const),
  ] as const;

  return (
    <>
      <View style={[cardStyle, layout.flush, styles.plate, { borderColor: Colors.textGray800 }]}>
        <View aria-hidden style={[styles.country, { backgroundColor: Colors.altprimary }]}>
          <Text style={[Fonts.micro, Fonts.bold]}>IND</Text>
        </View>
        <Text style={[Fonts.regular, Fonts.bold, Fonts.textblue, Fonts.uppercase, styles.number]}>
          {regNo || '-'}
        </Text>
        <Press entry label={t('Edit number')} onPress={onEditNumber} style={styles.pencil}>
          <Ionicons name="pencil" size={18} color={Colors.textLink} />
        </Press>
      </View>
      <View>
        <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>{t('Before we continue,')}</Text>
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
          {t('Let’s verify a few details first...')}
        </Text>
      </View>
      <View style={[cardStyle, layout.flush]}>
        {rows.map(([label, value, step], index) => (
          <Press
            key={label}
            entry
            label={`${t(label)}, ${value || '-'}`}
            onPress={() => onPick(step)}
            style={[
              layout.row,
              styles.row,
              index > 0 && { borderTopWidth: 1, borderColor: Colors.shadowmediumblue },
            ]}
          >
            <Text style={[Fonts.ltiny, Fonts.textnumber, styles.label]}>{t(label)}</Text>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, Fonts.right, layout.fill]}>
              {value || '-'}
            </Text>
            <Ionicons name="chevron-forward" size={16} color={Colors.shadowlightblue} />
          </Press>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  plate: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1.5,
    borderRadius: 12,
  },
  country: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: 7 },
  number: { paddingLeft: 14, letterSpacing: 1.5 },
  pencil: { minHeight: 52, alignItems: 'center' },
  row: { minHeight: 54, paddingLeft: 16, paddingRight: 10, paddingVertical: 8 },
  label: { maxWidth: '50%' },
});
