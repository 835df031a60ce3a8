import { Fragment, useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import { noteSave } from '@/graphql/saves';
import { useNav, type Nav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { isKnown, readingOf } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';
import { isAdmin } from '@/utils/roles';
import type { Translate } from '@/utils/string';

import { layout } from '../shared/layout';
import { DELETE_ACCOUNTING_APPROVAL, MY_ACCOUNTING_APPROVALS, type Entry } from './documents';
import { actionWord, entityOf, steps } from './entry';
import { EntryCard, type Wish } from './EntryCard';
import { BulkSheet, ChangesSheet, ReviewSheet, VerifySheet } from './sheets';

/** What a sheet was opened for. It keeps that, whatever the list does meanwhile. */
type Subject =
  | { wish: 'verify' | 'reject' | 'approve' | 'changes'; entry: Entry }
  | { wish: 'bulk'; ids: string[]; verify: boolean };

function viewRecord({ EntityType, EntityId }: Entry, nav: Nav, t: Translate) {
  const id = EntityId ?? '';
  if (EntityType === 'Invoice') nav.navigate('InvoiceDetail', { invoiceId: id });
  else if (EntityType === 'Payout') nav.navigate('CreatePayout', { payoutId: id });
  else if (EntityType === 'CompanyVendor') nav.navigate('CreateVendor', { vendorId: id });
  else if (EntityType === 'CompanyCustomer') {
    Alert.alert(
      t('Not Available'),
      t('Customer editing is not available in the mobile app. Please use the web application.'),
    );
  } else showMessage({ message: t('Cannot view this entity type'), type: 'warning' });
}

/** The newest entries that wait for a decision. */
export default function AccountingApprovals() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const me = useMe();
  const list = usePagedList(MY_ACCOUNTING_APPROVALS, {
    filters: { Conditions: ['Status,=,Pending'], Sort: [{ Field: 'RequestedAt', Order: 'desc' }] },
    pageSize: 50,
    fetchPolicy: 'network-only',
    reloadOnFocus: true,
  });
  const { rows } = list;
  const read = readingOf(list);
  const [remove] = useSave(DELETE_ACCOUNTING_APPROVAL, { fetchPolicy: 'no-cache' });
  /** Missing outside the selection mode. */
  const [picked, setPicked] = useState<string[]>();
  const selection = picked?.filter((id) => rows.some(({ Id }) => Id === id));
  // Each opening is counted, so that its sheet begins afresh.
  const [sheet, setSheet] = useState<{ subject?: Subject; open: boolean; turn: number }>({
    open: false,
    turn: 0,
  });
  const show = useCallback(
    (subject: Subject) => setSheet(({ turn }) => ({ subject, open: true, turn: turn + 1 })),
    [],
  );

  const onWish = useCallback(
    (wish: Wish, entry: Entry) => {
      const { Id } = entry;
      const removeNow = async () => {
        const outcome = await remove({ Input: { Id }, Filters: { Conditions: [`Id,=,${Id}`] } });
        if (!outcome.ok) return;
        showMessage({ message: t('Approval entry deleted successfully'), type: 'success' });
        noteSave();
      };
      if (wish === 'view') viewRecord(entry, nav, t);
      else if (wish === 'select')
        setPicked((ids = []) => (ids.includes(Id) ? ids.filter((id) => id !== Id) : [...ids, Id]));
      else if (wish === 'remove') {
        const words = { entity: t(entityOf(entry).word), action: t(actionWord(entry)) };
        const question = t(
          'Are you sure you want to delete this {{entity}} {{action}} approval request?',
          words,
        );
        confirm(t('Delete Approval Entry'), `${question}\n\n${t('This action cannot be undone.')}`, {
          text: 'Delete',
          style: 'destructive',
          onPress: removeNow,
        });
      } else show({ wish, entry });
    },
    [nav, remove, show, t],
  );

  const { subject, open, turn } = sheet;
  const close = () => setSheet((now) => (now.turn === turn ? { ...now, open: false } : now));
  const onDecided = () => {
    close();
    if (subject?.wish === 'bulk') setPicked(undefined);
  };
  // Somebody else may have decided first.
  const stands = !subject || subject.wish === 'bulk' || rows.some(({ Id }) => Id === subject.entry.Id);
  const deciding = { open: open && stands, close, onDecided };

  const end = (
    <View style={[layout.row, styles.end]}>
      <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white, Fonts.right, layout.shrink]}>
        {t('{{n}} Pending', { n: list.count })}
      </Text>
      {isAdmin(me) && rows.length > 0 && (
        <SmallButton
          text={selection ? 'Cancel' : 'Select'}
          color={selection ? steps.reject : steps.verify}
          ground={Colors.white}
          onPress={() => setPicked(selection ? undefined : [])}
        />
      )}
    </View>
  );
  return (
    <>
      <Page
        fixed
        title="Approvals"
        header={{ component: isKnown(read) ? end : undefined }}
        read={read}
        top={
          selection?.length ? (
            <View style={[layout.row, styles.bar]}>
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white, layout.fill]}>
                {t('{{n}} selected', { n: selection.length })}
              </Text>
              <SmallButton
                text="Verify"
                color={steps.verify}
                onPress={() => show({ wish: 'bulk', ids: selection, verify: true })}
              />
              <SmallButton
                text="Reject"
                color={steps.bulkReject}
                onPress={() => show({ wish: 'bulk', ids: selection, verify: false })}
              />
            </View>
          ) : null
        }
      >
        <List
          {...list.listProps}
          onEndReached={undefined}
          extraData={picked}
          // Not reused: a closing sheet hands the focus back to its button, and the list would jump after it.
          renderItem={({ item }) => (
            <EntryCard key={item.Id} entry={item} selected={picked?.includes(item.Id)} onWish={onWish} />
          )}
          contentContainerStyle={styles.list}
          ListEmptyComponent={
            <EmptyState
              icon="checkmark-done-circle-outline"
              message={t('No pending approvals')}
              des={t('All requests have been reviewed')}
            />
          }
        />
      </Page>
      <Fragment key={turn}>
        {subject?.wish === 'changes' && <ChangesSheet open={open} close={close} entry={subject.entry} />}
        {subject?.wish === 'verify' && <VerifySheet {...deciding} entry={subject.entry} />}
        {(subject?.wish === 'approve' || subject?.wish === 'reject') && (
          <ReviewSheet {...deciding} entry={subject.entry} approve={subject.wish === 'approve'} />
        )}
        {subject?.wish === 'bulk' && <BulkSheet {...deciding} ids={subject.ids} verify={subject.verify} />}
      </Fragment>
    </>
  );
}

const styles = StyleSheet.create({
  end: { maxWidth: '52%', gap: 8 },
  bar: { paddingHorizontal: 16, paddingVertical: 8, backgroundColor: steps.bar },
  list: { paddingVertical: 12 },
});
