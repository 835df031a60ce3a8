import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo } from 'react';

import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { Dashboard, FigureGroup, FigureTile, TotalBanner, useScope } from '../shared/Dashboard';
import { BANK_LEDGER_AMOUNTS, ofMyAccounts } from '../shared/documents';
import { look, tones } from '../shared/look';
import { useRows } from '../shared/useRows';
import { figuresOf } from './entries';

export default function BankLedgerDashboard() {
  const { Colors } = useTheme();
  const nav = useNav();
  const scope = useScope('TransactionDate', 'CompanyBankAccount.CompanyId');
  // Thousands of entries are only added up here: filing them in the cache would hold up the figures.
  const answer = useRows(
    BANK_LEDGER_AMOUNTS,
    { Conditions: scope.conditions, Hierarchy: ofMyAccounts },
    { fetchPolicy: 'no-cache' },
  );
  const { all, credits, debits, net, mapped, unmapped } = useMemo(
    () => figuresOf(answer.rows),
    [answer.rows],
  );

  const openAll = () => nav.navigate('ViewBankLedger');
  const openOnly = (Direction: string) => nav.navigate('ViewBankLedger', { filterPreset: { Direction } });
  const footer = (
    <ScreenFoot style={look.foot}>
      <WideButton
        text="View Ledger Entries"
        Icon={<Ionicons name="list" size={20} color={Colors.white} />}
        color={Colors.primary}
        onClick={openAll}
      />
    </ScreenFoot>
  );
  return (
    <Dashboard title="Bank Ledger Dashboard" scope={scope} answer={answer} footer={footer}>
      <TotalBanner title="Total Transactions" {...all} />
      <FigureGroup title="Transaction Flow">
        <FigureTile
          title="Credits (Incoming)"
          icon="arrow-down-circle"
          count={credits.count || undefined}
          amount={credits.amount}
          color={tones.green}
          onPress={() => openOnly('Credit')}
        />
        <FigureTile
          title="Debits (Outgoing)"
          icon="arrow-up-circle"
          count={debits.count || undefined}
          amount={debits.amount}
          color={tones.red}
          onPress={() => openOnly('Debit')}
        />
        <FigureTile
          title="Net Amount"
          icon={net < 0 ? 'trending-down' : 'trending-up'}
          amount={net}
          color={net < 0 ? tones.red : tones.green}
          onPress={openAll}
        />
      </FigureGroup>
      <FigureGroup title="Mapping Status">
        <FigureTile
          title="Mapped"
          icon="checkmark-circle"
          amount={mapped}
          color={tones.green}
          onPress={openAll}
        />
        <FigureTile
          title="Unmapped"
          icon="alert-circle"
          amount={unmapped}
          color={tones.orange}
          onPress={openAll}
        />
      </FigureGroup>
    </Dashboard>
  );
}
