import { StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { useEntry } from '@/entries/useEntry';
import { useKept } from '@/entries/useKept';
import { useBackButton } from '@/hooks/useBackButton';
import { useTheme } from '@/theme';
import { Animated, GREEN, INK, NAVY, sectionIn } from '@/theme/workspace';

import { useWorkspace } from '../../frame/useWorkspace';
import { GREENS } from '../../shared/Gradient';
import { FootButton, GradientButton } from '../../shared/GradientButton';
import { IconTile } from '../../shared/IconTile';
import { PageHeader } from '../../shared/PageHeader';
import { page, SLATE } from '../../shared/styles';
import { Journey, Recommend, Vault } from './steps';
import { BLANK, type Worksheet } from './worksheet';

const STEPS = ['Customer Meeting', 'Recommend Solutions', 'Lumora Progress'];

export default function CustomerMeetingPage() {
  const { Colors } = useTheme();
  const { back, showTab } = useWorkspace();
  const [{ step, sheet }, setMeeting] = useKept(() => ({ step: 0, sheet: BLANK }));
  const saved = step === STEPS.length;
  const chosen = sheet.products.length;

  const change = useEntry<Partial<Worksheet>>({
    value: saved ? '' : [...Object.values(sheet.notes), sheet.nextDate].join('\n'),
    change: (part) => setMeeting((held) => ({ ...held, sheet: { ...held.sheet, ...part } })),
    worth: 'text',
  });
  const show = (other: number) => setMeeting((held) => ({ ...held, step: other }));
  const next = () => show(step + 1);
  const stepBack = () => (step === 0 || saved ? back() : show(step - 1));
  useBackButton(stepBack);

  if (saved) return <Saved onBack={() => showTab('more')} />;
  const footer = (
    <>
      {step === 0 && (
        <FootButton text="Recommend Solutions" icon="arrow-right" colors={GREENS} onPress={next} />
      )}
      {step === 1 && (
        <FootButton
          text={`View Lumora Progress (${chosen} selected)`}
          colors={chosen ? ['#4f6ef7', NAVY] : [SLATE, SLATE]}
          disabled={!chosen}
          onPress={next}
        />
      )}
      {step === 2 && <FootButton text="Save & Update Dashboard" onPress={next} />}
    </>
  );
  return (
    <View style={page}>
      <PageHeader
        onBack={stepBack}
        right={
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
                  {
                    width: at === step ? 24 : 8,
                    opacity: at > step ? 0.25 : 1,
                    backgroundColor: Colors.white,
                  },
                ]}
              />
            ))}
          </View>
        }
      />
      <FormScroll key={step} footer={footer} contentContainerStyle={styles.content}>
        {step === 0 && <Vault sheet={sheet} change={change} />}
        {step === 1 && <Recommend sheet={sheet} change={change} />}
        {step === 2 && <Journey sheet={sheet} change={change} />}
      </FormScroll>
    </View>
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
      <GradientButton text="Back to More" onPress={onBack} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // In the middle of the header, level with the back button.
  steps: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    pointerEvents: 'none',
  },
  step: { height: 6, borderRadius: 3 },
  content: { padding: 16, gap: 12 },
  saved: { justifyContent: 'center', gap: 6, padding: 32 },
  tick: { alignSelf: 'center', borderRadius: 48, marginBottom: 14 },
  outcome: { color: SLATE, marginBottom: 22 },
});
