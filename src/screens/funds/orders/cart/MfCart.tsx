import Ionicons from '@expo/vector-icons/Ionicons';
import { useFocusEffect } from '@react-navigation/native';
import type { TFunction } from 'i18next';
import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoopingLottie } from '@/components/ui/LoopingLottie';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { delayClosing } from '@/entries/useTyped';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { GetErrValue, joined } from '@/utils/string';

import { layout } from '../../shared/layout';
import { MetricCell } from '../../shared/Metrics';
import { countFunds, removeFromCart, without, type Cart } from '../../shared/orders/cart';
import { USERMFTRANSACT } from '../../shared/orders/documents';
import { legsOf, paymentAddress, type BuyKind, type Leg } from '../../shared/orders/input';
import { useCart } from '../../shared/orders/useCart';
import { SchemeLine } from '../../shared/SchemeLine';
import { useOrder } from '../placing/useOrder';
import { useIsAdvisor } from '../queries';
import { batchesOf, groupsOf, type Batch } from './batches';
import { CartCompleteForm } from './CartCompleteForm';
import { Unpaid } from './Unpaid';

const tabs = {
  Purchase: { label: 'One-Time', empty: 'No one-time funds in your cart.', buy: 'Buy Now' },
  Sip: { label: 'Monthly SIP', empty: 'No monthly SIP funds in your cart.', buy: 'Start SIP' },
};

const entriesIn = (cart: Cart, kind: BuyKind) => groupsOf(cart, kind).flatMap(([, entries]) => entries);

const tabsOf = (cart: Cart, t: TFunction) =>
  (['Purchase', 'Sip'] as const).map((value) => ({
    value,
    label: t(tabs[value].label),
    count: countFunds(entriesIn(cart, value)) || undefined,
  }));

/** Opens payment pages one by one: the next when the user is back from the last. */
function usePaymentPages() {
  const nav = useNav();
  const waiting = useRef<string[]>([]);
  const openNext = useCallback(() => {
    const url = waiting.current.shift();
    if (url) nav.navigate('WebView', { url });
  }, [nav]);
  useFocusEffect(openNext);
  return (links: string[]) => {
    waiting.current.push(...links.filter(Boolean));
    openNext();
  };
}

export default function MfCart({ route }: ScreenProps<'MfCart'>) {
  const { t } = useTranslation();
  const nav = useNav();
  const isAdvisor = useIsAdvisor();
  const stored = useCart();
  // What was removed or placed stays out of sight, even if the store could not be written.
  const [gone, setGone] = useState<string[]>([]);
  const [kind, setKind] = useState<BuyKind>('Purchase');
  const [{ handed }, hand] = useKept<{ handed?: Batch }>(() => ({ handed: undefined }));
  const [busy, setBusy] = useState(false);
  const [failures, setFailures] = useState<string[]>([]);
  const [place] = useOrder(USERMFTRANSACT, { silent: true });
  const openPages = usePaymentPages();
  const cart = without(stored ?? {}, ({ TempId }) => gone.includes(TempId));
  const entries = entriesIn(cart, kind);

  const remove = (ids: string[]) => {
    setGone((now) => [...now, ...ids]);
    return removeFromCart(ids);
  };

  async function run() {
    const links: string[] = [];
    const notes: string[] = [];
    let refused = 0;
    let open: Batch | undefined;
    for (const batch of batchesOf(cart, kind)) {
      if (isAdvisor || !batch.order.MfCanId || !batch.order.BankId) {
        open = batch;
        break;
      }
      // oxlint-disable-next-line no-await-in-loop -- one order after the other
      const outcome = await place({ Input: batch.order });
      if (outcome.ok) {
        links.push(paymentAddress(outcome.data.UserMfTransact));
        // oxlint-disable-next-line no-await-in-loop -- out of the cart before the next one leaves
        await remove(batch.ids);
      } else {
        const funds = legsOf(batch.order).map(({ SchemeName }) => SchemeName);
        const message = `${funds.join(', ')}: ${GetErrValue(outcome.error, t).trim()}`;
        showMessage({ type: 'danger', message });
        notes.push(message);
        // The others wait in the cart until the user has seen what became of this one.
        if (outcome.unanswered) break;
        refused += 1;
      }
    }
    return { links, notes, refused, open };
  }

  const onBuyAll = async () => {
    setFailures([]);
    setBusy(true);
    const { links, notes, refused, open } = await delayClosing(route.key, run());
    setBusy(false);
    // The summary takes the place of a failure's flash, so the reasons stay above the list.
    setFailures(notes);
    hand({ handed: open });
    const placed = links.length;
    if (!placed) return;
    showMessage(
      notes.length || open
        ? {
            type: 'warning',
            message: t('Submitted {{placed}}, failed {{failed}}', { placed, failed: refused }),
          }
        : {
            type: 'success',
            message: t(placed > 1 ? 'Submitted {{placed}} orders' : 'Submitted 1 order', { placed }),
          },
    );
    openPages(links);
  };

  const deleteFundFromCart = (TempId: string) => {
    void remove([TempId]);
    setFailures([]);
    showMessage({ type: 'success', message: t('Fund was deleted!!') });
  };

  if (!stored)
    return (
      <Page title="Cart">
        <Spinner />
      </Page>
    );
  if (!Object.keys(cart).length) return <EmptyCart />;
  return (
    <>
      <View style={layout.fill} aria-hidden={Boolean(handed)}>
        <Page
          fixed
          title="Cart"
          top={
            <Chips
              role="tab"
              options={tabsOf(cart, t)}
              value={kind}
              onChange={setKind}
              style={layout.strip}
            />
          }
          foot={
            <ScreenFoot bar pair>
              <WideButton
                paired
                outlined
                text="+ Add Funds"
                disabled={busy}
                onClick={() => nav.navigate('Folios')}
              />
              {entries.length > 0 && (
                <WideButton
                  paired
                  text={busy ? 'Submitting…' : tabs[kind].buy}
                  disabled={busy}
                  onClick={onBuyAll}
                />
              )}
            </ScreenFoot>
          }
        >
          <ScrollView key={kind} contentContainerStyle={layout.page}>
            {failures.map((failure) => (
              <Notice key={failure} tone="error">
                {failure}
              </Notice>
            ))}
            {entries.flatMap((entry) =>
              legsOf(entry).map((leg, at) => (
                <FundCard
                  key={`${entry.TempId} ${at}`}
                  leg={leg}
                  monthly={entry.TxnType === 'Sip'}
                  locked={busy}
                  onRemove={() => deleteFundFromCart(entry.TempId)}
                />
              )),
            )}
            {!entries.length && <EmptyState message={t(tabs[kind].empty)} />}
            <Unpaid />
          </ScrollView>
        </Page>
      </View>
      {handed && (
        <CartCompleteForm
          cartEntry={handed.order}
          onClose={() => hand({ handed: undefined })}
          onSuccess={() => {
            void remove(handed.ids);
            hand({ handed: undefined });
          }}
        />
      )}
    </>
  );
}

function EmptyCart() {
  const { t } = useTranslation();
  const { Fonts, Images } = useTheme();
  const { width, height } = useWindowDimensions();
  const nav = useNav();
  return (
    <Page
      title="Cart"
      foot={
        <ScreenFoot bar>
          <WideButton text="Start Investing" onClick={() => nav.navigate('Folios')} />
        </ScreenFoot>
      }
    >
      <Unpaid />
      <View style={layout.middle}>
        <LoopingLottie
          source={Images.screens.user.cart}
          style={{ width: width * 0.4, height: height * 0.15 }}
        />
        <Text style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>{t('No Funds Chosen')}</Text>
        <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>
          {t('We’ll help you find funds that match your risk.')}
        </Text>
      </View>
    </Page>
  );
}

type CardProps = { leg: Leg; monthly: boolean; locked: boolean; onRemove: () => void };

function FundCard({ leg, monthly, locked, onRemove }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const day = leg.InstalmentDate ? ` · ${t('Day')} ${leg.InstalmentDate}` : '';
  return (
    <Card>
      <SchemeLine FundCode={leg.FundName} name={leg.SchemeName}>
        <Press
          label={joined(' ', t('Remove'), leg.SchemeName)}
          disabled={locked}
          onPress={onRemove}
          style={styles.trash}
        >
          <Ionicons name="trash-outline" size={20} color={Colors.error} />
        </Press>
      </SchemeLine>
      <View style={layout.line} />
      <View style={layout.row}>
        <MetricCell label="Invest Amount" value={writeAmount(leg.Amount)} />
        <Ionicons name={monthly ? 'repeat' : 'flash'} size={16} color={Colors.primary} aria-hidden />
        <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, styles.kind]}>
          {monthly ? t('Monthly SIP') + day : t('One-Time Purchase')}
        </Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  trash: { alignItems: 'flex-end' },
  kind: { maxWidth: '50%' },
});
