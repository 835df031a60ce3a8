import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { under } from '@/graphql/filters';
import { MYCONTACTS } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useChange } from '@/screens/leads/shared/useChange';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';
import { isIdNull } from '@/utils/string';

import { Missing } from '../Missing';
import { personOf } from '../shared/documents';
import { ContactCard } from './ContactCard';
import { MYFOLLOWUPS, UPDATEMYFOLLOWUP } from './documents';
import { Fact, FactsCard } from './FactsCard';
import { Fields } from './Fields';

const Hierarchy = under('OwnerId', 'ReferrerId', 'CreatedById');

/** The follow-up and its customer, as the contacts have him now, else as the follow-up or its lead does. */
function useFollowup(Id: string) {
  const { rows, ...read } = useRead(MYFOLLOWUPS, { Filters: { Conditions: [`Id,=,${Id}`], Hierarchy } });
  const followup = rows.find((entry) => entry.Id === Id);
  const contactId = [followup?.Lead?.ContactId, followup?.ContactId].find((id) => !isIdNull(id));
  const contacts = useRead(
    MYCONTACTS,
    { Filters: { Conditions: [`Id,=,${contactId}`] } },
    { skip: !contactId, fetchPolicy: 'cache-and-network' },
  );
  const contact =
    contacts.rows[0] ?? (followup && personOf(followup)) ?? followup?.Lead?.Contact ?? undefined;
  return { followup, contact, read };
}

export default function FollowupView({ route }: ScreenProps<'FollowupView'>) {
  const { Id } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();

  const nav = useNav();
  const { followup, contact, read } = useFollowup(Id);
  const change = useChange(UPDATEMYFOLLOWUP, Id, {
    reload: read.reload,
    message: 'Changes saved successfully!!',
  });

  // What is planned with a prospect has no lead.
  const lead = followup?.Lead ?? undefined;

  if (!followup) return <Missing title="Followup-Details" message="Follow-up not found" read={read} />;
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
          <FactsCard title="Lead Information" subtitle="Basic details about the lead">
            <Fact label="Product Type" text={t(term(lead.ProductType))} />
          </FactsCard>
        )}
        <ContactCard contact={contact} />
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, styles.heading]}>
          {t('Followup Information')}
        </Text>
        <Fields followup={followup} change={change} />
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: 16 },
  heading: { marginTop: 8 },
});
