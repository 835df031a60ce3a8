import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { failureOf } from '@/graphql/failure';
import { under } from '@/graphql/filters';
import { MYCONTACTS } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { useFieldSave } from '@/screens/leads/shared/useFieldSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';
import { isIdNull } from '@/utils/string';

import { Missing } from '../Missing';
import { personOf } from '../shared/documents';
import { Card, Row } from './Card';
import { ContactCard } from './ContactCard';
import { MYFOLLOWUPS, UPDATEMYFOLLOWUP } from './documents';
import { Fields } from './Fields';

const Hierarchy = under('OwnerId', 'ReferrerId', 'CreatedById');

/** The follow-up and its customer, as the contacts have him now, else as the follow-up or its lead does. */
function useFollowup(Id: string) {
  const { data, previousData, loading, error, refetch } = useQuery(MYFOLLOWUPS, {
    variables: { Filters: { Conditions: [`Id,=,${Id}`], Hierarchy } },
    notifyOnNetworkStatusChange: true,
  });
  // A failed reload leaves no data: what was read before then stays.
  const followup = (data ?? previousData)?.MyFollowups?.Followups?.find((entry) => entry.Id === Id);
  const contactId = [followup?.Lead?.ContactId, followup?.ContactId].find((id) => !isIdNull(id));
  const contacts = useQuery(MYCONTACTS, {
    variables: { Filters: { Conditions: [`Id,=,${contactId}`] } },
    fetchPolicy: 'cache-and-network',
    skip: !contactId,
  });
  const contact =
    contacts.data?.MyContacts?.Contacts?.[0] ??
    (followup && personOf(followup)) ??
    followup?.Lead?.Contact ??
    undefined;
  const hasFailed = Boolean(failureOf(error));
  return { followup, contact, isLoading: loading && !data && !followup, hasFailed, refetch };
}

export default function FollowupView({ route }: ScreenProps<'FollowupView'>) {
  const { Id } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();

  const nav = useNav();
  const { followup, contact, isLoading, hasFailed, refetch } = useFollowup(Id);
  const saving = {
    reload: refetch,
    message: t('Changes saved successfully!!'),
    explain: (failure: unknown) =>
      String(failure).includes('ERR_REQ_MOBILE')
        ? t('Mobile Number is mandatory. Please fill the mobile field.')
        : undefined,
  };
  const choice = useFieldSave(UPDATEMYFOLLOWUP, saving);
  // A text has its own sign that it waits to be saved.
  const wording = useFieldSave(UPDATEMYFOLLOWUP, saving);

  // What is planned with a prospect has no lead.
  const lead = isIdNull(followup?.Lead?.Id) ? undefined : followup?.Lead;

  if (isLoading) {
    return (
      <View style={[styles.page, { backgroundColor: Colors.lightblue }]}>
        <ScreenHeader headerName="Followup-Details" />
        <View style={styles.center}>
          <ActivityIndicator size="large" color={Colors.secondary} accessibilityLabel={t('Loading')} />
        </View>
      </View>
    );
  }
  if (!followup) {
    return hasFailed ? (
      <LoadError onRetry={refetch} />
    ) : (
      <Missing title="Followup-Details" message="Follow-up not found" />
    );
  }
  return (
    <View style={[styles.page, { backgroundColor: Colors.lightblue }]}>
      <ScreenHeader headerName="Followup-Details" />
      <FormScroll
        contentContainerStyle={styles.content}
        footer={
          lead && (
            <ScreenFoot style={{ backgroundColor: Colors.white }}>
              <WideButton
                text="View Lead"
                color={Colors.altprimary}
                onClick={() => nav.navigate('LeadView', { Id: lead.Id })}
              />
            </ScreenFoot>
          )
        }
      >
        {lead && (
          <Card title="Lead Information" subtitle="Basic details about the lead">
            <Row label="Product Type" text={t(term(lead.ProductType))} />
          </Card>
        )}
        <ContactCard contact={contact} />
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, styles.heading]}>
          {t('Followup Information')}
        </Text>
        <Fields
          followup={followup}
          save={(changes) => ('CustomType' in changes ? wording : choice).save({ ...changes, Id })}
        />
        {choice.saving && (
          <ActivityIndicator size="large" color={Colors.secondary} accessibilityLabel={t('Saving')} />
        )}
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  content: { gap: 16 },
  heading: { marginTop: 8 },
});
