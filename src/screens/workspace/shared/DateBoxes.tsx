import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { useTheme } from '@/theme';
import { Icon, INK, NAVY } from '@/theme/workspace';
import { toDateStr, writeDay } from '@/utils/dates';

import { card, SLATE } from './styles';

/** Its ends are independent: "From" may lie after "To". */
export type Range = { From: Date; To: Date };

export const rangeVariables = ({ From, To }: Range) => ({
  StartDate: toDateStr(From),
  EndDate: toDateStr(To),
});

/** The chosen range. Until there is one it goes by today, also when the page stays open overnight. */
export function useRange(rangeOn: (today: Date) => Range) {
  const today = useDay();
  const [chosen, choose] = useState<Range>();
  return [chosen ?? rangeOn(new Date(today)), choose] as const;
}

export function DateBoxes({ range, onChange }: { range: Range; onChange: (range: Range) => void }) {
  const { Fonts } = useTheme();
  const [picking, setPicking] = useState<{ end: keyof Range; today: Date }>();
  return (
    <View style={styles.row}>
      {(['From', 'To'] as const).map((end) => (
        <Press
          key={end}
          label={`${end}, ${writeDay(range[end])}`}
          onPress={() => setPicking({ end, today: new Date() })}
          style={[card, styles.box]}
        >
          <Icon name="calendar" color={NAVY} />
          <View style={styles.words}>
            <Text style={[Fonts.microB, Fonts.fw500, { color: SLATE }]}>{end}</Text>
            <Text style={[Fonts.ltiny, Fonts.fw600, { color: INK }]}>{writeDay(range[end])}</Text>
          </View>
        </Press>
      ))}
      {picking && (
        <DatePanel
          value={range[picking.end]}
          display="calendar"
          maxDate={picking.today}
          onSet={(day) => {
            setPicking(undefined);
            onChange({ ...range, [picking.end]: day });
          }}
          onDismiss={() => setPicking(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  box: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8, borderRadius: 14 },
  words: { flex: 1 },
});
