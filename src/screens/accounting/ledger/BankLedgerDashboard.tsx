import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo } from 'react';

import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { Dashboard, FigureGroup, FigureTile, TotalBanner, useScope } from '../shared/Dashboard';
import { BANK_LEDGER_AMOUNTS, ofMyAccounts } from '../shared/documents';
import { layout } from '../shared/layout';
import { tones } from '../shared/tones';
import { figuresOf } from './entries';

export default function BankLedgerDashboard() {
  const { Colors } = useTheme();
  const nav = useNav();
  const scope = useScope('TransactionDate', 'CompanyBankAccount.CompanyId');
  // Thousands of entries are only added up here: filing them in the cache would hold up the figures.
  const read = useRead(
    BANK_LEDGER_AMOUNTS,
    { Filters: { Conditions: scope.conditions, Hierarchy: ofMyAccounts } },
    { fetchPolicy: 'no-cache' },
  );
  const { all, credits, debits, net, mapped, unmapped } = useMemo(() => figuresOf(read.rows), [read.rows]);

  const openAll = () => nav.navigate('ViewBankLedger');
  const openOnly = (Direction: string) => nav.navigate('ViewBankLedger', { filterPreset: { Direction } });
  const footer = (
    <ScreenFoot style={layout.foot}>
      <WideButton
        text="View Ledger Entries"
        Icon={<Ionicons name="list" size={20} color={Colors.white} />}
        color={Colors.primary}
        onClick={openAll}
      />
    </ScreenFoot>
  );
  return (
    <Dashboard title="Bank Ledger Dashboard" scope={scope} read={read} footer={footer}>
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
