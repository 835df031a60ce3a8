import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useCallback, useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { cardStyle } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { askFirst } from '@/entries/useTyped';
import { useRead } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { term } from '@/translations';
import { amountOf } from '@/utils/amounts';
import { joined } from '@/utils/string';
import { tellSuccess } from '@/utils/successes';

import { MY_BANK_LEDGERS, ofMyAccounts } from '../shared/documents';
import { accountText, dayText, money } from '../shared/figures';
import { Hint } from '../shared/Hint';
import { HeaderIcon } from '../shared/icons';
import { layout } from '../shared/layout';
import { CancelButton } from '../shared/SaveFoot';
import { InfoRow, Section } from '../shared/Section';
import { StatusPill } from '../shared/StatusPill';
import { tones, wash } from '../shared/tones';
import type { Payout } from './documents';
import { availableOf, less, objectionTo, paise, paysTds, proposalFor } from './mapping';
import { payeeOf } from './payout';
import { useMapping, type Debit } from './useMapping';

const kinds = { tds: palette.amber500, net: palette.indigo500 };

type Props = { payout: Payout; onClose: () => void; onSuccess?: () => void };

/** Settles a payout, or a part of it, with a debit of its company. Each opening begins anew. */
export function BankMappingModal({ visible, ...props }: Props & { visible: boolean }) {
  return visible ? <MappingSheet {...props} /> : null;
}

function MappingSheet({ payout, onClose, onSuccess }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const insets = useContext(SafeAreaInsetsContext);
  useStayOffline();
  const debits = useRead(
    MY_BANK_LEDGERS,
    {
      Filters: {
        Conditions: [`CompanyBankAccount.CompanyId,=,${payout.Company?.Id}`, 'and', 'Direction,=,Debit'],
        Hierarchy: ofMyAccounts,
        Sort: [
          { Field: 'TransactionDate', Order: 'desc' },
          { Field: 'SequenceNo', Order: 'desc' },
        ],
        Pagination: { Skip: 0, Count: 50 },
      },
    },
    { skip: !payout.Company, fetchPolicy: 'no-cache' },
  );
  const { map, busy } = useMapping(payout.Id ?? '');
  const [choice, setChoice] = useState<{ debit: Debit; typed?: string }>();
  const amount = choice ? (choice.typed ?? proposalFor(choice.debit, payout)) : '';

  const choose = useCallback(
    (debit: Debit) => setChoice((now) => (now?.debit.Id === debit.Id ? now : { debit })),
    [],
  );
  const handleClose = () => {
    if (!busy) askFirst(onClose);
  };
  const handleMapPayment = async () => {
    const objection = choice ? objectionTo(amount, choice.debit) : t('Please select a bank transaction');
    if (!choice || objection) return Alert.alert(t('Error'), objection);
    const notice = await map(choice.debit, paise(amountOf(amount)) / 100);
    if (!notice) return;
    onSuccess?.();
    onClose();
    tellSuccess(() => Alert.alert(t('Success'), notice));
  };

  // The amount stays in sight: fifty cards may lie between it and the chosen one.
  const footer = (
    <ScreenFoot style={layout.foot}>
      {choice && (
        <View>
          <FloatingLabelInput
            label={t('Amount to Map *')}
            placeholder={t('Enter amount')}
            inputMode="decimal"
            selectTextOnFocus
            value={amount}
            onChangeText={(typed) => setChoice({ ...choice, typed })}
            error={null}
          />
          <Hint>{t('You can map partial amount from the selected transaction')}</Hint>
        </View>
      )}
      <View style={layout.row}>
        <CancelButton disabled={busy} onClick={handleClose} />
        <WideButton
          text="Map Payment"
          color={Colors.primary}
          disabled={!choice}
          busy={busy}
          onClick={handleMapPayment}
          containerStyle={layout.fill}
        />
      </View>
    </ScreenFoot>
  );
  return (
    <Modal onRequestClose={handleClose} animationType="slide" statusBarTranslucent navigationBarTranslucent>
      <View style={[layout.fill, { backgroundColor: Colors.lightgrey }]}>
        <View
          style={[
            layout.row,
            styles.bar,
            { backgroundColor: Colors.primary, paddingTop: (insets?.top ?? 0) + 4 },
          ]}
        >
          <Text role="heading" style={[Fonts.small, Fonts.fw500, Fonts.white, layout.fill]}>
            {t('Map Bank Transaction')}
          </Text>
          <HeaderIcon label="Close" icon="close" onPress={handleClose} />
        </View>
        <FormScroll contentContainerStyle={layout.column} footer={footer}>
          <Section title="Payout Information">
            <Text style={[Fonts.ltiny, Fonts.textblue]}>
              {`${t('Payout')}: ${payout.PayoutNo || t('Draft')}\n${t('Vendor')}: ${payeeOf(payout)}`}
            </Text>
            <Standing
              title="Net Payment"
              label="Amount"
              owed={payout.NetAmount}
              paid={payout.PaidAmount}
              color={kinds.net}
            />
            {(payout.TdsAmount ?? 0) > 0 && (
              <Standing
                title="TDS Payment"
                label="TDS"
                owed={payout.TdsAmount}
                paid={payout.TdsPaidAmount}
                color={kinds.tds}
              />
            )}
          </Section>
          <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {t('Select Bank Transaction (Debit/PayOut)')}
          </Text>
          <Loaded
            block
            read={debits}
            empty={<EmptyState icon="card-outline" message={t('No bank transactions found')} />}
          >
            {debits.rows.map((debit) => (
              <DebitCard
                key={debit.Id}
                debit={debit}
                chosen={debit.Id === choice?.debit.Id}
                choose={choose}
              />
            ))}
          </Loaded>
        </FormScroll>
      </View>
    </Modal>
  );
}

type StandingProps = {
  title: string;
  label: string;
  owed: number | null;
  paid: number | null;
  color: string;
};

function Standing({ title, label, owed, paid, color }: StandingProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[styles.standing, { backgroundColor: wash(color) }]}>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
      <InfoRow label={`${t(label)}:`} value={money(owed)} />
      <InfoRow label={`${t('Paid')}:`} value={money(paid)} style={{ color: tones.green }} />
      <InfoRow label={`${t('Balance')}:`} value={money(less(owed, paid))} style={{ color: tones.red }} />
    </View>
  );
}

type CardProps = { debit: Debit; chosen: boolean; choose: (debit: Debit) => void };

const DebitCard = memo(function DebitCard({ debit, chosen, choose }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { CompanyBankAccount: account, LedgerEntryType: type, Description, MappedAmount } = debit;
  const day = dayText(debit.TransactionDate);
  const available = `${t('Available (amount)', 'Available')}: ${money(availableOf(debit))}`;
  return (
    <Press
      wordy
      role="radio"
      checked={chosen}
      label={joined(', ', day, t(term(type?.Name)), Description, available)}
      onPress={() => choose(debit)}
      style={[
        cardStyle,
        styles.debit,
        chosen
          ? { borderColor: Colors.primary, backgroundColor: Colors.primLight }
          : { borderColor: Colors.white },
      ]}
    >
      <View style={layout.top}>
        <View style={[layout.fill, styles.left]}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{day}</Text>
          {type?.Name ? <StatusPill text={type.Name} color={paysTds(debit) ? kinds.tds : kinds.net} /> : null}
        </View>
        <View style={layout.end}>
          <Text style={[Fonts.ssmall, Fonts.bold, { color: tones.green }]}>{money(debit.Amount)}</Text>
          {(MappedAmount ?? 0) > 0 && <Hint>{`${t('Mapped')}: ${money(MappedAmount)}`}</Hint>}
          <Hint>{available}</Hint>
        </View>
      </View>
      {account && <Hint>{accountText(account)}</Hint>}
      {Description ? (
        <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.textblue]}>
          {Description}
        </Text>
      ) : null}
      {chosen && (
        <View style={[styles.check, { backgroundColor: Colors.primary }]}>
          <Ionicons name="checkmark" size={16} color={Colors.white} />
        </View>
      )}
    </Press>
  );
});

const styles = StyleSheet.create({
  bar: { paddingLeft: 16, paddingRight: 6, paddingBottom: 4 },
  standing: { gap: 2, padding: 10, borderRadius: 12 },
  debit: { gap: 4, borderWidth: 2 },
  left: { alignItems: 'flex-start', gap: 4 },
  check: { position: 'absolute', top: -8, right: -6, padding: 3, borderRadius: 11 },
});
