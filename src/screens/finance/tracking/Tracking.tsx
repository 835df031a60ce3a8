import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { loan as ids } from '@/components/forms/automationIds';
import { Image } from '@/components/ui/Image';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { FootButton } from '@/components/ui/WideButton';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { MYLEADS } from '@/screens/leads/shared/finance/documents';
import { useTheme } from '@/theme';
import { dial } from '@/utils/contactLinks';
import { getImage } from '@/utils/images';
import type { ScreenProps } from '@/utils/navigation';
import { capitalizeFirstLetter } from '@/utils/string';
import { getHierUserNames } from '@/utils/uploads';

import { applicationOf, type FinanceLead } from '../shared/documents';
import { LeadStatusComponent } from './ApplicationTrack';
import { summaryOf, type Summary } from './summaries';
import { SupportBanner } from './SupportBanner';

/** How far an application has come, and who looks after it. */
export default function Tracking({ route: { params } }: ScreenProps<'ApplicationsINSDetails'>) {
  const { t } = useTranslation();
  const { rows, ...read } = useRead(MYLEADS, applicationOf(params.Id), { fetchPolicy: 'no-cache' });
  const [lead] = rows;
  if (!lead) return <Page read={read} empty="No applications found" />;
  return <Progress lead={lead} summary={summaryOf(lead, t)} />;
}

type Props = { lead: FinanceLead; summary: Summary };

function Progress({ lead, summary }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const { Id: leadId, Owner, Contact } = lead;
  // Behind this screen may lie the form that was just sent, whose application the kept filter of a new list could hide.
  useBackButton(() => nav.popTo('MyApplications', { resetFilter: true }));

  const toChat = () =>
    nav.navigate('Chat', {
      leadId,
      type: 'lead',
      suggestions: getHierUserNames(lead),
      product: lead.ProductType ?? undefined,
      contact: Contact?.FullName ?? undefined,
    });

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <View style={[styles.bar, { backgroundColor: Colors.primary }]}>
        <Press label={t('Go_back')} onPress={nav.goBack} style={Layout.alignItemsCenter}>
          <Ionicons name="arrow-back" size={22} color={Colors.white} />
        </Press>
        <Press label={t('View History')} onPress={() => nav.navigate('HistoryView', { leadId })}>
          <Text
            style={[Fonts.ltiny, Fonts.fw600, Fonts.white, styles.history, { borderColor: Colors.white }]}
          >
            {t('View History')}
          </Text>
        </Press>
      </View>
      <ScrollView>
        <Head lead={lead} summary={summary} />
        <View style={[styles.panel, { backgroundColor: Colors.white }]}>
          <LeadStatusComponent statusName={lead.Status} reason={summary.reason} />
          <SupportBanner
            name={capitalizeFirstLetter(Owner?.UserName)}
            toChat={toChat}
            handleContactUs={() => dial(Owner?.Mobile)}
          />
        </View>
      </ScrollView>
      <FootButton text="Go to Home" onClick={() => nav.popTo('CommonDashboard')} />
    </View>
  );
}

function Head({ lead: { Contact }, summary: { heading, chip, chipIcon, picture } }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  return (
    <View style={[styles.head, { backgroundColor: Colors.primary }]}>
      <View style={styles.facts}>
        <Text role="heading" testID={ids.loanLeadadded} style={[Fonts.small, Fonts.fw600, Fonts.white]}>
          {heading}
        </Text>
        {chip ? (
          <View style={[styles.line, styles.chip, { backgroundColor: Colors.white }]}>
            {chipIcon && <MaterialCommunityIcons name={chipIcon} size={16} color={Colors.altprimary} />}
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, styles.shrinks]}>{chip}</Text>
          </View>
        ) : null}
        {Contact?.Pincode ? (
          <View style={styles.line}>
            <Ionicons name="location-sharp" size={16} color={Colors.secondary} />
            <Text
              style={[Fonts.ltiny, Fonts.fw500, Fonts.white]}
            >{`${t('Pincode')}: ${Contact.Pincode}`}</Text>
          </View>
        ) : null}
      </View>
      {picture ? (
        <Image
          source={picture === 'pl' ? Images.screens.user.pl : getImage('myapplication', picture)}
          contentFit="contain"
          accessible={false}
          style={styles.picture}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', padding: 6, paddingRight: 16 },
  history: { paddingHorizontal: 14, paddingVertical: 5, borderWidth: 1, borderRadius: 16 },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16, paddingRight: 12, paddingBottom: 36 },
  facts: { flex: 1, alignItems: 'flex-start', gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  chip: { maxWidth: '100%', paddingHorizontal: 12, paddingVertical: 5, borderRadius: 16 },
  shrinks: { flexShrink: 1 },
  picture: { width: 124, height: 110 },
  panel: {
    gap: 10,
    marginTop: -24,
    padding: 16,
    paddingTop: 14,
    paddingBottom: 8,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
  },
});
