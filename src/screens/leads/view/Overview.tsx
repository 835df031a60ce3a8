import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useScreenTitle } from '@/hooks/useScreenTitle';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { shadows } from '@/theme/palette';
import { term } from '@/translations';
import { dial } from '@/utils/contactLinks';
import { getMomentDate } from '@/utils/dates';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { isIdNull } from '@/utils/string';
import { getHierUserNames } from '@/utils/uploads';

import { UploadPlotDoc } from '../plots/UploadPlotDoc';
import { KeyGrid, TINTS } from '../shared/KeyGrid';
import type { LeadRecord, LeadViewProps } from '../shared/section';
import { SummaryCard } from '../shared/SummaryCard';
import { useUnderway } from '../shared/useChange';
import { UPDATEMYLEAD } from '../shared/view/documents';
import { ActionBar } from './ActionBar';
import { FollowupList } from './FollowupList';
import { Hero } from './Hero';
import { LeadLink } from './LeadLink';
import { PolicyDetails } from './PolicyDetails';
import { policyState } from './policyState';
import { getProductIcon } from './ProductIcon';
import { getContactFields, getDisplayParentPath, getLeadFields, getProductFields } from './summary';
import { useDeleteLead } from './useDeleteLead';

type Props = LeadViewProps & {
  renewal?: LeadRecord;
  followups: ComponentProps<typeof FollowupList>['followups'];
  followupCount: number;
  /** Whether the user has left an issued policy for the lead behind it. */
  showsDetails: boolean;
  showDetails: () => void;
};

/** A lead at a glance, with every action that it may need next. */
export function Overview(props: Props) {
  const { t } = useTranslation();
  const { Formvalue, Me, navigation, setActiveView, renewal, followups, followupCount } = props;
  const lead = useUnderway(UPDATEMYLEAD)(props.lead);
  const { Colors } = useTheme();
  const { ask, deleting } = useDeleteLead(lead.Id);
  const { showsDetails, showDetails } = props;
  const { ProductType, Status, ParentId } = lead;
  const isIssued = ProductType === 'Motor Insurance' && Status === 'Policy Issued';
  const openFollowups = () => navigation.navigate('Followups', { LeadId: lead.Id, Lead: lead });
  const openLead = (Id: string, type?: string | null) =>
    navigation.navigate('LeadView', { Id, ProductType: type ?? undefined });

  return (
    <View style={styles.screen}>
      <OverviewHeader navigation={navigation} />
      <ScrollView contentContainerStyle={styles.content}>
        <Hero lead={lead} followupCount={followupCount} onFollowups={openFollowups} />
        {isIssued && !showsDetails ? (
          <PolicyDetails
            Formvalue={Formvalue}
            {...policyState(lead.Insurance?.Motor?.MotorPolicy?.PolicyExpiry, Colors.secondary, t)}
            setActiveView={setActiveView}
            onViewLeadDetails={showDetails}
          />
        ) : (
          <>
            <Cards {...props} lead={lead} />
            {!!followups?.length && (
              <SummaryCard
                title="Followups"
                subtitle="Recent Follow-ups"
                icon={<Ionicons name="chatbubbles" size={19} color="#E68D2E" />}
                iconBg="#FDF0DF"
              >
                <FollowupList followups={followups} />
              </SummaryCard>
            )}
            {!isIdNull(ParentId) && (
              <LeadLink to="previous" onPress={() => openLead(ParentId, ProductType)} />
            )}
            {renewal && (
              <LeadLink
                to="renewal"
                onPress={() => openLead(renewal.Id, renewal.ProductType || ProductType)}
              />
            )}
          </>
        )}
      </ScrollView>
      <ActionBar
        onFollowup={openFollowups}
        onStatus={() => setActiveView('LeadDetails')}
        onDelete={Me?.Role === 'SuperAdmin' ? () => ask(lead) : undefined}
        deleting={deleting}
      />
    </View>
  );
}

/** What was asked for, by whom, and who brought it. */
function Cards({ lead, Me, navigation, setActiveView }: Props) {
  const { t } = useTranslation();
  const { Id, Contact, Referrer, Finance, ProductType, Vertical } = lead;
  const say = (word?: string | null) => t(term(word));
  const product = getProductFields(lead, lead, say);
  const { icon, bg } = getProductIcon(lead, lead);
  const path = getDisplayParentPath(lead, Me, Me?.Role, isRoleGreaterOrEqual);
  const booked = { label: 'Booking', value: getMomentDate(lead.CreatedAt, 'DD MMM YYYY') };
  return (
    <>
      <SummaryCard
        title={product.title}
        subtitle={product.subtitle}
        titleArrow={Vertical === 'Real Estate'}
        icon={icon}
        iconBg={bg}
        onChat={() =>
          navigation.navigate('Chat', {
            leadId: Id,
            type: 'lead',
            suggestions: getHierUserNames(lead),
            product: Finance?.ProductType || ProductType || undefined,
            contact: Contact?.FullName ?? undefined,
          })
        }
        onHistory={() => navigation.navigate('HistoryView', { leadId: Id })}
        onCardPress={() => setActiveView('ProductDetails')}
      >
        <KeyGrid fields={[...product.fields, booked]} tint={TINTS.blue} />
      </SummaryCard>
      <SummaryCard
        title="Customer"
        subtitle="Customer Information"
        icon={<Ionicons name="person" size={19} color="#149E5C" />}
        iconBg="#E6F6EC"
        onCall={() => void dial(Contact?.Mobile)}
      >
        <KeyGrid fields={getContactFields(lead, say)} tint={TINTS.green} />
      </SummaryCard>
      <SummaryCard
        title="Referrer"
        subtitle="Referral Information"
        icon={<Ionicons name="people" size={19} color="#7C5CD6" />}
        iconBg="#F1EDFB"
        onCall={() => void dial(Referrer?.Mobile)}
      >
        <KeyGrid fields={getLeadFields(lead, path)} tint={TINTS.purple} />
      </SummaryCard>
      {Vertical === 'Real Estate' && <UploadPlotDoc leadId={Id} />}
    </>
  );
}

type HeaderProps = Pick<LeadViewProps, 'navigation'> & { untitled?: boolean };

/** Way back, title, home. The phone's own back button leaves the screen as usual. */
export function OverviewHeader({ navigation, untitled }: HeaderProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const heading = useScreenTitle(!untitled);
  const round = (label: string, icon: IconName, onPress: () => void) => (
    <Press label={label} onPress={onPress} style={styles.round}>
      <View style={[styles.disc, { backgroundColor: Colors.white }]}>
        <Ionicons name={icon} size={20} color={Colors.textGray800} />
      </View>
    </Press>
  );
  return (
    <View style={styles.header}>
      {round(t('Go_back'), 'arrow-back', navigation.goBack)}
      <View {...heading} style={styles.titles}>
        {!untitled && (
          <>
            <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>{t('Lead Details')}</Text>
            <Text style={[Fonts.tiny, Fonts.center, { color: Colors.textGray400 }]}>
              {t('Complete information about this lead')}
            </Text>
          </>
        )}
      </View>
      {round(t('Home'), 'home-outline', () => navigation.reset('CommonDashboard'))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#F5F8FC' },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, paddingVertical: 6 },
  titles: { flex: 1 },
  round: { alignItems: 'center' },
  disc: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: shadows.card,
  },
  content: { padding: 16, paddingTop: 8, paddingBottom: 24, gap: 14 },
});
