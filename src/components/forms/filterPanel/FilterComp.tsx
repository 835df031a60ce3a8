import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useDeferredValue, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View, type LayoutChangeEvent } from 'react-native';

import { Press } from '@/components/ui/Press';
import type { FieldValues } from '@/graphql/filters';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { equals, getValForKey } from '@/utils/string';

import { useForm } from '../formState/useForm';
import { FieldChip, type PanelValues } from './FieldChip';
import { isChosen, type Choice, type FilterVal, type PanelField } from './fields';

type Props = {
  fields: readonly PanelField[];
  filterVal: FilterVal;
  setFilterVal: (filterVal: FilterVal) => void;
  /** Keeps the filter on the phone under this name. */
  persistName?: string;
  sortArr?: readonly Choice[];
};

/** The row of chips above a list. `useFilters` turns what is chosen into the list's `Filters`. */
export const FilterComp = memo(function FilterComp(props: Props) {
  // A kept filter and a passing one are two forms.
  return <Panel key={props.persistName ?? ''} {...props} />;
});

function copyOf(values: FieldValues): FieldValues {
  const { Type } = values;
  return Array.isArray(Type) ? { ...values, Type: [...new Set<unknown>(Type)] } : { ...values };
}

function Panel({ fields, filterVal, setFilterVal, persistName, sortArr }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const role = useMe()?.Role;
  const { control, formState, watch, setValue, reset } = useForm<PanelValues>({
    mode: 'onChange',
    persistName,
  });
  const { initted } = formState;
  // The list waits for the defaults, not for the other chips.
  const showsAll = useDeferredValue(initted, false);
  const values = watch();

  const handed = useRef<FieldValues>(undefined);
  useEffect(() => {
    if (!initted) return;
    const { fieldVals, __initted } = filterVal;
    // A kept form has its own values; any other takes those that the screen brings.
    if (!persistName && fieldVals !== handed.current) {
      for (const [name, value] of Object.entries(fieldVals)) {
        if (!equals(value, watch(name))) setValue(name, value);
      }
    }
    // Values that came after this drawing, such as the chips' defaults, are handed over by the next one.
    if (values !== watch()) return;
    const now = copyOf(values);
    if (__initted && handed.current && equals(now, handed.current)) return;
    handed.current = now;
    setFilterVal({ fieldVals: now, __initted: true });
  }, [initted, values, filterVal, persistName, setFilterVal, setValue, watch]);

  const resetAll = () => {
    reset();
    handed.current = {};
    setFilterVal({ fieldVals: handed.current, __initted: true });
  };

  // What the list is narrowed by stands in sight, also when its chip is far along the row.
  const row = useRef<ScrollView>(null);
  const widths = useRef(new Map<string, number>());
  const reveal = ({ name }: PanelField, chosen: boolean, { nativeEvent: { layout } }: LayoutChangeEvent) => {
    const isNews = widths.current.get(name) !== layout.width;
    widths.current.set(name, layout.width);
    if (chosen && isNews) row.current?.scrollTo({ x: Math.max(layout.x - 12, 0), animated: true });
  };

  const valueOf = (field: PanelField) => getValForKey(values, field.name);
  const isFiltered = fields.some((field) => field.type !== 'DateRange' && isChosen(valueOf(field)));

  return (
    <View style={styles.bar}>
      {/* Beside the chips, not among them: it stays in sight however far they are scrolled. */}
      {isFiltered && (
        <Press label={t('Reset All')} onPress={resetAll} style={styles.reset}>
          <View style={[styles.resetPill, { backgroundColor: Colors.primary }]}>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white]}>{t('Reset All')}</Text>
            <Ionicons name="close" size={16} color={Colors.white} />
          </View>
        </Press>
      )}
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.chips, isFiltered && styles.afterReset]}
      >
        {/* A chip brings its default into the form, so it waits until the saved values are there. */}
        {initted &&
          fields.map((field) => {
            if (field.role && !isRoleGreaterOrEqual(role, field.role)) return null;
            if (!showsAll && !('defaultValue' in field)) return null;
            return (
              <View key={field.name} onLayout={(event) => reveal(field, isChosen(valueOf(field)), event)}>
                <FieldChip
                  field={field}
                  value={valueOf(field)}
                  control={control}
                  sortArr={sortArr}
                  order={filterVal}
                />
              </View>
            );
          })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 52 },
  chips: { gap: 8, paddingHorizontal: 16, paddingVertical: 4, alignItems: 'center' },
  afterReset: { paddingLeft: 2 },
  reset: { marginLeft: 16, marginRight: 6 },
  resetPill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 12,
    borderRadius: 18,
  },
});
