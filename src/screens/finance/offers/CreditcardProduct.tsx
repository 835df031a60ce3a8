import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LayoutAnimation, StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useNav } from '@/hooks/useNav';
import type { CREDITCARD_PROD } from '@/screens/leads/shared/finance/documents';
import { useTheme } from '@/theme';
import { readAmount, writeAmount } from '@/utils/amounts';

import { offerStyles } from './offerStyles';

export type CardProduct = RowOf<ResultOf<typeof CREDITCARD_PROD>>;

type Props = {
  product: CardProduct;
  /** The lead that it is for. */
  Id: string;
  /** A bank has agreed already: there is nothing more to apply for. */
  settled?: boolean;
};

/** One card that is offered. */
export function CreditcardProduct({ product, Id, settled }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const [open, setOpen] = useState(false);
  const { Slug, AnnualFee } = product;
  const isFree = readAmount(AnnualFee) === 0;
  const small = [Fonts.tiny, Fonts.textnumber];
  const strong = [Fonts.ssmall, Fonts.fw600, Fonts.textblue];

  const toggle = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setOpen(!open);
  };

  return (
    <View style={[offerStyles.card, styles.card]}>
      <View style={offerStyles.row}>
        <Imageurl path="pos/leadview/finance" name="creditcard.png" style={styles.picture} />
        <View style={Layout.fill}>
          <Text role="heading" style={strong}>
            {Slug}
          </Text>
          {isFree && <Text style={small}>{t('Life time free credit card')}</Text>}
          <Text style={small}>{t('Get Instant Approval')}</Text>
        </View>
      </View>
      <View style={[styles.facts, { backgroundColor: Colors.lightblue }]}>
        <View style={Layout.fill}>
          <Text style={small}>{t('Best suited for:')}</Text>
          <Text style={strong}>{t('Travel Cashback')}</Text>
        </View>
        <View style={Layout.alignItemsEnd}>
          <Text style={small}>{t('1st Year Fees')}</Text>
          <Text style={strong}>{writeAmount(AnnualFee, { symbol: '₹ ', missing: '—' })}</Text>
        </View>
      </View>
      <View style={offerStyles.row}>
        <Ionicons name="shield-checkmark" size={18} color={Colors.gain} aria-hidden />
        <Text style={[Layout.fill, Fonts.ltiny, Fonts.fw600, { color: Colors.gain }]}>
          {t('Pre-Approved')}
        </Text>
        {!settled && (
          <Button
            text="Grab Now"
            label={`${t('Grab Now')}, ${Slug ?? ''}`}
            onClick={() => nav.navigate('UpdatePersonalDetails', { Id, type: 'CreditCard' })}
            containerStyle={[offerStyles.button, { backgroundColor: Colors.altprimary }]}
            style={offerStyles.lowButton}
            textStyle={[Fonts.ssmall, Fonts.fw600]}
          />
        )}
      </View>
      {isFree && (
        <Text style={[small, Fonts.center]}>{t('Why this card : Lifetime free only on {{brand}}!')}</Text>
      )}
      <View style={[styles.features, { borderColor: Colors.shadowmediumblue }]}>
        <Press
          label={`${t('View features')}, ${Slug ?? ''}`}
          expanded={open}
          onPress={toggle}
          style={offerStyles.row}
        >
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.link]}>{t('View features')}</Text>
          <Ionicons name={open ? 'caret-down' : 'caret-up'} size={14} color={Colors.gain} />
        </Press>
        {open && <Collapsible product={product} />}
      </View>
    </View>
  );
}

function Collapsible({ product: { Highlights, RewardValue, Hits } }: { product: CardProduct }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const heading = (title: string) => (
    <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.heading]}>
      {t(title)}
    </Text>
  );
  return (
    <View style={styles.lines}>
      {heading('Highlights')}
      <Lines texts={Highlights} />
      {heading('Reward Value')}
      <Lines texts={RewardValue} />
      {heading('Rewards')}
      {Object.entries(Hits ?? {}).map(([category, texts]) => (
        <View key={category}>
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textnumber]}>{`${category}:`}</Text>
          <Lines texts={texts} />
        </View>
      ))}
    </View>
  );
}

function Lines({ texts }: { texts: unknown }) {
  const { Colors, Fonts, Layout } = useTheme();
  return [...new Set(Array.isArray(texts) ? texts.map(String) : [])].map((text) => (
    <View key={text} style={styles.line}>
      <Ionicons name="checkmark" size={16} color={Colors.gain} aria-hidden />
      <Text style={[Layout.fill, Fonts.ltiny, Fonts.textnumber]}>{text}</Text>
    </View>
  ));
}

const styles = StyleSheet.create({
  card: { paddingBottom: 0 },
  picture: { width: 48, height: 48 },
  facts: { flexDirection: 'row', gap: 12, padding: 10, borderRadius: 12 },
  features: { borderTopWidth: 1 },
  lines: { gap: 4, paddingBottom: 14 },
  heading: { marginTop: 6 },
  line: { flexDirection: 'row', gap: 6 },
});
