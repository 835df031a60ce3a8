import { useApolloClient } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useShown } from '@/hooks/useShown';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';

import { layout } from '../../shared/layout';
import { NavLineChart } from '../../shared/NavLineChart';
import { BuySheet } from '../../shared/orders/BuySheet';
import { countFunds, entriesOf } from '../../shared/orders/cart';
import { useCart } from '../../shared/orders/useCart';
import { pointsOf, type Period } from '../../shared/returns';
import { GETFUNDINFO, type FundInfo } from '../../shared/schemes/documents';
import { findOpenPlan, isClosed } from '../queries';
import { FundManagement, FundOverview, FundSummaryCard, HoldandSector } from './FundSections';

const UNAVAILABLE = 'Fund details are not available for this\nscheme right now.';

/** One scheme, and the start of its purchase. */
export default function Fund({ route }: ScreenProps<'Fund'>) {
  const read = useRead(GETFUNDINFO, { Input: { MfuSchemes: [{ Id: route.params.fundId }] } });
  const fund = read.answer?.[0];
  return (
    <Page
      fixed
      title="Fund Details"
      header={{ component: <HeaderLinks /> }}
      read={read}
      failed={UNAVAILABLE.replace('\n', ' ')}
      empty={UNAVAILABLE}
      foot={fund?.MfuScheme && <Buy scheme={fund.MfuScheme} />}
    >
      {fund && <Details fund={fund} />}
    </Page>
  );
}

function HeaderLinks() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const count = countFunds(entriesOf(useCart()));
  return (
    <>
      <Press label={t('Search')} onPress={() => nav.navigate('Folios')} style={styles.link}>
        <Ionicons name="search" size={22} color={Colors.white} />
      </Press>
      <Press
        label={t('Cart') + (count ? `, ${count}` : '')}
        onPress={() => nav.navigate('MfCart')}
        style={styles.link}
      >
        <Ionicons name="cart-outline" size={24} color={Colors.white} />
        {count > 0 && (
          <View style={[styles.badge, { backgroundColor: Colors.red }]}>
            <Text style={[Fonts.micro, Fonts.fw600]}>{count}</Text>
          </View>
        )}
      </Press>
    </>
  );
}

function Details({ fund }: { fund: FundInfo }) {
  const { Colors } = useTheme();
  const [period, setPeriod] = useState<Period>('1M');
  const points = useMemo(() => pointsOf(fund.MfNav), [fund.MfNav]);
  const scheme = fund.MfuScheme;
  return (
    <ScrollView>
      <View style={[styles.hero, { backgroundColor: Colors.altprimary }]}>
        {scheme && <FundSummaryCard scheme={scheme} />}
        <NavLineChart
          mfNav={fund.MfNav}
          mfNavArr={points}
          selectedPeriod={period}
          onPeriodChange={setPeriod}
        />
      </View>
      <View style={layout.page}>
        {scheme?.FundDetail && (
          <>
            <FundOverview detail={scheme.FundDetail} plan={scheme.SufName} points={points} />
            <FundManagement detail={scheme.FundDetail} />
          </>
        )}
        <HoldandSector fund={fund} />
      </View>
    </ScrollView>
  );
}

function Buy({ scheme }: { scheme: NonNullable<FundInfo['MfuScheme']> }) {
  const { t } = useTranslation();
  const nav = useNav();
  const client = useApolloClient();
  const [open, setOpen] = useState(false);
  const [searching, setSearching] = useState(false);
  const shown = useShown();

  const onBuyPressed = async () => {
    if (!isClosed(scheme)) return setOpen(true);
    setSearching(true);
    const plan = await findOpenPlan(client, scheme);
    setSearching(false);
    if (!shown.current) return;
    if (!plan) return setOpen(true);
    showMessage({ type: 'info', message: t('Switched to an open plan') });
    nav.replace('Fund', { fundId: plan.Id });
  };

  return (
    <ScreenFoot bar>
      <WideButton
        text={searching ? 'Finding open plan…' : 'Buy'}
        disabled={searching}
        onClick={onBuyPressed}
      />
      <BuySheet
        open={open}
        setOpen={setOpen}
        title={scheme.PrefName ?? ''}
        text={t('Select investment type')}
        kinds={(['Sip', 'Purchase'] as const).filter((kind) =>
          kind === 'Sip' ? scheme.SipAllowed : scheme.PurAllowed,
        )}
        onChoose={(txnType) => nav.navigate('Buy', { Scheme: scheme, txnType })}
      />
    </ScreenFoot>
  );
}

const styles = StyleSheet.create({
  link: { alignItems: 'center' },
  badge: {
    position: 'absolute',
    top: 2,
    right: 0,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 9,
  },
  hero: { gap: 12, padding: 16, borderBottomLeftRadius: 24, borderBottomRightRadius: 24 },
});
