import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ErrorLine } from '@/components/forms/fields/ErrorLine';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { useKept } from '@/entries/useKept';
import { useRead, type Reading } from '@/hooks/useRead';
import { useMe } from '@/utils/me';
import { joined } from '@/utils/string';

import { PARENT_HIERARCHY_USERS } from './documents';
import { Hint } from './Hint';

type Person = { Id: string } & Partial<Record<'FullName' | 'UserName' | 'Role', string | null>>;

/** Accountants review nothing; and where there is a choice, reviewer and approver begin as two people. */
export function candidatesOf(above: readonly Person[]) {
  const approvers = above.map(({ Id, FullName, UserName, Role }) => ({
    value: Id,
    label: joined(' ', FullName || UserName || '—', Role && `(${Role})`),
    role: Role,
  }));
  const reviewers = approvers.filter(({ role }) => role !== 'Accountant' && role !== 'EnhAccountant');
  const [first, second = first] = reviewers;
  return {
    options: { ReviewerId: reviewers, ApproverId: approvers },
    defaults: { ReviewerId: first?.value ?? null, ApproverId: second?.value ?? null },
  };
}

type Options = {
  skip?: boolean;
  /** The user name of somebody who is not offered. */
  without?: string;
};

/** The reviewer and the approver of a form, among the people above the user: `chosen` is what the form sends. */
export function useDeciders({ skip, without }: Options = {}) {
  const UserId = useMe()?.Id;
  const Filters = { Relations: [{ Name: 'User', Level: 1, SortLevel: 1 }] };
  const above = useRead(
    PARENT_HIERARCHY_USERS,
    { UserId: UserId ?? '', IncludeSelf: false, Levels: 5, Filters },
    { skip: !UserId || skip },
  );
  const [tapped, setTapped] = useKept<{ ReviewerId?: string; ApproverId?: string }>(() => ({
    ReviewerId: undefined,
    ApproverId: undefined,
  }));
  const { options, defaults } = candidatesOf(
    above.rows.flatMap(({ User }) => (User && User.UserName !== without ? User : [])),
  );
  return {
    options,
    chosen: {
      ReviewerId: tapped.ReviewerId ?? defaults.ReviewerId,
      ApproverId: tapped.ApproverId ?? defaults.ApproverId,
    },
    setTapped,
    read: above as Reading,
    /** Saved now, the record would go to nobody. */
    awaited: !skip && above.state === 'loading',
  };
}

const lists = [
  {
    name: 'ReviewerId',
    label: 'Reviewer *',
    empty: 'No reviewers available in your hierarchy',
    hint: 'Reviewer verifies before approver can approve',
    required: 'Reviewer is required',
  },
  {
    name: 'ApproverId',
    label: 'Approver *',
    empty: 'No approvers available in your hierarchy',
    hint: 'Only this approver or SuperAdmin can approve',
    required: 'Approver is required',
  },
] as const;

type Props = ReturnType<typeof useDeciders> & {
  /** Whether anything was entered in the form yet. */ changed: boolean;
};

export function Deciders({ options, chosen, setTapped, read, awaited, changed }: Props) {
  const { t } = useTranslation();
  if (read.state === 'failed') return <Loaded block read={read} />;
  return lists.map(({ name, label, empty, hint, required }) => (
    <View key={name} style={styles.list}>
      <Chips
        wrap
        caption={label}
        options={options[name]}
        value={chosen[name]}
        onChange={(id) => setTapped((before) => ({ ...before, [name]: id }))}
      />
      {options[name].length ? null : <Hint>{t(awaited ? 'Loading…' : empty)}</Hint>}
      {chosen[name] ? (
        <Hint>{t(hint)}</Hint>
      ) : changed && !awaited ? (
        <ErrorLine message={t(required)} />
      ) : null}
    </View>
  ));
}

const styles = StyleSheet.create({ list: { gap: 4, marginBottom: 10 } });
