import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

import { about } from './firm';
import { FirmPage, Line, Section } from './FirmPage';

export default function AboutUs() {
  const { Fonts, Colors } = useTheme();
  return (
    <FirmPage header="About Us" title={about.tagline} uppercase>
      {about.introduction.map((text) => (
        <Line key={text}>{text}</Line>
      ))}
      <Section title="Our Vision">
        <Line>{about.vision}</Line>
      </Section>
      <Section title="Our Mission">
        <Line>{about.mission}</Line>
      </Section>
      <Section title="Strategic Goals">
        {about.goals.map((goal) => (
          <Line key={goal}>• {goal}</Line>
        ))}
      </Section>
      <Section title="Leadership Team">
        {about.leadership.map(({ name, role, description }) => (
          <View key={name} style={styles.person}>
            <Text style={[Fonts.ssmall, Fonts.bold, { color: Colors.primary }]}>{name}</Text>
            <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{role}</Text>
            <Line>{description}</Line>
          </View>
        ))}
      </Section>
      <Section title="Contact Us">
        {about.contact.map(({ sign, text }) => (
          <Line key={text}>
            {sign} {text}
          </Line>
        ))}
      </Section>
    </FirmPage>
  );
}

const styles = StyleSheet.create({
  person: { paddingBottom: 12, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#C7D0E0' },
});
