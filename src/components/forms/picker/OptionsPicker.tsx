import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { plainText } from '@/utils/string';

import { chosenGround } from '../fields/fieldStyles';
import { rowParts, type ListProps, type Values } from './settings';
import { useChoice } from './useChoice';

/** Letters of a word that half a line holds. */
const LONGEST = 17;

/** Fixed choices, two to a line where their words allow it. */
export function OptionsPicker({ props, closeModal, leave }: ListProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const close = closeModal ?? leave ?? (() => {});
  const { isChosen, choose, debounce, items, settings } = useChoice(props, close);
  const { options = [], label, RenderItem, renderButton: Foot, multi } = settings;
  const textOf = (item: Values) => rowParts(settings, item).join(settings.separator ?? ' | ');
  const long = options.some((item) =>
    textOf(item)
      .split(/\s/)
      .some((word) => word.length > LONGEST),
  );

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      {label ? (
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
          {t(label)}
        </Text>
      ) : null}
      <View role={multi ? 'group' : 'radiogroup'} accessibilityLabel={label} style={styles.grid}>
        {options.map((item, index) => (
          <View key={plainText(item[settings.itemKey]) || index} style={long ? styles.whole : styles.half}>
            {RenderItem ? (
              <RenderItem
                props={settings}
                item={item}
                index={index}
                chosen={isChosen(item)}
                closeModal={closeModal}
                debounce={debounce}
                items={items}
              />
            ) : (
              <Chip text={textOf(item)} chosen={isChosen(item)} multi={multi} onPress={() => choose(item)} />
            )}
          </View>
        ))}
      </View>
      {Foot && <Foot closeModal={closeModal} close={close} />}
    </ScrollView>
  );
}

type ChipProps = { text: string; chosen: boolean; multi?: boolean; onPress: () => void };

function Chip({ text, chosen, multi, onPress }: ChipProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press
      label={text}
      role={multi ? 'checkbox' : 'radio'}
      checked={chosen}
      onPress={onPress}
      style={[
        styles.chip,
        { borderColor: Colors.mediumblue },
        chosen && { backgroundColor: chosenGround, borderColor: Colors.secondary },
      ]}
    >
      <View style={styles.row}>
        <Text style={[Fonts.ssmall, Fonts.textblue, styles.text, chosen && Fonts.fw600]}>{text}</Text>
        {chosen && <Ionicons name="checkmark-circle-sharp" size={20} color={Colors.success} />}
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 8, paddingHorizontal: 12, paddingBottom: 16, gap: 16 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  half: { width: '50%', padding: 5 },
  whole: { width: '100%', padding: 5 },
  chip: {
    flex: 1,
    minHeight: 52,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 12,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flex: 1 },
});
