import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Avatar } from '@/components/ui/Avatar';
import { Card } from '@/components/ui/Card';
import { confirm } from '@/components/ui/confirm';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { reasonOf } from '@/graphql/outcome';
import { findGone } from '@/graphql/readRows';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { colorOf, initialsOf } from '@/utils/avatar';
import { writeDay } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { Band } from '../Band';
import { Detail } from '../facts';
import { flash } from '../flash';
import { layout } from '../layout';
import { LIGHT_BLUE, tints } from '../tints';
import { APPROVE_REFERRAL, MY_PENDING_REFERRALS, type Referred } from './documents';

const questions = {
  Approved: ['Approve Referral', 'Are you sure you want to approve this person?', 'Approve', 'default'],
  Rejected: ['Reject Referral', 'Are you sure you want to reject this person?', 'Reject', 'destructive'],
} as const;
type Decision = keyof typeof questions;

/** The people who signed up with the user's referral and wait for a decision. */
export default function ApproveReferralScreen({ route: { params } }: ScreenProps<'ApproveReferral'>) {
  const { t } = useTranslation();
  const asked = useRead(MY_PENDING_REFERRALS, {}, { fetchPolicy: 'cache-and-network' });
  // They leave at once, also when the list cannot be read again.
  const [decided, setDecided] = useState<string[]>([]);
  const people = asked.rows.filter(({ Id }) => !decided.includes(Id));

  const onAnswer = ({ Id }: Referred, isDecided: boolean) => {
    if (isDecided) setDecided((held) => [...held, Id]);
    void asked.reload();
  };

  return (
    <View style={layout.page}>
      <Band title={t('Referral Approvals')} subtitle={t('People waiting for your approval')} />
      <Loaded read={asked}>
        {people.length > 0 ? (
          <ScrollView contentContainerStyle={layout.body}>
            {people.map((person) => (
              <PersonCard
                key={person.Id}
                person={person}
                marked={person.Id === params?.userId}
                onAnswer={onAnswer}
              />
            ))}
          </ScrollView>
        ) : (
          <View style={styles.none}>
            <EmptyState
              icon="people-outline"
              message={t('No pending referrals')}
              des={t('Everyone who signed up using your referral has already been actioned.')}
            />
          </View>
        )}
      </Loaded>
    </View>
  );
}

type CardProps = {
  person: Referred;
  marked: boolean;
  onAnswer: (person: Referred, isDecided: boolean) => void;
};

function PersonCard({ person, marked, onAnswer }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [send, sending] = useSave(APPROVE_REFERRAL);
  const name = person.FullName || person.UserName || '';

  const decide = async (Status: Decision) => {
    const { Id } = person;
    // Whoever was decided about waits no more: there is no other place to look.
    const find = findGone(MY_PENDING_REFERRALS, {}, Id, { ReferralStatus: Status });
    const outcome = await send({ Input: { UserId: Id, Status } }, { subject: [Id, Status], find });
    if (!outcome.ok) return flash(reasonOf(outcome, 'Action failed'), 'danger');
    const answer = outcome.data.ApproveReferral?.ReferralStatus;
    if (answer === 'Approved') flash('Approved successfully', 'success');
    else if (answer === 'Rejected') flash('Rejected', 'warning');
    else flash('Action failed', 'danger');
    onAnswer(person, answer === 'Approved' || answer === 'Rejected');
  };
  const ask = (decision: Decision) => {
    const [title, question, yes, style] = questions[decision];
    confirm(t(title), `${t(question)}\n\n${name}`, { text: yes, style, onPress: () => decide(decision) });
  };

  return (
    <Card role="group" accessibilityLabel={name} style={marked && styles.marked}>
      <View style={layout.row}>
        <Avatar letters={initialsOf(name)} ground={colorOf(name)} size={46} />
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{name}</Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>@{person.UserName}</Text>
        </View>
      </View>
      <View style={[layout.row, styles.details]}>
        <Detail icon="call-outline" text={person.Mobile || '—'} />
        <Detail icon="calendar-outline" text={writeDay(person.CreatedAt)} />
      </View>
      {sending ? (
        <Spinner small />
      ) : (
        <View style={layout.row}>
          <SmallButton
            quiet
            beside
            text="Reject"
            icon="close-circle-outline"
            color={tints.red.ink}
            onPress={() => ask('Rejected')}
          />
          <SmallButton
            beside
            text="Approve"
            icon="checkmark-circle-outline"
            color={Colors.primary}
            onPress={() => ask('Approved')}
          />
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  none: { flex: 1, justifyContent: 'center' },
  marked: { borderWidth: 2, borderColor: LIGHT_BLUE },
  details: { gap: 20 },
});
