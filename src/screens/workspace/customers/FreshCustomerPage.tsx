import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { LoopingLottie } from '@/components/ui/LoopingLottie';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { isKnown, useRead } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { alpha, Animated, cardIn, GREEN, Icon, INK, NAVY, ORANGE } from '@/theme/workspace';
import { initialsOf } from '@/utils/avatar';
import { showMessage } from '@/utils/flash';

import type { Customer, PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { AVATAR_GRADIENTS, GradientAvatar } from '../shared/Gradient';
import { IconTile } from '../shared/IconTile';
import { GLASS, HAZE, HeaderButton, PageHeader } from '../shared/PageHeader';
import { call } from '../shared/reach';
import { card, page, SLATE } from '../shared/styles';
import { LUMORA_PRODUCTS } from '../shared/tiles';
import { contactIdOf } from './customer';
import { CUSTOMER_DETAIL_QUERY } from './documents';

export default function FreshCustomerPage({ route: { params } }: PageProps<'FreshCustomer'>) {
  const { Colors, Fonts } = useTheme();
  const { width } = useWindowDimensions();
  const { open } = useWorkspace();
  const { id, name, mobile = '' } = params.customer;
  const client = useApolloClient();
  const detail = useRead(CUSTOMER_DETAIL_QUERY, { Id: id }, { skip: !id });
  const [waiting, setWaiting] = useState<string>();

  const plan = async (tile: string, presetType?: string) => {
    if (waiting) return;
    let { data } = detail;
    // Whether there is a contact, only an answer can say.
    if (!isKnown(detail)) {
      setWaiting(tile);
      const request = { query: CUSTOMER_DETAIL_QUERY, variables: { Id: id }, context: { silent: true } };
      data = (await client.query(request).catch(() => undefined))?.data;
      setWaiting(undefined);
      if (!data)
        return showMessage({ type: 'danger', message: 'Could not load this customer. Please try again.' });
    }
    const Id = contactIdOf(data?.CustomerDetail);
    if (Id) open('AddFollowup', { presetContact: { Id, FullName: name, Mobile: mobile }, presetType });
    else Alert.alert('No contact linked to this customer yet.');
  };
  const actions = [
    {
      label: 'Call',
      caption: 'Connect with customer',
      icon: 'phone-call',
      color: GREEN,
      run: () => call(mobile, 'customer'),
    },
    {
      label: 'Schedule',
      caption: 'Book a meeting or visit',
      icon: 'calendar',
      color: NAVY,
      run: () => plan('Schedule', 'Call'),
    },
    {
      label: 'Follow Up',
      caption: 'Set reminder for follow up',
      icon: 'clock',
      color: ORANGE,
      run: () => plan('Follow Up'),
    },
  ] as const;

  return (
    <ScrollView style={page} contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
      <FreshProfileHeader customer={params.customer} />

      <View style={styles.greeting}>
        <Coins />
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw700, Fonts.center, { color: INK }]}>
          A fresh start for {name.split(' ')[0] || 'them'}
        </Text>
        <Text style={[Fonts.ltiny, Fonts.center, { color: SLATE }]}>
          {'No products yet.\nSee recommended '}
          <Text style={[Fonts.fw600, { color: GREEN }]}>plans below to begin.</Text>
        </Text>
      </View>

      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.products}>
        {LUMORA_PRODUCTS.map(({ key, name: product, badge, badgeColor, badgeBg, icon, desc }) => (
          <View key={key} style={[card, styles.product, { width: width * 0.42 }]}>
            <View style={styles.line}>
              <IconTile icon={icon} color={badgeColor} bg={badgeBg} size={34} style={styles.round} />
              <Text style={[Fonts.tiny, Fonts.fw600, { color: badgeColor }]}>{badge}</Text>
            </View>
            <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw700, { color: INK }]}>
              {product}
            </Text>
            <Text numberOfLines={3} style={[Fonts.tiny, { color: SLATE }]}>
              {desc}
            </Text>
          </View>
        ))}
      </ScrollView>

      <Imageurl
        path="orbisk"
        name="startselling.png"
        style={[styles.banner, { width: width - 32, height: (width - 32) * 0.35 }]}
      />

      <View style={[styles.line, styles.section]}>
        <View style={styles.accent} />
        <Text role="heading" style={[Fonts.small, Fonts.fw700, { color: INK }]}>
          Quick Actions
        </Text>
      </View>
      <View style={styles.tiles}>
        {actions.map(({ label, caption, icon, color, run }, index) => (
          <Animated.View key={label} entering={cardIn(index)} style={styles.fill}>
            <Press
              label={`${label}, ${caption}`}
              onPress={run}
              style={[styles.tile, { backgroundColor: alpha(color, 0.11) }]}
            >
              {waiting === label ? (
                <Spinner small color={color} style={styles.spinner} />
              ) : (
                <IconTile icon={icon} color={color} bg={Colors.white} style={styles.round} />
              )}
              <Text style={[Fonts.ltiny, Fonts.fw700, { color }]}>{label}</Text>
              <Text style={[Fonts.microB, Fonts.center, { color: SLATE }]}>{caption}</Text>
            </Press>
          </Animated.View>
        ))}
      </View>
    </ScrollView>
  );
}

function FreshProfileHeader({ customer: { name, mobile, email } }: { customer: Customer }) {
  const { Fonts } = useTheme();
  const facts = [
    ...(mobile ? [{ label: 'PHONE', value: mobile, color: INK }] : []),
    { label: 'NO PRODUCTS', value: 'New Customer', color: ORANGE },
  ];
  return (
    <>
      <PageHeader
        right={<HeaderButton icon="phone" label="Call customer" onPress={() => call(mobile, 'customer')} />}
        style={styles.header}
      >
        <View style={styles.person}>
          <View style={styles.ring}>
            <GradientAvatar initials={initialsOf(name)} colors={AVATAR_GRADIENTS[2]} size={60} radius={20} />
          </View>
          <Text style={[Fonts.lsmall, Fonts.fw700, Fonts.white, Fonts.center]}>{name}</Text>
          {email ? (
            <View style={[styles.line, styles.email]}>
              <Icon name="mail" size={12} color={HAZE} />
              <Text numberOfLines={1} style={[Fonts.tiny, Fonts.white, styles.shrink]}>
                {email}
              </Text>
            </View>
          ) : null}
        </View>
      </PageHeader>
      <View style={[card, styles.facts]}>
        {facts.map(({ label, value, color }, index) => (
          <View key={label} style={[styles.fact, index > 0 && styles.divided]}>
            <Text style={[Fonts.ssmall, Fonts.fw700, { color }]}>{value}</Text>
            <Text style={[Fonts.microB, Fonts.fw500, { color: SLATE }]}>{label}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

function Coins() {
  const { Images } = useTheme();
  return (
    <View aria-hidden style={styles.coins}>
      <LoopingLottie source={Images.screens.orbisk.coinfall} style={styles.coins} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 32 },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  spinner: { height: 40 },
  round: { borderRadius: 20 },
  header: { paddingBottom: 34 },
  person: { alignItems: 'center', gap: 6, marginTop: -40, pointerEvents: 'none' },
  ring: { padding: 5, borderRadius: 26, borderWidth: 1.5, borderStyle: 'dashed', borderColor: HAZE },
  email: {
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 14,
    backgroundColor: GLASS,
  },
  facts: {
    flexDirection: 'row',
    marginHorizontal: 16,
    marginTop: -32,
    paddingHorizontal: 0,
    paddingVertical: 12,
  },
  fact: { flex: 1, alignItems: 'center' },
  divided: { borderLeftWidth: 1, borderColor: alpha(INK, 0.08) },
  greeting: { alignItems: 'center', gap: 4, paddingHorizontal: 16 },
  coins: { width: 200, height: 200 },
  products: { gap: 12, padding: 16, paddingBottom: 20 },
  product: { gap: 6, padding: 12 },
  banner: { alignSelf: 'center', borderRadius: 18 },
  section: { paddingHorizontal: 16, paddingTop: 18, paddingBottom: 10 },
  accent: { width: 4, height: 18, borderRadius: 2, backgroundColor: GREEN },
  tiles: { flexDirection: 'row', gap: 10, paddingHorizontal: 16 },
  tile: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 12,
    borderRadius: 18,
  },
});
