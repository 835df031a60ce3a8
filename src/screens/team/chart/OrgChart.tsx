import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { useMe, type Me } from '@/utils/me';

import { DetailModal } from './DetailModal';
import type { Member } from './documents';
import { linesOf } from './tree';
import { INDENT, SkeletonCards, TreeLine } from './TreeLine';
import { useSearch, useTree } from './useTeam';

/** The signed-in user stands there at once. */
const tops = { state: 'content', reload: () => Promise.resolve() } as const;

/** The narrowest card with the margins of the page. */
const NARROWEST = 220 + 24;

/** The people below the signed-in user, a level at a time. */
export default function OrgChart() {
  const me = useMe();
  return me && <Chart key={me.Id} me={me} />;
}

function Chart({ me }: { me: Me }) {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const { tree, entries, root } = useTree(me);
  const [text, setText] = useState('');
  const found = useSearch(text);
  const [subTeams, setSubTeams] = useState(false);
  const [chosen, setChosen] = useState<Member>();

  const searching = text !== '';
  const lines = useMemo(
    () => linesOf(entries, searching ? found.rows : [root]),
    [entries, searching, found.rows, root],
  );
  const deepest = lines.reduce((most, { depth }) => Math.max(most, depth), 0);

  return (
    <Page
      fixed
      title="My Team"
      header={{
        home: false,
        iconName: 'refresh',
        menuLabel: t('Collapse all'),
        menuPress: tree.collapseAll,
      }}
      top={
        <View style={styles.tools}>
          <SearchField value={text} onChange={setText} placeholder={t('Search team members…')} />
          <View style={styles.buttons}>
            <Tool
              label={t(subTeams ? 'Sub-teams on' : 'Sub-teams off')}
              icon={subTeams ? 'git-branch' : 'git-branch-outline'}
              on={subTeams}
              onPress={() => setSubTeams(!subTeams)}
            />
            <Tool label={t('Collapse all')} icon="remove-circle-outline" onPress={tree.collapseAll} />
          </View>
        </View>
      }
    >
      <Loaded
        block
        read={searching ? found : tops}
        waiting={
          <View style={styles.tools}>
            <SkeletonCards />
          </View>
        }
        empty={
          <EmptyState icon="search-outline" message={t('No team members found for "{{text}}"', { text })} />
        }
      >
        <ScrollView horizontal bounces={false} keyboardShouldPersistTaps="handled">
          <View style={{ width: Math.max(width, deepest * INDENT + NARROWEST) }}>
            <List
              data={lines}
              keyExtractor={({ id }) => id}
              getItemType={({ kind }) => kind}
              renderItem={({ item }) => (
                <TreeLine
                  {...item}
                  tree={tree}
                  searching={searching}
                  subTeams={subTeams}
                  onOpen={setChosen}
                />
              )}
              maintainVisibleContentPosition={{ disabled: true }}
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={styles.lines}
            />
          </View>
        </ScrollView>
      </Loaded>
      <DetailModal member={chosen} onClose={() => setChosen(undefined)} />
    </Page>
  );
}

type ToolProps = {
  label: string;
  icon: IconName;
  on?: boolean;
  onPress: () => void;
};

function Tool({ label, icon, on, onPress }: ToolProps) {
  const { Colors, Fonts } = useTheme();
  const color = on ? Colors.white : Colors.altprimary;
  return (
    <Press
      label={label}
      role={on === undefined ? 'button' : 'switch'}
      checked={on}
      onPress={onPress}
      style={[styles.tool, { backgroundColor: on ? Colors.altprimary : Colors.white }]}
    >
      <Ionicons name={icon} size={16} color={color} />
      <Text style={[Fonts.ltiny, Fonts.fw500, styles.caption, { color }]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  tools: { gap: 8, padding: 12, paddingBottom: 8 },
  buttons: { flexDirection: 'row', gap: 8 },
  tool: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    borderRadius: 14,
  },
  caption: { flexShrink: 1 },
  lines: { paddingBottom: 24 },
});
