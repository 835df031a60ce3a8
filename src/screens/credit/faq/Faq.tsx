import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { openLink } from '@/platform/openLink';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { getItem } from '@/utils/storage';

import { useOpenRow } from '../shared/useOpenRow';
import { creditReportFaqs, creditScoreFaqs, type Answer } from './content';

/** The two sections, each item with a number that no other item has. */
const reportItems = creditReportFaqs.map(({ title, content }, at) => ({
  id: at,
  question: title,
  answer: content,
}));
const scoreItems = creditScoreFaqs.map((item, at) => ({ ...item, id: reportItems.length + at }));

/** Questions about credit scores and reports. With `score` it stands inside another screen, without a header. */
export function Faq({ score }: { score?: boolean }) {
  const { t } = useTranslation();
  const [open, toggle] = useOpenRow<number>();
  const [isTamil, setTamil] = useState(false);
  useEffect(() => {
    getItem('selectedLanguage').then(
      (language) => setTamil(language === 'ta'),
      () => {},
    );
  }, []);

  const sections = (
    <>
      <Heading pieces={[t('All_you_need_to_know_about'), t('credit_score').trim()]} isTamil={isTamil} />
      {scoreItems.map((item) => (
        <Item key={item.id} {...item} isOpen={item.id === open} onPress={() => toggle(item.id)} />
      ))}
      <Heading pieces={[t('All_you_need_to_know_about_'), t('credit_report')]} isTamil={isTamil} />
      {reportItems.map((item) => (
        <Item key={item.id} {...item} isOpen={item.id === open} onPress={() => toggle(item.id)} />
      ))}
    </>
  );
  if (score) return <View style={styles.content}>{sections}</View>;
  return (
    <View style={styles.page}>
      <ScreenHeader headerName="FAQs" />
      <ScrollView contentContainerStyle={styles.content}>{sections}</ScrollView>
    </View>
  );
}

export default function Faqs() {
  return <Faq />;
}

/** The topic stands out; Tamil names it first. */
function Heading({ pieces, isTamil }: { pieces: [string, string]; isTamil: boolean }) {
  const { Colors, Fonts } = useTheme();
  const topic = { color: Colors.textLink };
  return (
    <View style={styles.heading}>
      <View style={[styles.accent, { minHeight: isTamil ? 63 : 42, backgroundColor: Colors.secondary }]} />
      <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, styles.title]}>
        <Text style={isTamil && topic}>{`${pieces[0]}\n`}</Text>
        <Text style={!isTamil && topic}>{pieces[1]}</Text>
      </Text>
    </View>
  );
}

type ItemProps = { question: string; answer: Answer; isOpen: boolean; onPress: () => void };

function Item({ question, answer, isOpen, onPress }: ItemProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.item}>
      <Press label={question} expanded={isOpen} onPress={onPress} style={styles.bar}>
        <View style={styles.row}>
          <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, styles.question]}>{question}</Text>
          <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.altprimary} />
        </View>
      </Press>
      {isOpen && (
        <View style={[styles.answer, { borderColor: Colors.primLightDarker }]}>{renderAnswer(answer)}</View>
      )}
    </View>
  );
}

function Paragraph({ children }: { children: string }) {
  const { Fonts } = useTheme();
  return <Text style={[Fonts.ltiny, Fonts.textblue, styles.text]}>{children}</Text>;
}

/** An answer is a text, several, or steps with a link and addresses to write to. */
function renderAnswer(answer: Answer) {
  if (typeof answer === 'string') return <Paragraph>{answer}</Paragraph>;
  if (!('paragraph' in answer)) return answer.map((text) => <Paragraph key={text}>{text}</Paragraph>);
  return <StepsAnswer {...answer} />;
}

function StepsAnswer({ paragraph, ol, link, ul }: Extract<Answer, { paragraph: string }>) {
  const { Colors, Fonts } = useTheme();
  const text = [Fonts.ltiny, Fonts.textblue, styles.text];
  return (
    <>
      <Paragraph>{paragraph}</Paragraph>
      <Text style={[text, Fonts.bold]}>Steps:</Text>
      {ol?.map((step, at) => (
        <Paragraph key={step}>{`${at + 1}. ${step}`}</Paragraph>
      ))}
      <Press label={link.text} role="link" onPress={() => void openLink(link.url)}>
        <Text style={text}>
          For CIBIL, raise a dispute with the link{' '}
          <Text style={[styles.link, { color: Colors.darkGreen }]}>{link.text}</Text>
        </Text>
      </Press>
      <Text style={[text, Fonts.bold]}>Contact Emails:</Text>
      {ul.map((line) => (
        <Paragraph key={line}>{line}</Paragraph>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 32 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 20, marginBottom: 14 },
  accent: { alignSelf: 'stretch', width: 9, borderRadius: 3 },
  title: { flex: 1, lineHeight: 28 },
  item: { marginBottom: 8 },
  bar: {
    minHeight: 52,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    backgroundColor: '#F5F7FD',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  question: { flex: 1 },
  answer: {
    marginTop: 6,
    padding: 14,
    gap: 8,
    borderWidth: 1,
    borderRadius: 12,
    backgroundColor: palette.white,
  },
  text: { lineHeight: 21 },
  link: { textDecorationLine: 'underline' },
});
