import { NetworkStatus } from '@apollo/client';
import { skipToken, useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { useBackButton } from '@/hooks/useBackButton';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { useMe } from '@/utils/me';

import { Band } from '../parts/Band';
import { look, pictures, tints, type Tint } from '../parts/look';
import { Nothing, Spinner, Tile } from '../parts/pieces';
import { flash, isLost, reasonOf, reload } from '../parts/requests';
import { DELETE_SITE_VISIT, SITE_VISITS, type Visit } from './documents';
import { only, ownVisits } from './visit';
import { VisitCard } from './VisitCard';
import { VisitForm, type FormHandle } from './VisitForm';

const heads = {
  landing: ['Site Visits', 'Manage site visits', undefined],
  viewAll: ['All Site Visits', 'Your scheduled visits', 'landing'],
  book: ['Book Site Visit', 'Schedule a new visit for a customer', 'landing'],
  edit: ['Edit Site Visit', 'Update visit details', 'viewAll'],
} as const;

export default function SiteVisit() {
  const { t } = useTranslation();
  const me = useMe();
  const [mode, setMode] = useState<keyof typeof heads>('landing');
  const [edited, setEdited] = useState<Visit>();
  const visits = useQuery(
    SITE_VISITS,
    me?.Id ? { variables: { Filters: ownVisits(me.Id) }, fetchPolicy: 'cache-and-network' } : skipToken,
  );
  const [send] = useSave(DELETE_SITE_VISIT);
  const [title, subtitle, before] = heads[mode];
  const form = useRef<FormHandle>(null);
  const goBack = () => (form.current ? form.current.leave() : before && setMode(before));
  // The forms answer the key themselves.
  useBackButton(() => mode === 'viewAll' && setMode('landing'));
  // The server's "no records" is newer than a list that is still held.
  const rows = visits.error?.message === 'ERR_NO_RECORDS' ? [] : visits.data?.SiteVisits?.SiteVisits;

  const remove = async ({ Id }: Visit) => {
    const outcome = await send({ Input: {}, Filters: only(Id) });
    if (outcome.ok) flash('Deleted', 'success');
    else flash(reasonOf(outcome, 'Failed to delete.'), 'danger');
    if (outcome.ok) await reload(visits);
  };
  const askToRemove = (visit: Visit) =>
    Alert.alert(t('Delete Site Visit'), t('Delete visit for {{name}}?', { name: visit.CustomerName }), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t('Delete'), style: 'destructive', onPress: () => void remove(visit) },
    ]);
  const edit = (visit: Visit) => {
    setEdited(visit);
    setMode('edit');
  };

  return (
    <View style={look.page}>
      <Band title={t(title)} subtitle={t(subtitle)} onBack={before && goBack} />
      {mode === 'landing' ? (
        <ScrollView contentContainerStyle={look.body}>
          <Image source={pictures.estate} contentFit="contain" style={styles.estate} accessible={false} />
          <Way
            icon="list"
            tint={tints.blue}
            title="View All"
            text="See all scheduled site visits"
            onPress={() => setMode('viewAll')}
          />
          <Way
            icon="calendar"
            tint={tints.green}
            title="Book Site Visit"
            text="Schedule a new site visit for a customer"
            onPress={() => setMode('book')}
          />
        </ScrollView>
      ) : mode !== 'viewAll' ? (
        <VisitForm
          ref={form}
          visit={mode === 'edit' ? edited : undefined}
          onSaved={() => void reload(visits)}
          onDone={() => setMode(heads[mode][2])}
        />
      ) : visits.networkStatus === NetworkStatus.loading || (!rows && visits.loading) ? (
        <Spinner />
      ) : isLost(visits) ? (
        <LoadError onRetry={() => reload(visits)} />
      ) : rows?.length ? (
        <List
          data={rows}
          keyExtractor={({ Id }) => Id}
          renderItem={({ item }) => <VisitCard visit={item} onEdit={edit} onDelete={askToRemove} />}
          maintainVisibleContentPosition={{ disabled: true }}
          contentContainerStyle={styles.list}
        />
      ) : (
        <Nothing icon="calendar-outline" title={t('No site visits yet')} />
      )}
    </View>
  );
}

type WayProps = { icon: IconName; tint: Tint; title: string; text: string; onPress: () => void };

function Way({ icon, tint, title, text, onPress }: WayProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Press label={`${t(title)}, ${t(text)}`} onPress={onPress} style={[look.row, look.card]}>
      <Tile icon={icon} tint={tint} size={54} />
      <View style={look.fill}>
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
      </View>
      <Ionicons name="chevron-forward" size={20} color={tint.ink} />
    </Press>
  );
}

const styles = StyleSheet.create({ estate: { height: 170, marginVertical: 8 }, list: { paddingTop: 16 } });
