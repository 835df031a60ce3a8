import { useEffect, useRef, type ComponentType, type ReactElement } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { hexToRgbA, useTheme } from '@/theme';

import { Button } from './Button';

export type Chip = {
  key: number;
  /** Looked up in the translations. */
  label: string;
  /** At least: a longer label widens its chip. */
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

const WIDTH = 135;
const GAP = 8;

/** A row of chips, one of them chosen. */
export function HorizontalScroll<Entry extends Chip>({ data, selected, onClick }: Props<Entry>) {
  const { Colors, Fonts, Gutters } = useTheme();
  const row = useRef<ScrollView>(null);

  // A choice made earlier may lie beyond the edge. Later ones are made by hand, in sight.
  const before = data.slice(0, Math.max(0, data.findIndex(({ key }) => key === selected) - 1));
  const start = useRef(before.reduce((x, { width = WIDTH }) => x + width + GAP, 0));
  useEffect(() => {
    if (start.current) row.current?.scrollTo({ x: start.current, animated: false });
  }, []);

  return (
    <ScrollView
      ref={row}
      horizontal
      keyboardShouldPersistTaps="handled"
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
              { minWidth: chip.width ?? WIDTH },
              !isSelected && {
                backgroundColor: 'transparent',
                borderWidth: 1,
                borderColor: hexToRgbA(Colors.black, 0.2),
              },
            ]}
            style={chip.customPadding === undefined ? Gutters.tinyPadding : { padding: chip.customPadding }}
            textStyle={[
              Fonts.ltiny,
              !isSelected && Fonts.textnumber,
              chip.fontSize !== undefined && { fontSize: chip.fontSize },
            ]}
          />
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: GAP, paddingLeft: 5, paddingRight: 8, paddingVertical: 4 },
  chip: { borderRadius: 22 },
});
