import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { alpha, AMBER, Animated, cardIn, GREEN, Icon, INK } from '@/theme/workspace';
import { initialsOf } from '@/utils/avatar';

import type { PageProps } from '../frame/stacks';
import { Absent } from '../shared/Absent';
import { GradientAvatar, gradientOfId } from '../shared/Gradient';
import { HAZE, HeaderButton, PageHeader } from '../shared/PageHeader';
import { PageQuickActions } from '../shared/QuickActions';
import { call } from '../shared/reach';
import { card, page, pageContent } from '../shared/styles';
import { contactOf, investorOf } from './customer';
import { CUSTOMER_DETAIL_QUERY } from './documents';
import { GrowCard } from './GrowCard';
import { POLICY_KINDS, PolicyCard } from './PolicyCard';

type Contact = ReturnType<typeof contactOf>;

export default function CustomerDetailPage({ route: { params } }: PageProps<'CustomerDetail'>) {
  const { customer } = params;
  const read = useRead(CUSTOMER_DETAIL_QUERY, { Id: customer.id }, { skip: !customer.id });
  useOnReturn(read.reload);

  const detail = read.answer;
  const contact = contactOf(customer, detail);
  const kinds = POLICY_KINDS.filter(({ field }) => detail?.[field]?.length);
  const holdsNothing = !kinds.length && !(detail && investorOf(detail));
  const absent = (
    <Absent
      read={read}
      icon="users"
      title="No products yet"
      text="This customer has no MF, Motor, Health or Life records yet."
    />
  );

  return (
    <View style={page}>
      <ProfileHeader id={customer.id} contact={contact} />
      {read.state === 'loading' ? (
        absent
      ) : (
        <ScrollView contentContainerStyle={pageContent} showsVerticalScrollIndicator={false}>
          {read.state !== 'failed' && (
            <Animated.View entering={cardIn(0, 100)}>
              <GrowCard customerId={customer.id} contact={contact} investor={detail && investorOf(detail)} />
            </Animated.View>
          )}
          {kinds.map((kind, index) => (
            <Animated.View key={kind.field} entering={cardIn(index + 1, 100)}>
              <PolicyCard kind={kind} policies={detail?.[kind.field] ?? []} />
            </Animated.View>
          ))}
          {holdsNothing && <View style={card}>{absent}</View>}
          <Animated.View entering={cardIn(4, 100)}>
            <AddPolicy contact={contact} />
          </Animated.View>
          <PageQuickActions />
        </ScrollView>
      )}
    </View>
  );
}

function ProfileHeader({ id, contact: { FullName, Mobile, Email } }: { id: string; contact: Contact }) {
  const { Fonts } = useTheme();
  const ways = [
    { icon: 'phone', text: Mobile },
    { icon: 'mail', text: Email },
  ] as const;
  return (
    <PageHeader
      title="Customer Profile"
      keepTitle
      right={<HeaderButton icon="phone" label="Call customer" onPress={() => call(Mobile, 'customer')} />}
    >
      <View style={styles.person}>
        <GradientAvatar
          initials={initialsOf(FullName)}
          colors={gradientOfId(id)}
          size={58}
          radius={18}
          style={styles.avatar}
        />
        <View style={styles.fill}>
          <Text numberOfLines={1} style={[Fonts.lsmall, Fonts.fw600, Fonts.white]}>
            {FullName}
          </Text>
          {ways.map(({ icon, text }) =>
            text ? (
              <View key={icon} style={styles.way}>
                <Icon name={icon} size={11} color={HAZE} />
                <Text numberOfLines={1} style={[Fonts.tiny, styles.fill, { color: HAZE }]}>
                  {text}
                </Text>
              </View>
            ) : null,
          )}
        </View>
      </View>
    </PageHeader>
  );
}

const NEW_POLICIES = [
  { label: '2 Wheeler', icon: 'disc', color: AMBER, route: 'Motor', type: 'Two Wheeler' },
  { label: 'Pvt Car', icon: 'truck', color: palette.violet500, route: 'Motor', type: 'Pvt Car' },
  { label: 'Health', icon: 'heart', color: palette.sky500, route: 'Healthform', type: 'Health' },
  { label: 'Life', icon: 'shield', color: GREEN, route: 'Lifeform', type: 'Life Insurance' },
] as const;

function AddPolicy({ contact }: { contact: Contact }) {
  const { Fonts } = useTheme();
  const nav = useNav();
  return (
    <View style={[card, styles.add]}>
      <Text role="heading" style={[Fonts.ssmall, Fonts.fw700, { color: INK }]}>
        Add a policy
      </Text>
      <View style={styles.products}>
        {NEW_POLICIES.map(({ label, icon, color, route, type }) => (
          <Press
            key={label}
            label={`Add a policy: ${label}`}
            onPress={() => nav.navigate(route, { selectedContact: contact, type })}
            style={[styles.product, { backgroundColor: alpha(color, 0.1) }]}
          >
            <Icon name={icon} size={20} color={color} />
            <Text style={[Fonts.tiny, Fonts.fw600, { color }]}>{label}</Text>
          </Press>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  avatar: { borderWidth: 2, borderColor: HAZE },
  way: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  add: { gap: 10 },
  products: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  product: {
    flexGrow: 1,
    flexBasis: 64,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 10,
    borderRadius: 14,
  },
});
