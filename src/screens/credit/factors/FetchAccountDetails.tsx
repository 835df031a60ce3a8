import { memo, useCallback, useMemo, useRef, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { List, type ListRef, type ListRenderItem } from '@/components/ui/List';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { camelSizeBankName } from '@/utils/lender';

import { isShownActive, statusOf } from '../report/codes';
import type { Account } from '../shared/report';
import { useOpenRow } from '../shared/useOpenRow';
import { detailsOf, type AccountScreen } from './details';
import { CollapseButton, DetailLines, LenderHead, RowCard, StateLabel } from './RowCard';

type AccountGroup = { title: string; accounts: readonly Account[] };
type Entry = { key: string; title: string; account?: undefined } | { key: string; account: Account };

const isOpenNow = ({ Account_Status }: Account) => statusOf(Account_Status) === 'ACTIVE';

/** Groups without accounts are left out; in each the active accounts come first. */
export const entriesOf = (groups: readonly AccountGroup[]): Entry[] =>
  groups
    .filter(({ accounts }) => accounts.length)
    .flatMap(({ title, accounts }) => [
      { key: title, title },
      ...[...accounts.filter(isOpenNow), ...accounts.filter((account) => !isOpenNow(account))].map(
        (account, at) => ({ key: `${title} ${at}`, account }),
      ),
    ]);

type Props = {
  groups: readonly AccountGroup[];
  /** Decides what an opened row tells. */
  currentScreen: AccountScreen;
  /** Stands above the accounts and scrolls with them. */
  header: ReactElement;
};

/** A report's accounts, group by group. Over all groups one row at most is open. */
export function FetchAccountDetails({ groups, currentScreen, header }: Props) {
  const list = useRef<ListRef<Entry>>(null);
  const [open, toggle] = useOpenRow<string>(
    useCallback(() => list.current?.prepareForLayoutAnimationRender(), []),
  );
  const entries = useMemo(() => entriesOf(groups), [groups]);
  const renderItem: ListRenderItem<Entry> = useCallback(
    ({ item }) =>
      item.account ? (
        <AccountRow
          account={item.account}
          currentScreen={currentScreen}
          rowKey={item.key}
          isOpen={item.key === open}
          onToggle={toggle}
        />
      ) : (
        <GroupTitle title={item.title} />
      ),
    [currentScreen, open, toggle],
  );
  return (
    <List
      ref={list}
      data={entries}
      renderItem={renderItem}
      keyExtractor={({ key }) => key}
      getItemType={({ account }) => (account ? 'account' : 'title')}
      ListHeaderComponent={header}
      contentContainerStyle={styles.list}
    />
  );
}

export function GroupTitle({ title }: { title: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, styles.title]}>
      {t(title)}
    </Text>
  );
}

type RowProps = {
  account: Account;
  currentScreen: AccountScreen;
  rowKey: string;
  isOpen: boolean;
  onToggle: (key: string) => void;
};

const AccountRow = memo(function AccountRow({ account, currentScreen, rowKey, isOpen, onToggle }: RowProps) {
  const { Subscriber_Name, Account_Number = '', Account_Status } = account;
  return (
    <RowCard>
      <LenderHead lender={Subscriber_Name} number={Account_Number}>
        <StateLabel isActive={isShownActive(Account_Status)} />
      </LenderHead>
      <CollapsibleSection
        acc={account}
        currentScreen={currentScreen}
        isOpen={isOpen}
        onToggle={() => onToggle(rowKey)}
      />
    </RowCard>
  );
});

type SectionProps = { acc: Account; currentScreen: AccountScreen; isOpen: boolean; onToggle: () => void };

/** What an account's row tells when it is open. Payments have a screen of their own instead. */
function CollapsibleSection({ acc, currentScreen, isOpen, onToggle }: SectionProps) {
  const nav = useNav();
  const showPayments = () => nav.navigate('PaymentInformation', { acc });
  return (
    <>
      {isOpen && <DetailLines lines={detailsOf(currentScreen, acc)} />}
      <CollapseButton
        isOpen={isOpen}
        about={camelSizeBankName(acc.Subscriber_Name)}
        onPress={currentScreen === 'Payment' ? showPayments : onToggle}
      />
    </>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 32 },
  title: { marginHorizontal: 20, marginTop: 16, marginBottom: 10 },
});
