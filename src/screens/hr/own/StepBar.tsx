import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { useTheme } from '@/theme';

import { accents } from '../tones';
import { layout, Words } from '../words';

const STEPS = ['GPS Location', 'Selfie', 'Confirm'];

/** How far a punch has come. The selfie counts as done also while it is looked at again. */
export function StepBar({ step, hasSelfie }: { step: number; hasSelfie?: boolean }) {
  const { t } = useTranslation();
  const { white } = useTheme().Colors;
  const line = (after: number) => {
    const color =
      after < 1 || after >= STEPS.length ? 'transparent' : step > after ? accents.green : grey.line;
    return <View style={[styles.line, { backgroundColor: color }]} />;
  };
  return (
    <View style={styles.steps}>
      {STEPS.map((label, at) => {
        const number = at + 1;
        const done = step > number || (number === 2 && hasSelfie);
        const current = step === number;
        return (
          <View key={label} style={layout.fill}>
            <View style={styles.track}>
              {line(at)}
              <View
                style={[
                  styles.dot,
                  { backgroundColor: done ? accents.green : current ? accents.blue : grey.line },
                ]}
              >
                {done ? (
                  <Ionicons name="checkmark" size={16} color={white} aria-hidden />
                ) : (
                  <Words kind="label" color={current ? white : grey.caption}>
                    {number}
                  </Words>
                )}
              </View>
              {line(number)}
            </View>
            <Words center kind={current ? 'label' : 'note'} color={current ? accents.blue : undefined}>
              {t(label)}
            </Words>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row' },
  track: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  line: { flex: 1, height: 2 },
  dot: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
});
