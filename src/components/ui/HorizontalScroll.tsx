import type { ComponentType, ReactElement } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { hexToRgbA, useTheme } from '@/theme';

import { Button } from './Button';

export type Chip = {
  key: number;
  /** Looked up in the translations. */
  label: string;
  width?: number;
  customPadding?: number;
  fontSize?: number;
  Icon?: ReactElement | ComponentType;
  disabled?: boolean;
};

type Props<Entry extends Chip> = {
  data: readonly Entry[];
  /** Key of the chip that is chosen. */
  selected?: number;
  onClick: (chip: Entry) => void;
  type?: 'tag';
};

/** A row of chips, one of them chosen. */
export function HorizontalScroll<Entry extends Chip>({ data, selected, onClick }: Props<Entry>) {
  const { Colors, Fonts, Gutters } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {data.map((chip) => {
        const isSelected = chip.key === selected;
        return (
          <Button
            key={chip.key}
            text={chip.label}
            Icon={chip.Icon}
            disabled={chip.disabled}
            selected={isSelected}
            onClick={() => onClick(chip)}
            ripple={{ color: '#f7f7f7' }}
            containerStyle={[
              styles.chip,
              { width: chip.width ?? 135 },
              !isSelected && {
                backgroundColor: 'transparent',
                borderWidth: 1,
                borderColor: hexToRgbA(Colors.black, 0.2),
              },
            ]}
            style={chip.customPadding === undefined ? Gutters.tinyPadding : { padding: chip.customPadding }}
            textStyle={[
              Fonts.ltiny,
              { color: isSelected ? Colors.white : Colors.primary },
              chip.fontSize !== undefined && { fontSize: chip.fontSize },
            ]}
          />
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  chips: { gap: 8, paddingLeft: 5, paddingRight: 8, paddingVertical: 4 },
  chip: { borderRadius: 22 },
});
