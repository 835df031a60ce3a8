import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, ScrollView, StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { failureOf } from '@/graphql/failure';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { openPage } from '@/utils/contactLinks';

import { InsurerLogo } from '../shared/InsurerLogo';
import { look } from '../shared/parts';
import { QUOTES } from './documents';

/** The insurers' own quotation pages, by kind of insurance. */
export default function PosView() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { data, loading, error, refetch } = useQuery(QUOTES, { variables: { Filters: {} } });
  const [chosen, choose] = useState('');
  const links = data?.Quotes?.Quotes ?? [];
  const types = new Set(['', ...links.map(({ Type }) => Type ?? '')]);

  return (
    <View style={[look.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader headerName="Company Quote" />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.chips}
      >
        {[...types].map((type) => (
          <Chip
            key={type}
            label={t(term(type || 'All'))}
            chosen={type === chosen}
            onPress={() => choose(type)}
          />
        ))}
      </ScrollView>
      {loading && !links.length ? (
        <ActivityInd />
      ) : (
        <FlatList
          data={chosen ? links.filter(({ Type }) => Type === chosen) : links}
          keyExtractor={({ Id }) => Id}
          renderItem={({ item }) => <LinkCard {...item} />}
          contentContainerStyle={look.content}
          ListEmptyComponent={
            failureOf(error) ? (
              <LoadError block onRetry={() => refetch().catch(() => undefined)} />
            ) : (
              <EmptyState message={t('No quotes found.')} />
            )
          }
        />
      )}
    </View>
  );
}

function Chip({ label, chosen, onPress }: { label: string; chosen: boolean; onPress: () => void }) {
  const { Colors, Fonts } = useTheme();
  const [backgroundColor, borderColor, color] = chosen
    ? [Colors.primary, Colors.primary, Colors.white]
    : [Colors.white, Colors.dot, Colors.textGray400];
  return (
    <Press
      role="radio"
      label={label}
      checked={chosen}
      onPress={onPress}
      style={[styles.pill, { backgroundColor, borderColor }]}
    >
      <Text style={[Fonts.ltiny, Fonts.fw600, { color }]}>{label}</Text>
    </Press>
  );
}

function LinkCard({ Insurer, Type, Link }: Record<'Insurer' | 'Type' | 'Link', string | null>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[look.card, look.padded, look.row, { backgroundColor: Colors.white }]}>
      <InsurerLogo name={Insurer} width={64} height={44} />
      <View style={styles.words}>
        {Type ? (
          <Text
            style={[
              Fonts.tiny,
              styles.badge,
              { backgroundColor: Colors.lightgrey, color: Colors.textGray400 },
            ]}
          >
            {t(term(Type))}
          </Text>
        ) : null}
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{Insurer}</Text>
      </View>
      <Press
        label={[t('View'), Insurer].filter(Boolean).join(' ')}
        disabled={!Link}
        onPress={() => openPage(Link)}
        style={[styles.pill, { backgroundColor: Colors.secondary, borderColor: Colors.secondary }]}
      >
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t('View')}</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: 8, paddingHorizontal: 16, paddingTop: 14 },
  pill: { alignItems: 'center', paddingHorizontal: 16, borderWidth: 1, borderRadius: 22 },
  words: { flex: 1, alignItems: 'flex-start', gap: 2 },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 8, overflow: 'hidden' },
});
