import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { isKnown, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import { isIdNull } from '@/utils/string';

import { MYCAN } from '../../shared/accounts/documents';
import { ConsumerInstrumentType } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { addToCart } from '../../shared/orders/cart';
import { USERMFTRANSACT } from '../../shared/orders/documents';
import { paymentAddress } from '../../shared/orders/input';
import { SchemeLine } from '../../shared/SchemeLine';
import { openOrderOf } from '../placing/buyOrder';
import { useOrder } from '../placing/useOrder';
import { usePayment, type PaymentWords } from '../placing/usePayment';
import { useIsAdvisor, where } from '../queries';
import type { Answers, Step } from './steps';

const words: PaymentWords = {
  folioHint: 'Search Folio...',
  folioTitle: 'Search folio...',
  foliosOnScreen: true,
  account: 'Source account no',
  accountTitle: 'Search account no...',
  noMandate: 'Please check your bank mandate details.',
  instruments: ConsumerInstrumentType,
};

export function Payment({ SubType: { Scheme, complete }, getState }: Step) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const isPartner = useIsAdvisor();
  const { formData, userCan } = getState() as Answers;
  const own = userCan?.MfCan;
  // Asked anew each time: a CAN may have been registered since the last purchase was tried.
  const byPan = useRead(MYCAN, where(`PrimaryHolder.PanPekrnNo,=,${userCan?.Pan}`), {
    skip: Boolean(own) || !userCan?.Pan,
  });
  const MfCan = own ?? (isIdNull(byPan.answer?.Id) ? undefined : byPan.answer);
  const { fields, getInp, waits } = usePayment(
    { scheme: Scheme, formData, client: { Pan: userCan?.Pan, MfCan } },
    words,
  );
  const [place, placing] = useOrder(USERMFTRANSACT);

  const onAddtoCart = async () => {
    const order = getInp();
    if (order && (await addToCart(order))) nav.resetTo([{ screen: 'MfDashboard' }, { screen: 'MfCart' }]);
  };

  const pay = async () => {
    if (!MfCan) return complete(openOrderOf(Scheme, formData));
    const Input = getInp();
    if (!Input) return;
    const outcome = await place({ Input }, userCan?.FullName);
    if (!outcome.ok) return;
    if (!outcome.data.UserMfTransact) return;
    showMessage({ type: 'success', message: t('Order placed successfully!') });
    const url = paymentAddress(outcome.data.UserMfTransact);
    if (url) nav.navigate('WebView', { url });
  };

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
        <Card>
          <SchemeLine
            FundCode={Scheme.FundCode}
            name={Scheme.PlanName}
            below={`${t(formData.TxnType === 'Sip' ? 'Monthly SIP' : 'One Time')} · ${writeAmount(formData.TotalAmount)}`}
          />
        </Card>
        {fields}
        {byPan.state === 'failed' ? (
          <Loaded block read={byPan} />
        ) : !MfCan && !isPartner ? (
          <Text style={[Fonts.ltiny, Fonts.error, Fonts.center]}>{t('Loading account details…')}</Text>
        ) : null}
      </ScrollView>
      <ScreenFoot bar pair>
        <WideButton
          paired
          outlined
          Icon={<MaterialCommunityIcons name="cart-outline" size={18} color={Colors.altprimary} />}
          text="Add to Cart"
          disabled={!MfCan || placing || waits}
          onClick={onAddtoCart}
        />
        <WideButton
          paired
          text="Pay"
          busy={placing || waits}
          // A partner orders for a client only when it is known that they have no CAN themselves.
          disabled={!MfCan && !(isPartner && isKnown(byPan))}
          onClick={pay}
        />
      </ScreenFoot>
    </>
  );
}
