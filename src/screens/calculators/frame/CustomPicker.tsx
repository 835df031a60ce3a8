import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { boxBorder, boxes } from './boxes';
import { say, type Option } from './description';
import { Label } from './Label';

type Props = {
  label: string;
  /** Written above the box, where that is not the label itself. */
  caption?: string;
  items: readonly Option[];
  selectedValue: string;
  onValueChange: (value: string) => void;
  /** The list opens under the box and pushes the page down, not over the whole screen. */
  inline?: boolean;
};

export function CustomPicker({ label, caption = label, items, selectedValue, onValueChange, inline }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [open, setOpen] = useState(false);
  const chosen = say(t, items.find(({ value }) => value === selectedValue)?.label ?? 'Select...');

  const list = items.map((item) => {
    const selected = item.value === selectedValue;
    const choose = () => {
      setOpen(false);
      onValueChange(item.value);
    };
    return (
      <Press
        key={item.value}
        role="option"
        label={say(t, item.label)}
        selected={selected}
        onPress={choose}
        style={[styles.item, selected && { backgroundColor: Colors.shadowmediumblue }]}
      >
        <Label style={[Layout.fill, selected ? [Fonts.fw600, Fonts.link] : Fonts.fw300]}>
          {say(t, item.label)}
        </Label>
        {selected && <Ionicons name="checkmark" size={20} color={Colors.textLink} />}
      </Press>
    );
  });

  return (
    <View style={boxes.labelled}>
      <Label>{caption}</Label>
      <Press
        label={`${label}, ${chosen}`}
        expanded={open}
        onPress={() => setOpen(!open)}
        style={[boxes.box, styles.box]}
      >
        <Label style={Layout.fill}>{chosen}</Label>
        <Ionicons name={open ? 'chevron-up' : 'chevron-down'} size={18} color={Colors.grey} />
      </Press>
      {inline ? (
        open && <View style={styles.list}>{list}</View>
      ) : (
        <FullScreen open={open} close={() => setOpen(false)} title={label} color={Colors.white}>
          {list}
        </FullScreen>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: 8 },
  list: {
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: boxBorder,
    borderRadius: 12,
    overflow: 'hidden',
  },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 13,
    borderBottomWidth: 1,
    borderColor: boxBorder,
  },
});
