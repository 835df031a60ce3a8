import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Avatar } from '@/components/ui/Avatar';
import { LoadError } from '@/components/ui/LoadError';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { colorOf, initialsOf } from '@/utils/avatar';
import { getMomentDate, toDate } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { Band } from '../parts/Band';
import { LIGHT_BLUE, look, tints } from '../parts/look';
import { Action, Detail, Nothing, Spinner } from '../parts/pieces';
import { flash, isLost, reasonOf, reload } from '../parts/requests';
import { APPROVE_REFERRAL, MY_PENDING_REFERRALS, type Referred } from './documents';

const questions = {
  Approved: ['Approve Referral', 'Are you sure you want to approve this person?', 'Approve', 'default'],
  Rejected: ['Reject Referral', 'Are you sure you want to reject this person?', 'Reject', 'destructive'],
} as const;
type Decision = keyof typeof questions;

/** The people who signed up with the user's referral and wait for a decision. */
export default function ApproveReferralScreen({ route: { params } }: ScreenProps<'ApproveReferral'>) {
  const { t } = useTranslation();
  const asked = useQuery(MY_PENDING_REFERRALS, { fetchPolicy: 'cache-and-network' });
  // They leave at once, also when the list cannot be read again.
  const [decided, setDecided] = useState<string[]>([]);
  const people = (asked.data?.MyPendingReferrals?.Users ?? []).filter(({ Id }) => !decided.includes(Id));

  const drop = ({ Id }: Referred) => {
    setDecided((held) => [...held, Id]);
    void reload(asked);
  };

  return (
    <View style={look.page}>
      <Band title={t('Referral Approvals')} subtitle={t('People waiting for your approval')} />
      {people.length > 0 ? (
        <ScrollView contentContainerStyle={look.body}>
          {people.map((person) => (
            <PersonCard
              key={person.Id}
              person={person}
              marked={person.Id === params?.userId}
              onDecided={drop}
            />
          ))}
        </ScrollView>
      ) : asked.loading ? (
        <Spinner />
      ) : isLost(asked) ? (
        <LoadError onRetry={() => reload(asked)} />
      ) : (
        <Nothing
          icon="people-outline"
          title={t('No pending referrals')}
          text={t('Everyone who signed up using your referral has already been actioned.')}
        />
      )}
    </View>
  );
}

type CardProps = {
  person: Referred;
  marked: boolean;
  onDecided: (person: Referred) => void;
  /** The decision may stand all the same. */
};

function PersonCard({ person, marked, onDecided }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [send, sending] = useSave(APPROVE_REFERRAL);
  const name = person.FullName || person.UserName || '';

  const decide = async (Status: Decision) => {
    const outcome = await send({ Input: { UserId: person.Id, Status } });
    if (!outcome.ok) return flash(reasonOf(outcome, 'Action failed'), 'danger');
    const answer = outcome.data.ApproveReferral?.ReferralStatus;
    if (answer === 'Approved') flash('Approved successfully', 'success');
    else if (answer === 'Rejected') flash('Rejected', 'warning');
    else return flash('Action failed', 'danger');
    onDecided(person);
  };
  const ask = (decision: Decision) => {
    const [title, question, yes, style] = questions[decision];
    Alert.alert(t(title), t(question), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t(yes), style, onPress: () => void decide(decision) },
    ]);
  };

  return (
    <View role="group" accessibilityLabel={name} style={[look.card, marked && styles.marked]}>
      <View style={look.row}>
        <Avatar letters={initialsOf(name)} ground={colorOf(name)} size={46} />
        <View style={look.fill}>
          <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{name}</Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>@{person.UserName}</Text>
        </View>
      </View>
      <View style={[look.row, styles.details]}>
        <Detail icon="call-outline" text={person.Mobile || '—'} />
        <Detail
          icon="calendar-outline"
          text={getMomentDate(toDate(person.CreatedAt), 'DD MMM YYYY') ?? '—'}
        />
      </View>
      {sending ? (
        <Spinner small />
      ) : (
        <View style={look.row}>
          <Action
            text="Reject"
            icon="close-circle-outline"
            tint={tints.red}
            onPress={() => ask('Rejected')}
            style={look.fill}
          />
          <Action
            text="Approve"
            icon="checkmark-circle-outline"
            tint={{ ink: Colors.white, ground: Colors.primary }}
            onPress={() => ask('Approved')}
            style={look.fill}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  marked: { borderWidth: 2, borderColor: LIGHT_BLUE },
  details: { gap: 20 },
});
