import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { useChain } from '@/components/forms/FormScroll';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { containing, termOf } from '@/graphql/filters';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { alpha, Icon, INK, NAVY } from '@/theme/workspace';
import { joined } from '@/utils/string';

import { FieldLabel, TextField } from '../shared/fields';
import { SLATE } from '../shared/styles';
import { REFERRERS } from './documents';
import type { Referrer } from './entries';

type Props = { value?: Referrer; onSelect: (referrer?: Referrer) => void };

export function ReferredByPicker({ value, onSelect }: Props) {
  if (!value) return <Search onSelect={onSelect} />;
  return (
    <View>
      <FieldLabel label="Referred by" />
      <View style={styles.chosen}>
        <Person name={value.FullName || 'Customer'} mobile={value.Mobile} />
        <Press entry label="Clear referrer" onPress={() => onSelect(undefined)} style={styles.clear}>
          <Icon name="x" color={SLATE} />
        </Press>
      </View>
    </View>
  );
}

function Search({ onSelect }: Pick<Props, 'onSelect'>) {
  const { Fonts } = useTheme();
  const [typed, setTyped] = useState('');
  const term = termOf(typed);
  const Filters = {
    ...(term && { Conditions: containing(term, 'FullName', 'Mobile') }),
    Sort: [{ Field: 'FullName', Order: 'asc' as const }],
    Pagination: { Skip: 0, Count: 8 },
  };
  const found = useRead(REFERRERS, { Filters }, { fetchPolicy: 'cache-and-network', silent: true });
  const customers = found.rows.flatMap(({ User }) => User ?? []);
  const chain = useChain();
  const all = useRef<View>(null);

  return (
    // The field is the last of its form: what is found would stand behind the keyboard.
    <View ref={all} onLayout={() => term && chain?.reveal(all.current)}>
      <TextField
        label="Referred by (existing customer)"
        placeholder="Search customer by name or mobile…"
        value={typed}
        onChangeText={setTyped}
      />
      {!!term && (
        <View style={styles.results}>
          {customers.map(({ Id, FullName, Mobile }) => (
            <Press
              key={Id}
              role="option"
              label={joined(', ', FullName || 'Unnamed', Mobile)}
              onPress={() => onSelect({ Id, FullName, Mobile })}
            >
              <Person name={FullName || 'Unnamed'} mobile={Mobile} />
            </Press>
          ))}
          {!customers.length &&
            (found.state === 'loading' ? (
              <Spinner small color={NAVY} style={styles.nothing} />
            ) : (
              <Text style={[Fonts.ltiny, Fonts.center, styles.nothing, { color: SLATE }]}>
                No matching customers.
              </Text>
            ))}
        </View>
      )}
    </View>
  );
}

function Person({ name, mobile }: { name: string; mobile: string | null }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.person}>
      <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw600, { color: INK }]}>
        {name}
      </Text>
      {!!mobile && <Text style={[Fonts.tiny, { color: SLATE }]}>{mobile}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  chosen: { flexDirection: 'row', alignItems: 'center', borderRadius: 12, backgroundColor: alpha(NAVY, 0.1) },
  clear: { alignItems: 'center', marginLeft: 'auto' },
  person: { flexShrink: 1, paddingHorizontal: 12, paddingVertical: 6 },
  results: { marginTop: 6, borderWidth: 1, borderColor: grey.line, borderRadius: 12 },
  nothing: { padding: 14 },
});
