import { LinearGradient } from 'expo-linear-gradient';
import { useDeferredValue, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useStayOffline } from '@/entries/useStayOffline';
import { together } from '@/hooks/useRead';
import { SchemeSearch } from '@/screens/funds/shared/SchemeSearch';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { amountOf } from '@/utils/amounts';

import { boxes } from '../frame/boxes';
import { CustomPicker } from '../frame/CustomPicker';
import { DateBoxes } from '../frame/DateBoxes';
import { optionsOf } from '../frame/description';
import type { CalculatorProps } from '../frame/Frame';
import { Label } from '../frame/Label';
import { RangeInput } from '../frame/RangeInput';
import { DatedTable } from './DatedTable';
import { dateGrid, frequencies, lastYears, type Frequency } from './dateGrid';
import type { Plan } from './plans';
import { Results } from './Results';
import { useNavSeries } from './useNavSeries';

const periods = [
  { value: '1', label: ['1', 'Year'] },
  { value: '3', label: ['3', 'Years'] },
  { value: '5', label: ['5', 'Years'] },
  { value: 'Custom', label: 'Custom' },
];

/** Replays a plan on the NAVs that schemes really had. Typing an amount asks the server nothing. */
export function Backtest({ plan, handleBackPress }: CalculatorProps & { plan: Plan }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [isins, setIsins] = useState<Record<number, string | undefined>>({});
  const [amounts, setAmounts] = useState(plan.initial);
  const [frequency, setFrequency] = useState<Frequency>('Monthly');
  const [period, setPeriod] = useState('1');
  const [span, setSpan] = useState(() => lastYears(1));
  useStayOffline();

  const days = useMemo(
    () => dateGrid(span.start, span.end, frequency).map((day) => day.toISOString()),
    [span, frequency],
  );
  const source = useNavSeries(isins[0], days);
  const target = useNavSeries(isins[1], days);
  // The typed digit stands in its box before five years of days are worked through.
  const settled = useDeferredValue(amounts);
  const outcome = useMemo(
    () => plan.replay(settled, source.points, target.points),
    [plan, settled, source.points, target.points],
  );
  const lacksScheme = plan.schemes.length > 1 && !(isins[0] && isins[1]);
  const twice = !!isins[0] && isins[0] === isins[1];

  const captionOf = (label: string) => `${t(label)}\u00a0:`;
  const choosePeriod = (chosen: string) => {
    setPeriod(chosen);
    if (chosen !== 'Custom') setSpan(lastYears(Number(chosen)));
  };

  const results = lacksScheme ? (
    <Text style={[Fonts.ssmall, Fonts.link, Fonts.center, styles.wait]}>
      {t('Pick source + target schemes to run the STP backtest.')}
    </Text>
  ) : twice ? null : (
    <Loaded block read={together(source, target)}>
      {outcome && <Results outcome={outcome} span={outcome.span ?? span} />}
    </Loaded>
  );

  return (
    <LinearGradient colors={['#e5e9f2', Colors.white]} style={Layout.fill}>
      <ScreenHeader headerName={`${plan.name} ${t('Calculator')}`} onPress={handleBackPress} />
      <View style={[styles.schemes, { backgroundColor: Colors.white }]}>
        {plan.schemes.map(({ label, placeholder }, index) => (
          <View key={placeholder}>
            {label ? <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber]}>{t(label)}</Text> : null}
            <SchemeSearch
              placeholder={placeholder}
              onSelectScheme={({ Isin }) => {
                Keyboard.dismiss();
                setIsins({ ...isins, [index]: Isin || undefined });
              }}
            />
          </View>
        ))}
        {twice && (
          <Text role="alert" style={[Fonts.tiny, Fonts.error]}>
            {t('Source and target must differ.')}
          </Text>
        )}
      </View>
      <FormScroll contentContainerStyle={styles.content}>
        {plan.inputs.map(({ key, label, unit, max }) => (
          <View key={key} style={styles.input}>
            <Label style={Layout.fill}>{captionOf(label)}</Label>
            <RangeInput
              label={t(label)}
              unit={unit}
              value={String(amounts[key])}
              onChange={(text) =>
                setAmounts({ ...amounts, [key]: Math.min(max, Math.max(0, amountOf(text))) })
              }
              style={styles.box}
            />
          </View>
        ))}
        <View style={boxes.pair}>
          <View style={Layout.fill}>
            <CustomPicker
              label={t('Frequency')}
              caption={captionOf('Frequency')}
              items={optionsOf(...frequencies)}
              selectedValue={frequency}
              onValueChange={(chosen) => setFrequency(chosen as Frequency)}
            />
          </View>
          <View style={Layout.fill}>
            <CustomPicker
              label={t('Period')}
              caption={captionOf('Period')}
              items={periods}
              selectedValue={period}
              onValueChange={choosePeriod}
            />
          </View>
        </View>
        {period === 'Custom' && <DateBoxes {...span} onChange={setSpan} />}
        {results}
        {outcome && <DatedTable heads={plan.heads} rows={outcome.rows} />}
      </FormScroll>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  schemes: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    gap: 6,
    boxShadow: shadows.card,
  },
  content: { gap: 12, paddingBottom: 100 },
  input: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  box: { width: 132 },
  wait: { paddingVertical: 24 },
});
