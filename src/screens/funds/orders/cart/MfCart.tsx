import Ionicons from '@expo/vector-icons/Ionicons';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoopingLottie } from '@/components/ui/LoopingLottie';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

import { cards, FootBar, FundPage, MetricCell } from '../../shared/cards';
import { countFunds, removeFromCart, without, type Cart } from '../../shared/orders/cart';
import { USERMFTRANSACT } from '../../shared/orders/documents';
import { legsOf, paymentAddress, type BuyKind, type Leg } from '../../shared/orders/input';
import { useCart } from '../../shared/orders/useCart';
import { ActionBar, Card, layout, Notice, SchemeLine } from '../../shared/blocks';
import { useIsAdvisor } from '../parts/queries';
import { useOrder } from '../parts/useOrder';
import { useStay } from '../parts/useStay';
import { batchesOf, groupsOf, type Batch } from './batches';
import { CartCompleteForm } from './CartCompleteForm';
import { Unpaid } from './Unpaid';

const tabs = {
  Purchase: { label: 'One-Time', empty: 'No one-time funds in your cart.', buy: 'Buy Now' },
  Sip: { label: 'Monthly SIP', empty: 'No monthly SIP funds in your cart.', buy: 'Start SIP' },
};

const entriesIn = (cart: Cart, kind: BuyKind) => groupsOf(cart, kind).flatMap(([, entries]) => entries);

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

export default function MfCart() {
  const { t } = useTranslation();
  const nav = useNav();
  const stay = useStay();
  const isAdvisor = useIsAdvisor();
  const stored = useCart();
  // What was removed or placed stays out of sight, even if the store could not be written.
  const [gone, setGone] = useState<string[]>([]);
  const [kind, setKind] = useState<BuyKind>('Purchase');
  const [handed, setHanded] = useState<Batch>();
  const [failures, setFailures] = useState<string[]>([]);
  const [place] = useOrder(USERMFTRANSACT, { silent: true });
  const openPages = usePaymentPages();
  const cart = without(stored ?? {}, gone);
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
    const { links, notes, refused, open } = await stay.during(run);
    // The summary takes the place of a failure's flash, so the reasons stay above the list.
    setFailures(notes);
    setHanded(open);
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

  if (!stored || !Object.keys(cart).length)
    return (
      <FundPage title="Cart">
        <Unpaid />
        {stored ? <EmptyCart /> : <ActivityInd />}
      </FundPage>
    );
  return (
    <>
      <View style={layout.fill} aria-hidden={Boolean(handed)}>
        <FundPage title="Cart">
          <Tabs cart={cart} kind={kind} onChange={setKind} />
          <ScrollView key={kind} contentContainerStyle={layout.page}>
            <Unpaid />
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
                  locked={stay.busy}
                  onRemove={() => deleteFundFromCart(entry.TempId)}
                />
              )),
            )}
            {!entries.length && <EmptyState message={t(tabs[kind].empty)} />}
          </ScrollView>
          <ActionBar>
            <WideButton
              paired
              outlined
              text="+ Add Funds"
              disabled={stay.busy}
              onClick={() => nav.navigate('Folios')}
            />
            {entries.length > 0 && (
              <WideButton
                paired
                text={stay.busy ? 'Submitting…' : tabs[kind].buy}
                disabled={stay.busy}
                onClick={onBuyAll}
              />
            )}
          </ActionBar>
        </FundPage>
      </View>
      {handed && (
        <CartCompleteForm
          cartEntry={handed.order}
          stay={stay}
          onClose={() => setHanded(undefined)}
          onSuccess={() => {
            void remove(handed.ids);
            setHanded(undefined);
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
    <>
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
      <FootBar>
        <WideButton text="Start Investing" onClick={() => nav.navigate('Folios')} />
      </FootBar>
    </>
  );
}

function Tabs({ cart, kind, onChange }: { cart: Cart; kind: BuyKind; onChange: (kind: BuyKind) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View role="tablist" style={[styles.tabs, { backgroundColor: Colors.white }]}>
      {(['Purchase', 'Sip'] as const).map((own) => {
        const [label, count] = [t(tabs[own].label), countFunds(entriesIn(cart, own))];
        return (
          <Press
            key={own}
            role="tab"
            label={count ? `${label}, ${count}` : label}
            selected={own === kind}
            onPress={() => onChange(own)}
            style={[styles.tab, own === kind && { backgroundColor: Colors.altprimary }]}
          >
            <Text style={[Fonts.ltiny, Fonts.fw600, own === kind ? Fonts.white : Fonts.textnumber]}>
              {label}
            </Text>
            {count > 0 && (
              <View style={[styles.count, { backgroundColor: Colors.secondary }]}>
                <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>{count}</Text>
              </View>
            )}
          </Press>
        );
      })}
    </View>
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
          label={[t('Remove'), leg.SchemeName].filter(Boolean).join(' ')}
          disabled={locked}
          onPress={onRemove}
          style={styles.trash}
        >
          <Ionicons name="trash-outline" size={20} color={Colors.error} />
        </Press>
      </SchemeLine>
      <View style={cards.line} />
      <View style={cards.row}>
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
  tabs: { flexDirection: 'row', marginHorizontal: 12, marginTop: 12, padding: 4, borderRadius: 26 },
  tab: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, borderRadius: 22 },
  count: { minWidth: 20, alignItems: 'center', paddingHorizontal: 5, borderRadius: 10 },
  trash: { alignItems: 'flex-end' },
  kind: { maxWidth: '50%' },
});
