import { StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { Press } from '@/components/ui/Press';
import type { ResultOf } from '@/graphql/tada';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { Animated, GREEN, Icon, INK, NAVY, ORANGE } from '@/theme/workspace';
import { isIdNull, joined } from '@/utils/string';

import { useWorkspace } from '../frame/useWorkspace';
import { Absent } from '../shared/Absent';
import { Chip } from '../shared/Chip';
import { PageHeader } from '../shared/PageHeader';
import { BAR_ROOM, card, page, rowIn, SLATE } from '../shared/styles';
import { MY_LAPSED_SIPS } from './documents';
import { instalmentOf } from './sips';

type Sip = NonNullable<ResultOf<typeof MY_LAPSED_SIPS>['MyLapsedSips']>[number];

export default function ClosedSipsPage() {
  const sips = useRead(MY_LAPSED_SIPS);
  return (
    <View style={page}>
      <PageHeader title="Closed SIPs" />
      {sips.rows.length ? (
        <List
          data={sips.rows}
          keyExtractor={({ SipRegNo }, index) => `${SipRegNo} ${index}`}
          renderItem={({ item, index }) => (
            <Animated.View entering={rowIn(index)} style={styles.place}>
              <SipCard sip={item} />
            </Animated.View>
          )}
          contentContainerStyle={styles.list}
        />
      ) : (
        <Absent
          read={sips}
          icon="check-circle"
          color={GREEN}
          title="No closed SIPs"
          text="Your customers' SIPs are all active."
        />
      )}
    </View>
  );
}

function SipCard({
  sip: { SchemeName, CustomerName, CustomerId, Amount, Status, Periodicity },
}: {
  sip: Sip;
}) {
  const { Fonts } = useTheme();
  const { open } = useWorkspace();
  const customer = isIdNull(CustomerId) ? undefined : { id: CustomerId, name: CustomerName ?? '' };
  const holder = joined(' · ', CustomerName, Periodicity);
  const instalment = instalmentOf(Amount, Periodicity);
  return (
    <Press
      label={joined(', ', holder, SchemeName, instalment, Status)}
      disabled={!customer}
      onPress={() => customer && open('CustomerDetail', { customer })}
      style={[card, styles.card]}
    >
      <View style={styles.names}>
        <View style={styles.top}>
          <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw700, styles.fill, { color: INK }]}>
            {SchemeName}
          </Text>
          {Status ? <Chip text={Status} color={ORANGE} /> : null}
        </View>
        <Text numberOfLines={1} style={[Fonts.tiny, { color: SLATE }]}>
          {holder}
        </Text>
      </View>
      <View style={styles.bottom}>
        <Text style={[Fonts.small, Fonts.fw700, styles.amount]}>{instalment}</Text>
        {customer && (
          <>
            <Text style={[Fonts.tiny, Fonts.fw600, { color: GREEN }]}>View customer</Text>
            <Icon name="chevron-right" color={GREEN} />
          </>
        )}
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: 10, paddingBottom: BAR_ROOM },
  place: { paddingHorizontal: 16, paddingVertical: 6 },
  // A card that leads nowhere is as much worth reading as the others.
  card: { gap: 8, opacity: 1 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  names: { gap: 2 },
  fill: { flex: 1 },
  bottom: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  amount: { flex: 1, color: NAVY },
});
