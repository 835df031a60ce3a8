import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { useNav } from '@/hooks/useNav';
import { openLink } from '@/platform/openLink';
import { shareText } from '@/platform/share';
import { useTheme } from '@/theme';
import { short, term } from '@/translations';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';

import { layout } from '../../shared/layout';

/** An order's reference, and the link with which its investor approves it. */
export default function MfTxnResult({ route }: ScreenProps<'MfTxnResult'>) {
  const { gorn, paymentLink: link, txnType = '', label } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  useStayOffline();

  const done = () => (nav.canGoBack() ? nav.popToTop() : nav.goBack());
  const open = async (url: string) => {
    if (!(await openLink(url)))
      showMessage({ type: 'danger', message: t('Could not open the payment link') });
  };

  return (
    <Page
      title={`${t(term(txnType))} · ${t('Submitted')}`}
      header={{ onPress: done }}
      foot={
        <ScreenFoot bar>
          <WideButton text="Done" onClick={done} />
        </ScreenFoot>
      }
    >
      <Card style={[styles.hero, { backgroundColor: Colors.gain }]}>
        <Ionicons name="checkmark-circle" size={48} color={Colors.white} aria-hidden />
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.white, Fonts.center]}>
          {t('Transaction Submitted')}
        </Text>
        {label ? (
          <Text numberOfLines={3} style={[Fonts.ltiny, Fonts.white, Fonts.center]}>
            {label}
          </Text>
        ) : null}
      </Card>
      {gorn ? (
        <Card style={layout.row}>
          <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, layout.fill]}>GORN</Text>
          <Text selectable style={[Fonts.ssmall, Fonts.textblue, styles.reference]}>
            {gorn}
          </Text>
        </Card>
      ) : null}
      {link ? (
        <>
          <Card icon="link" title={t('Payment URL')}>
            <Text selectable numberOfLines={2} style={[Fonts.tiny, Fonts.link]}>
              {link}
            </Text>
            <View style={layout.pair}>
              <WideButton
                paired
                outlined
                Icon={<MaterialCommunityIcons name="share-variant" size={18} color={Colors.altprimary} />}
                text="Share"
                onClick={() => shareText({ message: link, url: link })}
              />
              <WideButton
                paired
                Icon={<MaterialCommunityIcons name="open-in-new" size={18} color={Colors.textGray800} />}
                text={t(short('Open'))}
                onClick={() => open(link)}
              />
            </View>
          </Card>
          <Notice tone="info">
            {t(
              'Share this link with the customer to complete payment within 24 hours, otherwise the transaction will be auto-rejected.',
            )}
          </Notice>
        </>
      ) : (
        <Notice tone="warning" title={t('No payment link')}>
          {t(
            "This transaction doesn't have a payment URL — please check your email or mobile for the approval request.",
          )}
        </Notice>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: 4, padding: 16 },
  reference: { fontFamily: Platform.OS === 'ios' ? 'Menlo' : 'monospace' },
});
