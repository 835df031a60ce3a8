import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { BankBranchModal, type BankSelection } from '@/components/forms/BankBranchSearch';
import { Face } from '@/components/forms/fields/Face';
import { grey } from '@/components/forms/fields/fieldStyles';
import { SipDate } from '@/components/forms/rules';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useRead, type Reading } from '@/hooks/useRead';
import { DetailsPage } from '@/screens/leads/shared/Details';
import { SavedOption } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import { useChange, useUnderway, type Change } from '@/screens/leads/shared/useChange';
import type { ScreenProps } from '@/utils/navigation';

import { MYMUTUALFUNDS, recordOf, UPDATEMYMUTUALFUND } from '../shared/documents';

type Fund = RowOf<ResultOf<typeof MYMUTUALFUNDS>>;

/** The fund form as a screen of its own. */
export default function MutualFundView({ route: { params } }: ScreenProps<'MutualFundView'>) {
  const { rows, ...read } = useRead(MYMUTUALFUNDS, recordOf(params.Id));
  return <FundForm Id={params.Id} read={read} fund={rows[0]} />;
}

type Props = { Id: string; read: Reading; fund?: Fund; onClose?: () => void };

export function FundForm({ Id, read, fund, onClose }: Props) {
  const { t } = useTranslation();
  const change = useChange(UPDATEMYMUTUALFUND, Id, { reload: read.reload });
  const chosen = useUnderway(UPDATEMYMUTUALFUND)({ ...fund, Id });
  const types = ['SIP', 'Lumpsum'].map((value) => ({ label: t(value), value }));
  return (
    <DetailsPage headerTitle="Mutual Fund" onClose={onClose} read={read}>
      <SavedText name="Amount" label="Amount" type="number" stored={fund?.Amount} change={change} />
      <SavedOption name="Type" label="Type" stored={fund?.Type} options={types} change={change} />
      {fund?.Type === 'SIP' && (
        <SavedText
          name="SipDate"
          label="SIP Date"
          type="number"
          register={SipDate(t)}
          stored={fund.SipDate}
          change={change}
        />
      )}
      <SavedText
        name="BankAccountNo"
        label="Account Number"
        type="digits"
        stored={fund?.BankAccountNo}
        change={change}
      />
      <BankFields bank={chosen} change={change} />
    </DetailsPage>
  );
}

/** Bank and branch are chosen and saved together. */
function BankFields({ bank, change }: { bank: Partial<Fund>; change: Change }) {
  const { t } = useTranslation();
  const [searching, setSearching] = useState(false);
  const take = (selection?: BankSelection) => {
    setSearching(false);
    if (selection) void change.save({ BankName: selection.bankName, BankBranch: selection.branchName });
  };
  const search = () => setSearching(true);

  return (
    <>
      <Face
        label={t('Bank Name')}
        text={bank.BankName}
        placeholder={t('Search your Bank & IFSC code')}
        icon={<Ionicons name="search" size={18} color={grey.hint} />}
        onPress={search}
      />
      <Face label={t('BankBranch')} text={bank.BankBranch} placeholder={t('BankBranch')} onPress={search} />
      <BankBranchModal open={searching} close={take} />
    </>
  );
}
