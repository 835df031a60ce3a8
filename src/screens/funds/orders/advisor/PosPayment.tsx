import { useTranslation } from 'react-i18next';
import { ScrollView, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { writeAmount } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';

import { InstrumentType } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { ADDTRANSACT } from '../../shared/orders/documents';
import { paymentAddress, type OrderScheme } from '../../shared/orders/input';
import { SchemeLine } from '../../shared/SchemeLine';
import { ClientLine, type CanData } from '../client/CanPicker';
import type { FormData } from '../placing/buyOrder';
import { useOrder } from '../placing/useOrder';
import { usePayment, type PaymentWords } from '../placing/usePayment';
import type { Step } from './steps';

const words: PaymentWords = {
  folioHint: 'Search Folio…',
  folioTitle: 'Search folio…',
  account: 'Source Account',
  accountTitle: 'Search account…',
  noMandate: 'No active mandate found for the selected bank and amount.',
  instruments: InstrumentType,
};

/** What the steps before have settled. */
type Settled = { Scheme: OrderScheme; formData: FormData; canData: CanData; prefillFolioNo?: string | null };

export function PosPayment({ getState, back }: Step) {
  const { t } = useTranslation();
  const nav = useNav();
  const { Scheme, formData, canData, prefillFolioNo } = getState() as Settled;
  const name = Scheme.SchemeName || Scheme.PrefName;
  const { fields, getInp, isComplete, waits } = usePayment(
    // An advisor's order names the fund, not its plan.
    { scheme: { ...Scheme, PlanName: name }, formData, client: canData, firstFolio: prefillFolioNo },
    words,
  );
  const [place, placing] = useOrder(ADDTRANSACT);

  const submit = async () => {
    const Input = getInp();
    if (!Input) return;
    const outcome = await place({ Input }, canData.FullName);
    if (!outcome.ok) return;
    const url = paymentAddress(outcome.data.AddTransact);
    if (url) return nav.navigate('WebView', { url });
    showMessage({ type: 'success', message: t('Transaction submitted successfully') });
    nav.goBack();
  };

  const kind = t(formData.TxnType === 'Sip' ? 'Monthly SIP' : 'One-Time');
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
        <Card icon="person-circle-outline" title={t('Client')}>
          <ClientLine client={canData} />
          <View style={layout.line} />
          <SectionHeader icon="trending-up" title={t('Scheme')} />
          <SchemeLine
            FundCode={Scheme.FundCode}
            name={name}
            below={`${kind} · ${writeAmount(formData.TotalAmount)}`}
          />
        </Card>
        {fields}
      </ScrollView>
      <ScreenFoot bar pair>
        <WideButton paired outlined text="Go_back" disabled={placing} onClick={back} />
        <WideButton
          paired
          text="Submit for Payment"
          busy={placing || waits}
          disabled={!isComplete}
          onClick={submit}
        />
      </ScreenFoot>
    </>
  );
}
