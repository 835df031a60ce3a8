import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useBackButton } from '@/hooks/useBackButton';
import { useTheme } from '@/theme';
import { alpha, AMBER, Animated, GREEN, Icon, INK, popIn, sectionIn } from '@/theme/workspace';

import { PageHeader } from '../shared/PageHeader';
import { page, SLATE } from '../shared/styles';

export function GoalsSubmitted({ month, onBack }: { month: string; onBack: () => void }) {
  const { Fonts } = useTheme();
  useBackButton(onBack);
  return (
    <View style={page}>
      <PageHeader title="Monthly Goals" onBack={onBack} />
      <ScrollView contentContainerStyle={styles.body}>
        <Animated.View entering={popIn()} style={styles.ring}>
          <View style={styles.ring}>
            <Icon name="check-circle" size={44} color={GREEN} />
          </View>
        </Animated.View>
        <Text role="heading" style={[Fonts.regular, Fonts.fw700, styles.title]}>
          Goals Submitted!
        </Text>
        <Text style={[Fonts.ssmall, Fonts.center, { color: SLATE }]}>
          {`Your monthly commitment has been recorded for ${month}.`}
        </Text>
        <Animated.View entering={sectionIn(120)} style={styles.note}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.center, { color: INK }]}>
            ⏱ Approval within 3 Days
          </Text>
          <Text style={[Fonts.tiny, Fonts.center, { color: SLATE }]}>
            Or auto-approved if your manager doesn't review it in time
          </Text>
        </Animated.View>
        <Press label="Back to Goals" onPress={onBack}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.link]}>← Back to Goals</Text>
        </Press>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 28 },
  ring: { padding: 18, borderRadius: 60, backgroundColor: alpha(GREEN, 0.12) },
  title: { marginTop: 12, color: INK },
  note: { gap: 2, marginVertical: 14, padding: 14, borderRadius: 16, backgroundColor: alpha(AMBER, 0.12) },
});
