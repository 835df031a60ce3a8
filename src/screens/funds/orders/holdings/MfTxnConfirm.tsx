import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';

import { layout } from '../../shared/layout';
import { ADDTRANSACT } from '../../shared/orders/documents';
import { paymentAddress } from '../../shared/orders/input';
import { useOrder } from '../placing/useOrder';

/** The last look at an order, and the one place that sends it. */
export default function MfTxnConfirm({ route }: ScreenProps<'MfTxnConfirm'>) {
  const { payload, customer, label, txnType = '', headline, summary = {} } = route.params;
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const [place, placing] = useOrder(ADDTRANSACT, { outside: true });

  const confirm = async () => {
    if (!payload)
      return showMessage({
        type: 'danger',
        message: t('Missing transaction details — please restart this transaction'),
      });
    const outcome = await place(payload, customer);
    if (!outcome.ok) return;
    const order = outcome.data?.AddTransact;
    nav.replace('MfTxnResult', { gorn: order?.Gorn, paymentLink: paymentAddress(order), txnType, label });
  };

  const rows = Object.entries(summary).filter(([, value]) => (value ?? '') !== '');
  return (
    <Page fixed title={`${t('Confirm')} · ${t(term(txnType))}`}>
      <ScrollView contentContainerStyle={layout.page}>
        <Card>
          <SectionHeader
            iconSet={MaterialCommunityIcons}
            icon="clipboard-check"
            title={t('Order Confirmation')}
          />
          {headline ? <Text style={[Fonts.ltiny, Fonts.textnumber]}>{headline}</Text> : null}
          {rows.map(([key, value]) => (
            <Fragment key={key}>
              <View style={layout.line} />
              <View accessible style={layout.row}>
                <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, Fonts.uppercase]}>
                  {t([`${key} (order)`, key])}
                </Text>
                <Text
                  numberOfLines={3}
                  style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.right, layout.fill]}
                >
                  {String(value)}
                </Text>
              </View>
            </Fragment>
          ))}
        </Card>
        {placing && <Spinner small />}
      </ScrollView>
      <ScreenFoot bar pair>
        <WideButton paired outlined text="Go_back" disabled={placing} onClick={nav.goBack} />
        <WideButton paired text={placing ? 'Submitting…' : 'Confirm'} disabled={placing} onClick={confirm} />
      </ScreenFoot>
    </Page>
  );
}
