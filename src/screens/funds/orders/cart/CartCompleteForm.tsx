import { Fragment, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { CloseButton } from '@/components/ui/CloseButton';
import { Notice } from '@/components/ui/Notice';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { AboutRecord, useKept } from '@/entries/useKept';
import { reasonOf } from '@/graphql/outcome';
import { openLink } from '@/platform/openLink';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';

import type { CanRecord } from '../../shared/accounts/documents';
import { layout } from '../../shared/layout';
import { USERMFTRANSACT } from '../../shared/orders/documents';
import { legsOf, paymentAddress, type BuyOrder } from '../../shared/orders/input';
import { CanPicker } from '../client/CanPicker';
import { useOrder } from '../placing/useOrder';
import { complaintAbout, completedOrder, firstCompletion, ofNoCan, type Completion } from './completion';
import { Legs, PaymentFields } from './CompletionFields';

type Props = { cartEntry: BuyOrder; onClose: () => void; onSuccess: () => void };

/** Lies over its screen, asks for what an order still lacks, and places it. Mount it anew for each order. */
export const CartCompleteForm = (props: Props) => (
  <AboutRecord value={JSON.stringify(legsOf(props.cartEntry))}>
    <Form {...props} />
  </AboutRecord>
);

function Form({ cartEntry: entry, onClose, onSuccess }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [{ can, form }, keep] = useKept<{ can: CanRecord | null; form: Completion }>(() => ({
    can: null,
    form: firstCompletion(entry),
  }));
  const [error, setError] = useState<string>();
  const [place, placing] = useOrder(USERMFTRANSACT, { silent: true, outside: true });
  const set = (change: Partial<Completion>) => keep((now) => ({ ...now, form: { ...now.form, ...change } }));

  const submit = async () => {
    const complaint = can ? complaintAbout(entry, form, t) : t('Select the customer CAN first.');
    if (!can || complaint) return setError(complaint);
    const outcome = await place({ Input: completedOrder(entry, can, form) }, can.PrimaryHolder?.HolderName);
    if (!outcome.ok) return setError(reasonOf(outcome, 'Could not place the order'));
    if (!outcome.data.UserMfTransact) return;
    showMessage({ type: 'success', message: t('Basket order placed') });
    const address = paymentAddress(outcome.data.UserMfTransact);
    if (address) void openLink(address);
    onSuccess();
  };

  const count = legsOf(entry).length;
  const { GoalCustomerName, GoalCustomerMobile, GoalCustomerPan } = entry;
  const customer = [GoalCustomerName, GoalCustomerMobile, GoalCustomerPan && `PAN ${GoalCustomerPan}`].filter(
    Boolean,
  );
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer, { backgroundColor: Colors.shadowmediumblue }]}>
      <View style={[styles.head, { backgroundColor: Colors.primary }]}>
        <CloseButton onPress={onClose} disabled={placing} color={Colors.white} style={styles.close} />
        <Text role="heading" numberOfLines={2} style={[Fonts.small, Fonts.fw500, Fonts.white, layout.fill]}>
          {`${t('Complete details')} — ${t(term(entry.GoalBasket || 'Basket'))}`}
        </Text>
      </View>
      <FormScroll
        contentContainerStyle={layout.page}
        footer={
          <>
            {error ? (
              <View style={styles.error}>
                <Notice tone="error">{error}</Notice>
              </View>
            ) : null}
            <ScreenFoot bar pair>
              <WideButton paired outlined text="Cancel" disabled={placing} onClick={onClose} />
              <WideButton paired text="Place order" busy={placing} onClick={submit} />
            </ScreenFoot>
          </>
        }
      >
        <Text style={[Fonts.ltiny, Fonts.textnumber]}>
          {`${count} ${t(count === 1 ? 'scheme' : 'schemes')} — ${t('one folio per AMC will be created automatically.')}`}
        </Text>
        <Card icon="person-circle-outline" title={t('Customer (CAN) *')}>
          <CanPicker
            value={can}
            onChange={(next) => {
              keep({ can: next, form: { ...form, ...ofNoCan } });
            }}
          />
        </Card>
        {can && (
          <Fragment key={can.Id}>
            <PaymentFields entry={entry} can={can} form={form} set={set} />
            {count > 0 && <Legs entry={entry} can={can} form={form} set={set} />}
          </Fragment>
        )}
        {customer.length > 0 && (
          <Notice tone="warning" title={`${t('Customer')}:`}>
            {customer.join(' · ')}
          </Notice>
        )}
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 200 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingRight: 12 },
  close: { width: 56, alignItems: 'center' },
  error: { paddingHorizontal: 12, paddingVertical: 8 },
});
