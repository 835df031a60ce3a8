import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { family } from '@/platform/font';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

type Props = { currentStep: number; totalSteps: number; stepNames?: readonly string[] };

const ahead = '#393A9B';

/** Numbered circles joined by lines, filled up to the current step. Made for a coloured ground. */
export function Stepper({ currentStep, totalSteps, stepNames }: Props) {
  const { Colors, Fonts, FontSize, Gutters } = useTheme();
  const named = totalSteps === 3;

  return (
    <View style={[Gutters.largeHMargin, Gutters.defBMargin]}>
      <View style={styles.row}>
        {Array.from({ length: totalSteps }, (_, step) => {
          const done = step < currentStep;
          const current = step === currentStep;
          const border = done ? Colors.secondary : current ? palette.leaf : ahead;
          return (
            <Fragment key={step}>
              <View
                style={[styles.step, current && styles.front]}
                aria-current={current ? 'step' : undefined}
              >
                <View style={[styles.circle, { borderColor: border }, done && styles.done]}>
                  {current && <View style={[styles.halo, { borderColor: Colors.white }]} />}
                  <Text style={[styles.number, Fonts.white, { fontSize: FontSize.ssmall }]}>{step + 1}</Text>
                </View>
                {named && (
                  <Text style={[Fonts.microB, Fonts.white, Fonts.center, styles.name]}>
                    {stepNames?.[step]}
                  </Text>
                )}
              </View>
              {step < totalSteps - 1 && (
                <View
                  style={[
                    styles.line,
                    { backgroundColor: done ? palette.leaf : ahead },
                    named && styles.raised,
                  ]}
                />
              )}
            </Fragment>
          );
        })}
      </View>
      {!named && stepNames && (
        <Text style={[Fonts.small, Fonts.fw500, Fonts.white, Fonts.center, Gutters.defTMargin]}>
          {stepNames[currentStep]}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  step: { alignItems: 'center' },
  front: { zIndex: 1 },
  circle: {
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // Green alone is hardly seen on the header's blue. The ring reaches the circle, where the lines end.
  halo: { position: 'absolute', inset: -4, borderRadius: 24, borderWidth: 3 },
  done: { backgroundColor: palette.leaf },
  number: { fontFamily: family('Poppins-Bold') },
  name: { marginTop: 4 },
  line: { flex: 1, height: 2 },
  raised: { marginBottom: 24 },
});
