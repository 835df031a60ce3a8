import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { confirm } from '@/components/ui/confirm';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { SmallButton } from '@/components/ui/SmallButton';
import { FootButton } from '@/components/ui/WideButton';
import type { Filters } from '@/graphql/filters';
import { reasonOf } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { openLink } from '@/platform/openLink';
import { openWhatsAppChat } from '@/platform/share';
import { useTheme } from '@/theme';
import { diagonal } from '@/theme/palette';
import { term } from '@/translations';
import { numberToDial } from '@/utils/contactLinks';
import { getMomentDate, toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';

import { REMOVE_SUBMISSION, SUBMISSION_ORIGIN, SUBMISSIONS, UPDATE_SUBMISSION } from '../documents';
import { objectFromJson } from '../json';
import { layout } from '../layout';
import { getStatusColors, mine, statuses, type Submission } from './submissions';

const oneSubmission = (Id?: string): Filters => ({ Conditions: [`Id,=,${Id}`], Hierarchy: mine() });

export default function LeadFormSubmissionDetail({ route }: ScreenProps<'LeadFormSubmissionDetail'>) {
  const { submissionId } = route.params;
  const read = useRead(SUBMISSIONS, { Filters: oneSubmission(submissionId) }, { skip: !submissionId });
  const [submission] = read.rows;
  if (submission) return <Detail submission={submission} />;
  return <Page title="Submission Details" read={read} empty="Submission not found" />;
}

function Detail({ submission }: { submission: Submission }) {
  const { Id, Status, Name, Mobile, Email } = submission;
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const [remove, removing] = useSave(REMOVE_SUBMISSION);
  const answers = Object.entries(objectFromJson(submission.FormData));

  const removeNow = async () => {
    const outcome = await remove({ Input: { Id } });
    if (!outcome.ok)
      return showMessage({ message: reasonOf(outcome, 'Failed to delete submission'), type: 'danger' });
    showMessage({ message: t('Submission deleted successfully'), type: 'success' });
    nav.goBack();
  };
  const askToRemove = () =>
    confirm(
      t('Delete Submission'),
      t('Are you sure you want to delete this submission? This action cannot be undone.'),
      { text: 'Delete', style: 'destructive', onPress: removeNow },
    );

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.lightblue }]}>
      <LinearGradient colors={['#21287B', getStatusColors(Status).text]} {...diagonal} style={styles.shade} />
      <ScreenHeader headerName="Submission Details" Color="transparent" />
      <ScrollView contentContainerStyle={styles.page}>
        <Summary submission={submission} />
        <Facts
          title="Contact Info"
          facts={{ 'Full Name': Name, Mobile, 'Email Id': Email }}
          missing={t('Not provided')}
        />
        <StatusButtons Id={Id} Status={Status} />
        {answers.length > 0 && (
          <Card title={t('Form Details')}>
            <View style={styles.answers}>
              {answers.map(([question, answer]) => (
                <View key={question} style={[styles.answer, { backgroundColor: Colors.shadowmediumblue }]}>
                  <Text style={[Fonts.tiny, Fonts.textnumber]}>{question}</Text>
                  <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
                    {typeof answer === 'string' ? answer : JSON.stringify(answer)}
                  </Text>
                </View>
              ))}
            </View>
          </Card>
        )}
        <Origin submission={submission} />
      </ScrollView>
      <FootButton
        text={removing ? 'Deleting...' : 'Delete Submission'}
        Icon={<Ionicons name="trash-outline" size={20} color={Colors.white} />}
        color={Colors.error}
        disabled={removing}
        onClick={askToRemove}
      />
    </View>
  );
}

/** Where the visitor came from, as far as the server tells it. */
function Origin({ submission: { Id, Language } }: { submission: Submission }) {
  const [origin] = useRead(SUBMISSION_ORIGIN, { Filters: oneSubmission(Id) }, { beside: true }).rows;
  if (!origin) return null;
  const { UtmSource, UtmMedium, UtmCampaign, UtmTerm, UtmContent, IpAddress, Location, UserAgent } = origin;
  return (
    <>
      {UtmSource || UtmMedium || UtmCampaign ? (
        <Facts
          title="Tracking Information"
          facts={{
            Source: UtmSource,
            Medium: UtmMedium,
            Campaign: UtmCampaign,
            Term: UtmTerm,
            Content: UtmContent,
          }}
        />
      ) : null}
      {IpAddress || UserAgent ? (
        <Facts
          title="Technical Details"
          facts={{ 'IP Address': IpAddress, Location, 'User Agent': UserAgent, Language }}
        />
      ) : null}
    </>
  );
}

function Summary({
  submission: { LeadForm, Status, SubmittedAt, SalesPerson, Mobile },
}: {
  submission: Submission;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { text, ground } = getStatusColors(Status);
  // A visitor may have typed anything.
  const number = numberToDial(Mobile);
  const noCall = () => Alert.alert(t('Error'), t('Unable to make a call'));
  const call = async () => (number && (await openLink(`tel:${number}`))) || noCall();
  const chat = async () =>
    number ? (await openWhatsAppChat(number)) || Alert.alert(t('WhatsApp not installed')) : noCall();

  return (
    <Card style={styles.summary}>
      <View style={[layout.row, styles.half]}>
        <View style={Layout.fill}>
          <Text style={[Fonts.small, Fonts.bold, Fonts.white]}>
            {LeadForm?.Name || t('Lead Form Submission')}
          </Text>
          <Text style={[Fonts.tiny, Fonts.white]}>{t('Verify details and reach out')}</Text>
        </View>
        <Pill text={t(term(Status))} ink={text} ground={ground} />
      </View>
      <View style={[styles.half, { backgroundColor: Colors.white }]}>
        <View>
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>
            {getMomentDate(toDate(SubmittedAt), 'DD MMMM YYYY, hh:mm a')}
          </Text>
          <Text
            style={[Fonts.ltiny, Fonts.textnumber]}
          >{`${t('Agent')}: ${SalesPerson?.FullName ?? ''}`}</Text>
        </View>
        <View style={layout.row}>
          <SmallButton beside text="Call" icon="call" color={Colors.primary} onPress={call} />
          <SmallButton quiet beside text="Whatsapp" icon="logo-whatsapp" color={Colors.gain} onPress={chat} />
        </View>
      </View>
    </Card>
  );
}

function StatusButtons({ Id, Status }: Pick<Submission, 'Id' | 'Status'>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [update, updating] = useSave(UPDATE_SUBMISSION, { ownWord: true });
  const choose = async (status: string) => {
    const { ok } = await update({ Input: { Id, Status: status } });
    if (ok)
      showMessage({
        message: t('Status updated to {{status}}', { status: t(term(status)) }),
        type: 'success',
      });
    else showMessage({ message: t('Failed to update status'), type: 'danger' });
  };
  return (
    <Card>
      <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
        {t('Lead Stauts')}{' '}
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t('(to change your lead status here)')}</Text>
      </Text>
      <View style={layout.wrap}>
        {statuses.map((status) => {
          const current = status === Status;
          const color = current ? getStatusColors(status).text : Colors.primary;
          return (
            <Press
              key={status}
              label={t(term(status))}
              disabled={current || updating}
              onPress={() => choose(status)}
              style={[
                styles.status,
                { borderColor: color, backgroundColor: current ? color : Colors.lightblue },
              ]}
            >
              <Text style={[Fonts.ltiny, Fonts.fw600, current ? Fonts.white : Fonts.link]}>
                {t(term(status))}
              </Text>
            </Press>
          );
        })}
      </View>
    </Card>
  );
}

type FactsProps = {
  title: string;
  facts: Record<string, string | null>;
  /** Without it, empty rows are left out. */ missing?: string;
};

function Facts({ title, facts, missing }: FactsProps) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  return (
    <Card title={t(title)}>
      {Object.entries(facts).map(([label, value]) =>
        value || missing ? (
          <View key={label} style={layout.row}>
            <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(label)}</Text>
            <Text selectable style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.right, Layout.fill]}>
              {value || missing}
            </Text>
          </View>
        ) : null,
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16 },
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: '27%' },
  summary: { gap: 0, padding: 0, overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  half: { gap: 10, padding: 14 },
  status: {
    minWidth: 90,
    alignItems: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 22,
    opacity: 1,
  },
  answers: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10 },
  answer: { width: '48%', padding: 10, borderRadius: 12 },
});
