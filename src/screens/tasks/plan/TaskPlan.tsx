import { useLazyQuery } from '@apollo/client/react';
import { useEffect, useMemo, useState, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { confirm } from '@/components/ui/confirm';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { useOpened } from '@/entries/useOpened';
import { useStanding } from '@/hooks/useHeadStart';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { Alert } from '@/platform/alert';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { AttachmentRow, NoFiles } from '../AttachmentRow';
import { Behind } from '../Behind';
import { ASSIGNEDTASKS, occurrenceKeys, TASKS, type Attachment, type Schedule } from '../documents';
import { EditTask } from '../entry/EditTask';
import { AddTask } from '../form/AddTask';
import { ACCENT, layout } from '../layout';
import { Tab } from '../Tab';
import { referenceOf, useAttachments } from '../useAttachments';
import { useBackToHub } from '../useBackToHub';
import { usePlanChat } from '../usePlanChat';
import { nameOf } from '../wording';
import { AssigneeRow, DayTitle, PlanHeader, UserCard } from './cards';
import { countFiles, entryItems, fileItems, userItems, withEntries, type Item } from './planRows';

const tabs = ['Entries', 'Users', 'Files'] as const;
const itemsOf = { Entries: entryItems, Users: userItems, Files: fileItems };

/** One plan: how far it has come, by day and by assignee, and its files. */
export default function TaskPlan({ route: { params } }: ScreenProps<'TaskPlan'>) {
  const { t } = useTranslation();
  if (params.Id) return <Plan Id={params.Id} title={params.Name || 'Task Plan'} />;
  return (
    <View style={layout.screen}>
      <ScreenHeader headerName="Task Plan" />
      <View style={[layout.fill, layout.centre]}>
        <EmptyState message={t('No task plan selected.')} />
      </View>
    </View>
  );
}

function usePlanRows(Id: string) {
  const nav = useNav();
  const list = usePagedList(ASSIGNEDTASKS, {
    filters: { Conditions: [`Id,=,${Id}`], Sort: [{ Field: 'StartDateTime', Order: 'desc' }] },
    keys: occurrenceKeys,
    pageSize: 50,
  });
  // The rows bring their entries along; what these lack is asked for once the rows are seen.
  const [readEntries, entries] = useLazyQuery(TASKS, { fetchPolicy: 'cache-and-network' });
  const [isSeen, onLoad] = useStanding();
  useEffect(() => {
    if (isSeen) void readEntries({ variables: { Filters: { Conditions: [`SchedId,=,${Id}`] } } });
  }, [isSeen, readEntries, Id]);
  const rows = useMemo(
    () => withEntries(list.rows, entries.data?.TaskRows?.Tasks),
    [list.rows, entries.data],
  );

  const [wasShown, setShown] = useState(false);
  if (rows.length && !wasShown) setShown(true);
  // A plan that somebody else has made answers no rows: the user's own entries are what there is to see of it. One that
  // was here before has been deleted.
  const isEmpty = Boolean(list.data) && !list.loading && !list.error && !rows.length;
  const isOthers = isEmpty && !wasShown;
  useEffect(() => {
    if (isOthers) nav.replace('MyTask', { Id });
  }, [isOthers, nav, Id]);

  return { list, rows, isGone: isEmpty && wasShown, onLoad };
}

function Plan({ Id, title }: { Id: string; title: string }) {
  const { t } = useTranslation();
  const myId = useMe()?.Id;
  const leave = useBackToHub();
  const openChat = usePlanChat();
  const { list, rows, isGone, onLoad } = usePlanRows(Id);
  const { opened, open, close } = useOpened<Schedule | 'form'>();
  const [plan] = rows;

  const panel =
    opened === 'form' ? (
      <AddTask taskId={Id} onClose={close} onDeleted={leave} />
    ) : (
      opened && <EditTask model={opened} onClose={close} />
    );

  return (
    <View style={layout.screen}>
      <ScreenHeader headerName={plan?.Name || title} onPress={opened ? close : leave} />
      <Behind panel={panel}>
        {list.loading ? (
          <Spinner color={ACCENT} />
        ) : plan ? (
          <Tabs
            rows={rows}
            list={list}
            onLoad={onLoad}
            onOpen={open}
            header={
              <PlanHeader
                plan={plan}
                held={rows.length}
                onEdit={myId && plan.CreatedUser?.Id === myId ? () => open('form') : undefined}
                onChat={() => openChat(plan, title)}
              />
            }
          />
        ) : list.error ? (
          <LoadError onRetry={list.retry} />
        ) : (
          <EmptyState message={t(isGone ? 'This record could not be found.' : 'No task entries yet.')} />
        )}
      </Behind>
    </View>
  );
}

type TabsProps = Omit<ReturnType<typeof usePlanRows>, 'isGone'> & {
  header: ReactElement;
  onOpen: (row: Schedule) => void;
};

function Tabs({ rows, list, onLoad, header, onOpen }: TabsProps) {
  const { t } = useTranslation();
  const myId = useMe()?.Id;
  const [tab, setTab] = useState<(typeof tabs)[number]>('Entries');
  const items = useMemo(() => itemsOf[tab](rows), [rows, tab]);
  const counts = { Entries: rows.length, Users: rows[0]?.Users?.length ?? 0, Files: countFiles(rows) };
  const { upload, uploading, remove, isRemoving } = useAttachments('File removed');

  const attach = () => {
    const target = rows.find(({ User }) => User?.Id === myId) ?? rows[0];
    if (target && referenceOf(target)) return upload(target);
    return Alert.alert(t('No entry'), t('This plan has no task entries to attach a file to.'));
  };
  const askToRemove = (row: Schedule, file: Attachment) =>
    confirm(
      t('Remove file?'),
      t('"{{name}}" will be removed from this task. This cannot be undone.', {
        name: file.FileName || t('this file'),
      }),
      { text: 'Remove', style: 'destructive', onPress: () => remove(row, file) },
    );

  const renderItem = ({ item }: { item: Item }) => {
    if (item.kind === 'day') return <DayTitle day={item.day} />;
    if (item.kind === 'entry') return <AssigneeRow row={item.row} onPress={onOpen} />;
    if (item.kind === 'user') return <UserCard user={item.user} tally={item.tally} />;
    return (
      <View style={[cardStyle, layout.inset, styles.file]}>
        <AttachmentRow
          file={item.file}
          assignee={nameOf(item.row.User)}
          removing={isRemoving(item.file)}
          onRemove={() => askToRemove(item.row, item.file)}
        />
      </View>
    );
  };

  return (
    <List
      data={items}
      keyExtractor={({ key }) => key}
      getItemType={({ kind }) => kind}
      renderItem={renderItem}
      onLoad={onLoad}
      maintainVisibleContentPosition={list.listProps.maintainVisibleContentPosition}
      onEndReached={tab === 'Entries' ? list.loadMore : undefined}
      onEndReachedThreshold={list.listProps.onEndReachedThreshold}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <>
          {header}
          <View role="tablist" style={[layout.inset, styles.tabs]}>
            {tabs.map((name) => (
              <Tab
                key={name}
                label={t(name)}
                count={counts[name]}
                color={ACCENT}
                selected={name === tab}
                onPress={() => setTab(name)}
                style={styles.tab}
              />
            ))}
          </View>
          {tab === 'Files' && (
            <View style={layout.inset}>
              <SmallButton
                text="Upload File"
                icon="cloud-upload-outline"
                busy={uploading}
                onPress={attach}
                color={ACCENT}
              />
            </View>
          )}
        </>
      }
      ListEmptyComponent={
        <View style={layout.inset}>
          {tab === 'Files' ? (
            <NoFiles text={t('No files uploaded yet')} />
          ) : (
            <EmptyState message={t('No assignees on this plan.')} />
          )}
        </View>
      }
      ListFooterComponent={<ListFoot list={{ ...list, loadingMore: list.loadingMore || list.refreshing }} />}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 32 },
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  tab: { flexGrow: 1, gap: 3, paddingHorizontal: 2 },
  file: { paddingVertical: 8, paddingLeft: 10, paddingRight: 2 },
});
