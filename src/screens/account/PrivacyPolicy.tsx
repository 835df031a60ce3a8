import { Text } from 'react-native';

import { useTheme } from '@/theme';

import { privacy } from './firm';
import { FirmPage, Line, Section } from './FirmPage';

export default function PrivacyPolicy() {
  const { Fonts, Colors } = useTheme();
  return (
    <FirmPage header="Privacy Policy" title={privacy.company}>
      {privacy.sections.map(({ title, text, bullets }) => (
        <Section key={title} title={title}>
          {text && <Line>{text}</Line>}
          {bullets?.map((bullet) => (
            <Line key={bullet}>• {bullet}</Line>
          ))}
        </Section>
      ))}
      <Text style={[Fonts.tiny, Fonts.center, { color: Colors.grey }]}>{privacy.closing}</Text>
    </FirmPage>
  );
}
