import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';

import { BankLogo } from '@/components/ui/BankLogo';
import { Button } from '@/components/ui/Button';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { Modal } from '@/components/ui/Modal';
import { ModalPage } from '@/components/ui/ModalPage';
import { Press } from '@/components/ui/Press';
import { useStayOffline } from '@/entries/useStayOffline';
import { contains, termOf } from '@/graphql/filters';
import { GETIFSC } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { useBackButton } from '@/hooks/useBackButton';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { chosenGround, grey } from './fields/fieldStyles';
import { SearchBox } from './picker/SearchBox';

type Branch = NonNullable<NonNullable<ResultOf<typeof GETIFSC>['MfGetIfscMasters']>['MfIfscMasters']>[number];

export type BankSelection = {
  bankName: string;
  branchName: string;
  selectedBank: { BankName: string };
  selectedBranch: Branch;
  selectedIfsc: string | null;
};

/** Gets the selection on "Save", and nothing when the search is closed. */
type Props = { close: (selection?: BankSelection) => void };

const quickPicks = ['HDFC Bank', 'ICICI Bank', 'Axis Bank'];

/** The rows for these very texts: an answer to earlier ones is never among them. */
function useBranches(bank: string, branch: string) {
  const Conditions = contains('BankName', bank);
  if (branch) Conditions.push('and', ...contains('Branch', branch));
  const variables = { Filters: { Conditions, Pagination: { Skip: 0, Count: 10 } } };
  return useRead(GETIFSC, variables, { skip: !bank, fetchPolicy: 'cache-and-network' });
}

/** Finds a bank and one of its branches in the IFSC master. */
export function BankBranchSearch({ close }: Props) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const [bank, setBank] = useState({ text: '', isChosen: false });
  const [branch, setBranch] = useState<{ text: string; chosen?: Branch }>({ text: '' });
  useBackButton(() => close());
  useStayOffline();

  const sought = termOf(bank.text);
  const read = useBranches(sought, bank.isChosen ? termOf(branch.text) : '');
  const banks = sought ? [...new Set(read.rows.flatMap(({ BankName }) => BankName ?? []))] : quickPicks;
  const chosen = bank.isChosen ? branch.chosen : undefined;
  const branches = chosen ? [chosen] : read.rows.filter(({ BankName }) => BankName === bank.text);
  const isEmpty = (bank.isChosen ? branches : banks).length === 0;

  const chooseBank = (text: string) => {
    Keyboard.dismiss();
    setBank({ text, isChosen: true });
    setBranch({ text: '' });
  };
  const chooseBranch = (row: Branch) => {
    Keyboard.dismiss();
    setBranch({ text: row.Branch ?? '', chosen: row });
  };
  const save = (selectedBranch: Branch) =>
    close({
      bankName: bank.text,
      branchName: branch.text,
      selectedBank: { BankName: bank.text },
      selectedBranch,
      selectedIfsc: selectedBranch.Ifsc,
    });

  const box = { searchBorderColor: grey.border, searchBorderWidth: 1, iconColor: grey.hint, iconSize: 19 };
  return (
    <ModalPage>
      <View style={styles.head}>
        <View style={styles.titleRow}>
          <Text role="heading" style={[Layout.fill, Fonts.small, Fonts.fw600, Fonts.textblue]}>
            {t('Bank and branch')}
          </Text>
          <Press label={t('Close')} onPress={() => close()} style={styles.close}>
            <Ionicons name="close-circle-outline" size={28} color={grey.caption} />
          </Press>
        </View>
        <SearchBox
          {...box}
          searchBoxText={t('Search Bank Name')}
          value={bank.text}
          onChangeText={(text) => setBank({ text, isChosen: false })}
        />
        {bank.isChosen && (
          <SearchBox
            {...box}
            searchBoxText={t('Search Branch Name')}
            value={branch.text}
            onChangeText={(text) => setBranch({ text })}
          />
        )}
      </View>
      <View style={Layout.fill}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          contentContainerStyle={styles.list}
        >
          {bank.isChosen
            ? branches.map((row) => (
                <BranchRow
                  key={row.Ifsc}
                  row={row}
                  isChosen={row === chosen}
                  onPress={() => chooseBranch(row)}
                />
              ))
            : banks.map((name) => <BankRow key={name} name={name} onPress={() => chooseBank(name)} />)}
          {isEmpty && (
            <Loaded read={read} block>
              <EmptyState
                icon="search-outline"
                message={t(bank.isChosen ? 'No branch found' : 'No bank found')}
              />
            </Loaded>
          )}
        </ScrollView>
      </View>
      {chosen && <Button text="Save" onClick={() => save(chosen)} containerStyle={styles.save} />}
    </ModalPage>
  );
}

/** The search over the whole screen; it starts empty each time it opens. */
export function BankBranchModal({ open, close }: Props & { open: boolean }) {
  if (!open) return null;
  return (
    <Modal animationType="slide" statusBarTranslucent navigationBarTranslucent onRequestClose={() => close()}>
      <BankBranchSearch close={close} />
    </Modal>
  );
}

function BankRow({ name, onPress }: { name: string; onPress: () => void }) {
  const { Fonts, Layout } = useTheme();
  return (
    <Press label={name} role="option" onPress={onPress} style={styles.row}>
      <BankLogo name={name} />
      <Text style={[Layout.fill, Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{name}</Text>
      <Ionicons name="chevron-forward" size={18} color={grey.hint} />
    </Press>
  );
}

function BranchRow({ row, isChosen, onPress }: { row: Branch; isChosen: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [name, code] = [`${t('Branch')}: ${row.Branch ?? ''}`, `${t('IFSC Code')}: ${row.Ifsc ?? ''}`];
  return (
    <Press
      label={`${name}, ${code}`}
      role="option"
      selected={isChosen}
      onPress={onPress}
      style={[styles.row, isChosen && { backgroundColor: chosenGround, borderColor: Colors.secondary }]}
    >
      <View style={Layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{name}</Text>
        <Text style={[Fonts.ltiny, styles.code]}>{code}</Text>
      </View>
      {isChosen && <Ionicons name="checkmark-circle-sharp" size={22} color={Colors.success} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  head: { gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  titleRow: { flexDirection: 'row', alignItems: 'center', paddingLeft: 4 },
  close: { alignItems: 'center' },
  list: { gap: 8, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: grey.line,
    borderRadius: 14,
  },
  code: { marginTop: 2, color: grey.caption },
  save: { margin: 16, borderRadius: 14 },
});
