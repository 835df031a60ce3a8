import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { RadioButtons } from '@/components/forms/fields/RadioButtons';
import { useTheme } from '@/theme';

import { CustomPicker } from './CustomPicker';
import { DateBoxes } from './DateBoxes';
import { say, type Row } from './description';
import { Label } from './Label';
import { FixedRow, NumberRow } from './NumberRow';

type Texts = Record<string, string>;
type Held = { texts: Texts; change: (changed: Texts) => void };

/** The inputs of a calculator, drawn from their description. */
export const Rows = ({ rows, ...held }: Held & { rows: readonly Row[] }) =>
  rows.map((row, index) => <OneRow key={index} row={row} {...held} />);

function OneRow({ row, texts, change }: Held & { row: Row }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();

  if (row.kind === 'fixed') return <FixedRow label={say(t, row.label)} text={t(row.text)} />;
  if (row.kind === 'dates') {
    const end = new Date(Number(texts[row.end]));
    return (
      <DateBoxes
        start={new Date(Number(texts[row.start]))}
        end={end}
        latestStart={end}
        onChange={(span) =>
          change({ [row.start]: String(span.start.getTime()), [row.end]: String(span.end.getTime()) })
        }
      />
    );
  }
  if (row.kind === 'note') {
    return (
      <View style={[styles.notes, { backgroundColor: Colors.shadowmediumblue }]}>
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t(row.text)}</Text>
      </View>
    );
  }
  if (row.kind === 'notes') {
    return (
      <View style={[styles.notes, { backgroundColor: Colors.lightOrange }]}>
        <Label style={[Fonts.fw600, { color: Colors.darkOrange }]}>{t(row.heading)}</Label>
        {row.lines.map((line) => (
          <View key={line} style={styles.note}>
            <FontAwesome5 name="star-of-life" size={6} color={Colors.darkOrange} style={styles.bullet} />
            <Text style={[Fonts.tiny, Fonts.textblue, Layout.fill]}>{t(line)}</Text>
          </View>
        ))}
      </View>
    );
  }

  const label = say(t, row.label);
  const held = texts[row.key] ?? '';
  const hold = (text: string) => change({ [row.key]: text });
  if (row.kind === 'list')
    return (
      <CustomPicker inline label={label} items={row.options} selectedValue={held} onValueChange={hold} />
    );
  if (row.kind === 'radio') {
    const options = row.options.map((option) => ({ ...option, label: say(t, option.label) }));
    return (
      <View>
        <Label>{label}</Label>
        <RadioButtons
          hideLabel
          label={label}
          options={options}
          value={held}
          onChange={hold}
          direction={row.direction}
        />
      </View>
    );
  }
  const { switches } = row;
  return (
    <NumberRow
      input={row}
      held={held}
      hold={hold}
      onLabel={switches && (() => change({ [switches[0]]: switches[1] }))}
    />
  );
}

const styles = StyleSheet.create({
  notes: { marginTop: 4, padding: 14, gap: 6, borderRadius: 14 },
  note: { flexDirection: 'row', gap: 8 },
  bullet: { marginTop: 6 },
});
