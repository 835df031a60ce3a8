import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';

type Props = { label: string; value: string; total?: boolean };

/** A line of a bill; its last one is the `total`. */
export function BillLine({ label, value, total }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[layout.row, total && [styles.total, { borderColor: Colors.skyblue }]]}>
      <Text style={[Fonts.ssmall, total ? [Fonts.fw600, Fonts.textblue] : Fonts.textnumber, layout.fill]}>
        {label}
      </Text>
      <Text
        style={
          total
            ? [Fonts.lsmall, Fonts.bold, { color: Colors.gain }]
            : [Fonts.ssmall, Fonts.fw500, Fonts.textblue]
        }
      >
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ total: { paddingTop: 8, borderTopWidth: 1 } });
