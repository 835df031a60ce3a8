import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { confirm } from '@/components/ui/confirm';
import { EmptyState } from '@/components/ui/EmptyState';
import { Image } from '@/components/ui/Image';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { SmallButton } from '@/components/ui/SmallButton';
import { AboutRecord, useKept, whereabouts } from '@/entries/useKept';
import { askFirst } from '@/entries/useTyped';
import { reasonOf } from '@/graphql/outcome';
import { useBackButton } from '@/hooks/useBackButton';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { useMe } from '@/utils/me';

import { Band } from '../Band';
import { Tile } from '../facts';
import { flash } from '../flash';
import { layout } from '../layout';
import { pictures } from '../pictures';
import { tints, type Tint } from '../tints';
import { DELETE_SITE_VISIT, SITE_VISITS, type Visit } from './documents';
import { only, ownVisits } from './visit';
import { VisitCard } from './VisitCard';
import { VisitForm } from './VisitForm';

const heads = {
  landing: ['Site Visits', 'Manage site visits', undefined],
  viewAll: ['All Site Visits', 'Your scheduled visits', 'landing'],
  book: ['Book Site Visit', 'Schedule a new visit for a customer', 'landing'],
  edit: ['Edit Site Visit', 'Update visit details', 'viewAll'],
} as const;

export default function SiteVisit() {
  const { t } = useTranslation();
  const me = useMe();
  const [{ mode, edited }, show] = useKept<{ mode: keyof typeof heads; edited?: Visit }>(
    () => ({ mode: 'landing', edited: undefined }),
    whereabouts,
  );
  const setMode = (next: typeof mode) => show({ mode: next, edited });
  const visits = useRead(
    SITE_VISITS,
    { Filters: ownVisits(me?.Id) },
    { skip: !me?.Id, fetchPolicy: 'cache-and-network' },
  );
  const [send] = useSave(DELETE_SITE_VISIT);
  const [title, subtitle, before] = heads[mode];
  const goBack = before && (() => void askFirst(() => setMode(before)));
  useBackButton(() => (goBack ? goBack() : false));

  const remove = async ({ Id }: Visit) => {
    const outcome = await send({ Input: {}, Filters: only(Id) });
    if (outcome.ok) flash('Deleted', 'success');
    else flash(reasonOf(outcome, 'Failed to delete.'), 'danger');
    if (outcome.ok) await visits.reload();
  };
  const askToRemove = (visit: Visit) =>
    confirm(t('Delete Site Visit'), t('Delete visit for {{name}}?', { name: visit.CustomerName }), {
      text: 'Delete',
      style: 'destructive',
      onPress: () => remove(visit),
    });
  const edit = (visit: Visit) => show({ mode: 'edit', edited: visit });

  return (
    <View style={layout.page}>
      <Band title={t(title)} subtitle={t(subtitle)} onBack={goBack} />
      {mode === 'landing' ? (
        <ScrollView contentContainerStyle={layout.body}>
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
        <AboutRecord value={(mode === 'edit' && edited?.Id) || ''}>
          <VisitForm
            visit={mode === 'edit' ? edited : undefined}
            onSaved={() => void visits.reload()}
            onDone={() => setMode(heads[mode][2])}
          />
        </AboutRecord>
      ) : (
        <Loaded
          read={visits}
          empty={
            <View style={styles.none}>
              <EmptyState icon="calendar-outline" message={t('No site visits yet')}>
                <SmallButton text="Book Site Visit" onPress={() => setMode('book')} />
              </EmptyState>
            </View>
          }
        >
          <List
            data={visits.rows}
            keyExtractor={({ Id }) => Id}
            renderItem={({ item }) => <VisitCard visit={item} onEdit={edit} onDelete={askToRemove} />}
            maintainVisibleContentPosition={{ disabled: true }}
            contentContainerStyle={styles.list}
          />
        </Loaded>
      )}
    </View>
  );
}

type WayProps = { icon: IconName; tint: Tint; title: string; text: string; onPress: () => void };

function Way({ icon, tint, title, text, onPress }: WayProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Card label={`${t(title)}, ${t(text)}`} onPress={onPress} style={layout.row}>
      <Tile icon={icon} tint={tint} size={54} />
      <View style={layout.fill}>
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
      </View>
      <Ionicons name="chevron-forward" size={20} color={tint.ink} />
    </Card>
  );
}

const styles = StyleSheet.create({
  none: { flex: 1, justifyContent: 'center' },
  estate: { height: 170, marginVertical: 8 },
  list: { paddingTop: 16 },
});
