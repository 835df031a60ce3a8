import Ionicons from '@expo/vector-icons/Ionicons';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { chosenGround, grey } from '@/components/forms/fields/fieldStyles';
import { getLabel, type RowProps } from '@/components/forms/picker/settings';
import { AmcLogo } from '@/components/ui/AmcLogo';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';

const codePaths = ['MfAmc.MfuAmc', 'MfuScheme.FundCode', 'MfuAmc', 'FundCode'];

/** A picker's row with the fund house's logo. */
export function AmcOptionItem<Row>({ props, item, chosen, closeModal, debounce }: RowProps<Row>) {
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const text = getLabel(item, props.disp ?? props.dispKey, props.separator);
  const choose = () => {
    Keyboard.dismiss();
    (closeModal ?? nav.goBack)();
    props.onFormChange?.(item as never);
  };
  return (
    <Press
      label={text}
      role="option"
      selected={chosen}
      onPress={() => debounce(choose)}
      style={[
        layout.row,
        styles.row,
        chosen && { borderColor: Colors.success, backgroundColor: chosenGround },
      ]}
    >
      <View style={styles.logo}>
        <AmcLogo FundCode={codePaths.map((path) => getLabel(item, path)).find(Boolean)} size={40} />
      </View>
      <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, layout.fill]}>
        {text}
      </Text>
      {chosen && <Ionicons name="checkmark-circle-sharp" size={22} color={Colors.success} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderWidth: 1,
    borderColor: grey.line,
    borderRadius: 14,
  },
  logo: { width: 40, height: 40, borderRadius: 10, backgroundColor: grey.ground },
});
