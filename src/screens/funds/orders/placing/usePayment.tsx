import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { ErrorLine } from '@/components/forms/fields/ErrorLine';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { useKept } from '@/entries/useKept';
import { isKnown, useRead } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';

import { getSuitableMandate, type Option } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { MYPAYEEZZS, SCHEMEFOLIO } from '../../shared/orders/documents';
import { NEW_FOLIO, type BuyOrder, type OrderScheme } from '../../shared/orders/input';
import { useWorded } from '../../shared/useWorded';
import type { CanData } from '../client/CanPicker';
import { AccountSelect, Select } from '../fields/Select';
import { mandatesOn, type Account, type FolioRow } from '../queries';
import { buyOrderOf, type FormData } from './buyOrder';

/** What differs between the customer's payment step and the advisor's. */
export type PaymentWords = {
  folioHint: string;
  folioTitle: string;
  account: string;
  accountTitle: string;
  noMandate: string;
  instruments: readonly Option[];
  foliosOnScreen?: boolean;
};

type Entries = {
  FolioNo?: string | null;
  account?: Account;
  instrument?: string;
  /** Whose folio it is, and with which fund house. */
  holder: string;
};
type Given = { scheme: OrderScheme; formData: FormData; client: CanData; firstFolio?: string | null };

/** Folio, account and instrument of a purchase or a SIP. */
export function usePayment({ scheme, formData, client, firstFolio }: Given, words: PaymentWords) {
  const { t } = useTranslation();
  const worded = useWorded();
  const first: Entries = {
    FolioNo: firstFolio,
    account: undefined,
    instrument: undefined,
    holder: [client.Pan, scheme.FundCode].join(),
  };
  const [{ FolioNo, account, instrument, holder }, setEntries] = useKept(() => first);
  const enter = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));
  if (holder !== first.holder) enter({ FolioNo: first.FolioNo, holder: first.holder });
  const [checked, setChecked] = useState(false);
  const can = client.MfCan;
  const isSip = formData.TxnType === 'Sip';
  const mandates = useRead(MYPAYEEZZS, mandatesOn(can?.Id, account?.Id), {
    skip: !isSip || !can || !account,
  });

  /** Nothing while something is missing; the user is shown what. */
  function getInp(): BuyOrder | undefined {
    setChecked(true);
    if (!can || !FolioNo || !account || !instrument) return undefined;
    if (!isKnown(mandates)) {
      // Nobody can say yet whether there is one.
      void mandates.reload();
      return undefined;
    }
    const mandate = isSip ? getSuitableMandate(mandates.data, formData.TotalAmount) : undefined;
    if (isSip && !mandate) {
      Alert.alert(t('Mandate not available'), t(words.noMandate), [{ text: t('OK') }]);
      // It may have been approved meanwhile.
      void mandates.reload();
      return undefined;
    }
    return buyOrderOf(scheme, formData, can, {
      FolioNo,
      BankId: account.Id,
      PaymentInstrumentType: instrument,
      mandate,
    });
  }

  const missing = (value: unknown, label: string) =>
    checked && !value ? t('{{label}} is required', { label: t(label) }) : undefined;
  const fields = (
    <Card>
      <View style={layout.fields}>
        <Select<FolioRow>
          label="Folio No"
          placeholder={words.folioHint}
          title={words.folioTitle}
          newScreen={words.foliosOnScreen}
          query={SCHEMEFOLIO}
          itemKey="FolioNo"
          disp="FolioNo"
          distinct={['FolioNo']}
          manualOpts={[{ FolioNo: NEW_FOLIO }]}
          conditions={[`AmcCode,=,${scheme.FundCode ?? ''}`, 'and', `Pan,=,${client.Pan ?? ''}`]}
          skipCount={20}
          value={FolioNo ? { FolioNo } : undefined}
          onPick={(row) => enter({ FolioNo: row.FolioNo })}
          error={missing(FolioNo, 'Folio No')}
        />
        <AccountSelect
          MfCanId={can?.Id}
          label={words.account}
          title={words.accountTitle}
          separator=" "
          skipCount={20}
          value={account}
          onPick={(row) => enter({ account: row })}
          error={missing(account, words.account)}
        />
      </View>
      <View>
        <Chips
          wrap
          caption="Payment type"
          options={worded(words.instruments)}
          value={instrument}
          onChange={(type) => enter({ instrument: type })}
        />
        {checked && !instrument && <ErrorLine message={missing(instrument, 'Payment type')} />}
      </View>
      {mandates.state === 'failed' && <Loaded block read={mandates} />}
    </Card>
  );

  return {
    fields,
    getInp,
    isComplete: Boolean(FolioNo && account && instrument),
    /** The account's mandates are on their way. */
    waits: mandates.state === 'loading',
  };
}
