import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { Press } from '@/components/ui/Press';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useBackButton } from '@/hooks/useBackButton';
import { useTheme } from '@/theme';
import { Animated, GREEN, Icon, INK, MUTED, NAVY, sectionIn, type IconName } from '@/theme/workspace';

import { useWorkspace } from '../../frame/useWorkspace';
import { Gradient, type Stops } from '../../kit/Gradient';
import { PageHeader } from '../../kit/PageHeader';
import { IconTile, page, SLATE } from '../../kit/pieces';
import { Journey, Recommend, Vault } from './steps';
import { BLANK, type Worksheet } from './worksheet';

const STEPS = ['Customer Meeting', 'Recommend Solutions', 'Lumora Progress'];

export default function CustomerMeetingPage() {
  const { Colors } = useTheme();
  const { back } = useWorkspace();
  const [step, setStep] = useState(0);
  const [sheet, setSheet] = useState(BLANK);
  const saved = step === STEPS.length;
  const chosen = sheet.products.length;

  const change = (part: Partial<Worksheet>) => setSheet((held) => ({ ...held, ...part }));
  const next = () => setStep(step + 1);
  const stepBack = () => (step === 0 || saved ? back() : setStep(step - 1));
  useBackButton(stepBack);

  if (saved) return <Saved onBack={back} />;
  const footer = (
    <ScreenFoot>
      {step === 0 && (
        <Onward text="Recommend Solutions" icon="chevron-right" colors={[GREEN, '#2ea05a']} onPress={next} />
      )}
      {step === 1 && (
        <Onward
          text={`View Lumora Progress (${chosen} selected)`}
          colors={['#4f6ef7', NAVY]}
          disabled={!chosen}
          onPress={next}
        />
      )}
      {step === 2 && <Onward text="Save & Update Dashboard" onPress={next} />}
    </ScreenFoot>
  );
  return (
    <View style={page}>
      <PageHeader onBack={stepBack}>
        <View
          accessible
          aria-label={`Step ${step + 1} of ${STEPS.length}, ${STEPS[step]}`}
          style={styles.steps}
        >
          {STEPS.map((title, at) => (
            <View
              key={title}
              style={[
                styles.step,
                { width: at === step ? 24 : 8, opacity: at > step ? 0.25 : 1, backgroundColor: Colors.white },
              ]}
            />
          ))}
        </View>
      </PageHeader>
      <FormScroll key={step} footer={footer} contentContainerStyle={styles.content}>
        {step === 0 && <Vault sheet={sheet} change={change} />}
        {step === 1 && <Recommend sheet={sheet} change={change} />}
        {step === 2 && <Journey sheet={sheet} change={change} />}
      </FormScroll>
    </View>
  );
}

type OnwardProps = { text: string; icon?: IconName; colors?: Stops; disabled?: boolean; onPress: () => void };

function Onward({ text, icon, colors, disabled, onPress }: OnwardProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={text} disabled={disabled} onPress={onPress}>
      <Gradient colors={disabled ? [MUTED, MUTED] : colors} style={styles.button}>
        <Text style={[Fonts.ssmall, Fonts.fw700, Fonts.white]}>{text}</Text>
        {icon && <Icon name={icon} size={18} color={Colors.white} />}
      </Gradient>
    </Press>
  );
}

function Saved({ onBack }: { onBack: () => void }) {
  const { Fonts } = useTheme();
  return (
    <Animated.View entering={sectionIn()} style={[page, styles.saved]}>
      <IconTile icon="check-circle" color={GREEN} size={96} style={styles.tick} />
      <Text role="heading" style={[Fonts.regular, Fonts.fw700, Fonts.center, { color: INK }]}>
        Meeting Saved!
      </Text>
      <Text style={[Fonts.ssmall, Fonts.center, styles.outcome]}>
        Customer dashboard has been updated successfully.
      </Text>
      <Onward text="Back to More" onPress={onBack} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // Level with the back button, which the header draws in a row above.
  steps: { flexDirection: 'row', alignSelf: 'center', gap: 6, marginTop: -31, marginBottom: 9 },
  step: { height: 6, borderRadius: 3 },
  content: { padding: 16, gap: 12 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 50,
    borderRadius: 16,
  },
  saved: { justifyContent: 'center', gap: 6, padding: 32 },
  tick: { alignSelf: 'center', borderRadius: 48, marginBottom: 14 },
  outcome: { color: SLATE, marginBottom: 22 },
});
