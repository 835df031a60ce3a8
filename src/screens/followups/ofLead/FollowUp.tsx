import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { cardStyle } from '@/components/ui/Card';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useUnderway } from '@/screens/leads/shared/useChange';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { initialsOf } from '@/utils/avatar';
import { dial } from '@/utils/contactLinks';
import type { ScreenProps } from '@/utils/navigation';
import { getHierUserNames } from '@/utils/uploads';

import { UPDATEMYFOLLOWUP } from '../view/documents';
import { MYFOLLOWUPS, ofLead } from './documents';
import { countText, createdOf, referenceOf } from './leadTexts';
import { LineItem } from './LineItem';

/** The follow-ups of one lead, newest first. */
export default function FollowUp({ route }: ScreenProps<'Followups'>) {
  const { LeadId, Lead } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const list = usePagedList(MYFOLLOWUPS, { filters: ofLead(LeadId), pageSize: 10 });
  const { refresh } = list;
  const asChosen = useUnderway(UPDATEMYFOLLOWUP);

  const isMissing = Boolean(list.error) && !list.rows.length;
  const name = Lead?.Contact?.FullName?.trim() ?? '';
  const addFollowup = () => nav.push('AddFollowup', { LeadId, refetch: refresh });
  const handleContactUs = () => dial(Lead?.Contact?.Mobile);
  const toChat = () =>
    nav.navigate('Chat', {
      leadId: LeadId,
      type: 'lead',
      suggestions: getHierUserNames(Lead),
      product: Lead?.ProductType ?? undefined,
      contact: Lead?.Contact?.FullName ?? undefined,
    });

  return (
    <View style={[styles.page, { backgroundColor: Colors.lightblue }]}>
      <View style={[styles.band, { backgroundColor: Colors.primary }]}>
        <ScreenHeader Color="transparent" />
        <View style={[styles.initials, { backgroundColor: Colors.white }]}>
          <Text style={[Fonts.regular, Fonts.fw600, { color: Colors.altprimary }]}>
            {name ? initialsOf(name) : 'L'}
          </Text>
        </View>
        {name ? (
          <Text style={[Fonts.small, Fonts.fw600, Fonts.white, Fonts.center]}>
            {name.charAt(0).toUpperCase() + name.slice(1)}
          </Text>
        ) : null}
      </View>
      <List
        {...list.listProps}
        renderItem={({ item }) => <LineItem model={asChosen(item)} refetch={refresh} />}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <View style={styles.head}>
            <View style={[cardStyle, styles.facts]}>
              <Fact label={t('Ref No')} text={t(term(referenceOf(Lead)))} />
              <View style={[styles.rule, { backgroundColor: Colors.skyblue }]} />
              <Fact label={t('Create at')} text={createdOf(Lead)} />
            </View>
            <Button
              text="Add Follow-Up"
              onClick={addFollowup}
              containerStyle={[styles.add, { backgroundColor: Colors.altprimary }]}
              Icon={<Ionicons name="add" size={20} color={Colors.white} />}
            />
            <View style={styles.title}>
              <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.history]}>
                {t('Follow-Up History')}
              </Text>
              {!isMissing && !list.loading && (
                <Text style={[Fonts.tiny, Fonts.textnumber]}>{countText(list.count, t)}</Text>
              )}
            </View>
          </View>
        }
        ListEmptyComponent={
          list.loading ? <Spinner /> : isMissing ? <LoadError block onRetry={list.retry} /> : null
        }
        ListFooterComponent={<ListFoot list={list} />}
      />
      <ScreenFoot bar pair>
        <WideButton
          paired
          outlined
          text="Call"
          onClick={handleContactUs}
          Icon={<Ionicons name="call-outline" size={18} color={Colors.altprimary} />}
        />
        <WideButton
          paired
          color={Colors.altprimary}
          text="Message"
          onClick={toChat}
          Icon={<Ionicons name="chatbubble-ellipses-outline" size={18} color={Colors.white} />}
        />
      </ScreenFoot>
    </View>
  );
}

function Fact({ label, text }: { label: string; text: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.fact}>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{label}</Text>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{text || '—'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  band: { alignItems: 'stretch', paddingBottom: 20, borderBottomLeftRadius: 24, borderBottomRightRadius: 24 },
  initials: {
    alignSelf: 'center',
    width: 56,
    height: 56,
    marginBottom: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
  },
  list: { paddingHorizontal: 16, paddingBottom: 16 },
  head: { gap: 16, paddingTop: 16, paddingBottom: 12 },
  facts: { flexDirection: 'row', gap: 12 },
  fact: { flex: 1, gap: 2 },
  rule: { width: 1 },
  add: { borderRadius: 14 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 12 },
  history: { flex: 1 },
});
