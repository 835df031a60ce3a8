import { useApolloClient } from '@apollo/client/react';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { useKept, whereabouts } from '@/entries/useKept';
import { useStayOffline } from '@/entries/useStayOffline';
import { graphql } from '@/graphql/tada';
import { useNav } from '@/hooks/useNav';
import { useMe } from '@/utils/me';
import type { Routes, ScreenProps } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import type { ActiveView, LeadViewProps } from './shared/section';
import { ContactCollapsible } from './view/ContactCollapsible';
import { Content } from './view/Content';
import { Hero } from './view/Hero';
import { LeadCollapsible } from './view/LeadCollapsible';
import { Overview, OverviewHeader } from './view/Overview';
import { useLead } from './view/useLead';

/** As much of a lead as its screen can show before the server has answered. */
const GLANCE = graphql(`
  fragment LeadAtGlance on Lead {
    Id
    Status
    Vertical
    ProductType
    Contact {
      FullName
    }
    Insurance {
      Motor {
        Type
      }
    }
  }
`);

/** Notices and links name the lead to everybody; a customer sees his application instead. */
export default function LeadView({ route: { params } }: ScreenProps<'LeadView'>) {
  const isPartner = isRoleGreaterOrEqual(useMe()?.Role, 'POS');
  return isPartner ? <Lead params={params} /> : <ToApplication Id={params.Id} />;
}

function ToApplication({ Id }: { Id: string }) {
  const { replace } = useNav();
  // The screen behind this route shows a lead of any product.
  useEffect(() => replace('ApplicationsINSDetails', { Id }), [replace, Id]);
  return null;
}

/** One lead: its overview, and in its place the editors and the product's part. */
function Lead({ params }: { params: Routes['LeadView'] }) {
  const navigation = useNav();
  const Me = useMe();
  const [{ view }, show] = useKept<{ view: ActiveView }>(() => ({ view: 'Main' }), whereabouts);
  const setActiveView = (next: ActiveView) => show({ view: next });
  const [showsDetails, setShowsDetails] = useState(false);
  const { lead, read, ...around } = useLead(params);
  const lrefetch = read.reload;
  const Formvalue = useMemo(() => lead && { ...lead }, [lead]);
  useStayOffline(Boolean(lead));

  // A lead that is at hand stays on the screen while it is read again, and when that fails.
  if (!lead || !Formvalue) {
    if (read.state === 'failed') return <LoadError onRetry={lrefetch} busy={read.asking} />;
    return read.state === 'loading' ? <Opening Id={params.Id} /> : <NoLead />;
  }
  const props: LeadViewProps = { Formvalue, model: lead, lead, Me, navigation, lrefetch, setActiveView };
  if (view === 'LeadDetails') return <LeadCollapsible {...props} />;
  if (view === 'ProductDetails') return <Content {...props} />;
  if (view === 'ContactDetails') return <ContactCollapsible {...props} />;
  return (
    <Overview {...props} {...around} showsDetails={showsDetails} showDetails={() => setShowsDetails(true)} />
  );
}

/** While the lead is on its way: what the list already knows of it. */
function Opening({ Id }: { Id: string }) {
  const navigation = useNav();
  const { cache } = useApolloClient();
  const [known] = useState(() =>
    cache.readFragment({ id: `_lead_${Id}`, fragment: GLANCE, returnPartialData: true }),
  );
  return (
    <View style={styles.screen}>
      <OverviewHeader navigation={navigation} />
      {known?.Contact && known.Status !== undefined && (
        <View style={styles.hero}>
          <Hero lead={{ ...known, Id }} followupCount={0} />
        </View>
      )}
      <View style={styles.rest}>
        <ActivityInd />
      </View>
    </View>
  );
}

function NoLead() {
  const { t } = useTranslation();
  const navigation = useNav();
  return (
    <View style={styles.screen}>
      <OverviewHeader navigation={navigation} untitled />
      <View style={styles.none}>
        <EmptyState icon="document-text-outline" message={t('No lead data found.')} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#F5F8FC' },
  hero: { padding: 16, paddingTop: 8 },
  rest: { flex: 1 },
  none: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, paddingBottom: 96 },
});
