import type { TypedDocumentNode } from '@apollo/client';
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';

import { InsurerLogo } from '../shared/InsurerLogo';
import { layout } from '../shared/layout';
import { hasEnded } from './texts';

type Value = string | null | undefined;
type Head = { Insurer?: Value; Status?: Value; ProInsurer?: { Slug?: Value } | null };

type Props<Data> = {
  query: TypedDocumentNode<Data, { Id?: string | null }>;
  params: { Id: string; InsurerSlug?: Value };
  /** What the card holds below the insurer. */
  children: (policy: NonNullable<Data[keyof Data]>) => ReactNode;
};

/** A screen that reads one policy, always from the server, and shows it on a card. */
export function PolicyCard<Data extends Record<string, Head | null>>({
  query,
  params: { Id, InsurerSlug },
  children,
}: Props<Data>) {
  // A policy may have been corrected since it was last looked at.
  const read = useRead(query, { Id }, { fetchPolicy: 'network-only' });
  const policy = read.answer;
  return (
    <Page title="Policy Details" read={read} empty="No Data Found" failed="Unable to load this policy">
      {policy && (
        <Card style={styles.card}>
          <Insurer {...policy} slug={InsurerSlug || policy.ProInsurer?.Slug} />
          {children(policy)}
        </Card>
      )}
    </Page>
  );
}

function Insurer({ slug, Insurer: name, Status }: Head & { slug: Value }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  // White can be read on red alone.
  const [ink, ground] = hasEnded(Status ?? '')
    ? [Colors.white, '#E5484D']
    : [Colors.textGray800, Colors.secondary];
  return (
    <View style={[layout.row, styles.insurer, { borderColor: Colors.skyblue }]}>
      <InsurerLogo name={slug} width={44} height={44} />
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>
        {name || '—'}
      </Text>
      {Status ? <Pill text={t(term(Status))} ink={ink} ground={ground} style={styles.status} /> : null}
    </View>
  );
}

type Fact = [label: string, value: Value, icon?: IconName];

/** Captions with their values, side by side. One with an icon stands on a tile. */
export function Facts({ of }: { of: Fact[] }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.line, of.length > 2 && styles.figures]}>
      {of.map(([label, value, icon]) => (
        <View
          key={label}
          style={[styles.fact, icon && [styles.tile, { backgroundColor: Colors.shadowmediumblue }]]}
        >
          <View style={styles.label}>
            {icon && <Ionicons name={icon} size={14} color={Colors.primary} />}
            <Text style={[Fonts.tiny, layout.fill, { color: Colors.textGray400 }]}>{t(label)}</Text>
          </View>
          <Text selectable style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {value || '—'}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, padding: 16 },
  insurer: { paddingBottom: 14, borderBottomWidth: 1 },
  status: { maxWidth: '40%' },
  line: { flexDirection: 'row', gap: 12 },
  // Captions that take two lines leave the amounts in one.
  figures: { alignItems: 'flex-end' },
  fact: { flex: 1, gap: 2 },
  tile: { padding: 12, borderRadius: 12, justifyContent: 'space-between' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
