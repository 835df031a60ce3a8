import dayjs from 'dayjs';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { List } from '@/components/ui/List';
import { useTheme } from '@/theme';
import { short } from '@/translations';

import { boxBorder } from '../frame/boxes';
import type { DatedRow } from './plans';

/** A replay day by day. It scrolls inside the page and draws only the lines in sight. */
export const DatedTable = memo(function DatedTable({
  heads,
  rows,
}: {
  heads: readonly string[];
  rows: readonly DatedRow[];
}) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { height } = useWindowDimensions();
  const text = [heads.length > 3 ? Fonts.microB : Fonts.tiny, Fonts.textblue, Fonts.center];

  const line = (cells: readonly string[], ground: string, isHead = false) => (
    <View role="row" style={[styles.line, { backgroundColor: ground }]}>
      {cells.map((cell, column) => (
        <Text key={column} style={[text, isHead && Fonts.fw600, column ? styles.cell : styles.date]}>
          {cell}
        </Text>
      ))}
    </View>
  );

  return (
    <View role="table" style={[styles.table, { height: height * 0.4, backgroundColor: Colors.white }]}>
      {line(
        ['Date', ...heads].map((head) => t(short(head))),
        Colors.secondary,
        true,
      )}
      <List
        nestedScrollEnabled
        data={rows}
        renderItem={({ item, index }) =>
          line(
            [dayjs(item.time).format('DD MMM YYYY'), ...item.cells],
            index % 2 ? Colors.shadowmediumblue : Colors.white,
          )
        }
      />
    </View>
  );
});

const styles = StyleSheet.create({
  table: { borderWidth: 1, borderColor: boxBorder, borderRadius: 16, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, paddingVertical: 9 },
  date: { flex: 1.2 },
  cell: { flex: 1 },
});
