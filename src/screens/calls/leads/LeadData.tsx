import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { term } from '@/translations';
import { joined } from '@/utils/string';

import { StatusBadge, statusCard } from '../shared/CountCard';
import type { leadModels } from '../shared/documents';
import { leadStatuses, lookOf } from '../shared/statuses';
import { scoreOf } from './score';

export type LeadRow = RowOf<ResultOf<typeof leadModels.Calls.queries.myLeads>>;

type Props = { item: LeadRow; onCall: (lead: LeadRow) => Promise<void> };

/** One lead to call. */
export const LeadData = memo(function LeadData({ item, onCall }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { Contact, ProductType, Status } = item;
  const { ground, icon } = lookOf(leadStatuses, Status);
  const score = scoreOf(item);
  return (
    <View style={[statusCard, Layout.rowHCenter, { backgroundColor: ground }]}>
      <StatusBadge size={52}>{icon}</StatusBadge>
      <View style={Layout.fill}>
        <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {Contact?.FullName}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {joined(' ', t(term(ProductType)), Contact?.State)}
        </Text>
        {Contact?.State ? (
          <View style={[Layout.rowHCenter, styles.place]}>
            <Ionicons name="location-outline" size={12} color={Colors.darkshadow} aria-hidden />
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{Contact.State}</Text>
          </View>
        ) : null}
      </View>
      {score ? (
        <Text
          accessibilityLabel={`${t('Credit Score')} ${score}`}
          style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}
        >
          {score}
        </Text>
      ) : null}
      <Press
        label={t('Call {{name}}', { name: Contact?.FullName ?? '' })}
        onPress={() => onCall(item)}
        style={[styles.call, { backgroundColor: Colors.white }]}
      >
        <Ionicons name="call" size={22} color={Colors.success} />
      </Press>
    </View>
  );
});

const styles = StyleSheet.create({
  place: { gap: 2 },
  call: {
    width: 48,
    height: 48,
    alignItems: 'center',
    borderRadius: 24,
    boxShadow: shadows.card,
  },
});
