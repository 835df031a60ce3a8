import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { FilterSheet } from './FilterSheet';
import { LoanCard } from './LoanCard';
import { offerStyles } from './offerStyles';
import { SortSheet } from './SortSheet';
import { useOffers } from './useOffers';

const tools = [
  ['Sort', 'swap-vertical'],
  ['Filter', 'options-outline'],
] as const;

/** The lenders' offers for a loan lead, to sort and to tune by amount and tenure. */
export default function PersonalProvider({ route: { params } }: ScreenProps<'PersonalProvider'>) {
  const { Id, type, settled } = params;
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { offers, read, wish, change, sort } = useOffers(Id);
  const [sheet, setSheet] = useState<'Sort' | 'Filter'>();
  const close = () => setSheet(undefined);

  const foot = (
    <ScreenFoot style={[offerStyles.foot, styles.bar]}>
      {tools.slice(0, settled ? 1 : 2).map(([name, icon], index) => (
        <Press
          key={name}
          label={t(name)}
          onPress={() => setSheet(name)}
          style={[
            offerStyles.row,
            Layout.fill,
            index > 0 && styles.parted,
            { borderColor: Colors.primLightDarker },
          ]}
        >
          <Ionicons name={icon} size={20} color={Colors.primary} />
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t(name)}</Text>
        </Press>
      ))}
    </ScreenFoot>
  );
  return (
    <>
      <Page title="Loan Offers" read={read} foot={foot} fixed>
        <List
          data={offers}
          keyExtractor={({ Name }, index) => Name ?? String(index)}
          renderItem={({ item }) => <LoanCard offer={item} Id={Id} type={type} settled={settled} />}
          contentContainerStyle={styles.list}
          maintainVisibleContentPosition={{ disabled: true }}
          ListEmptyComponent={<EmptyState message={t('No offers at the moment')} />}
        />
      </Page>
      <SortSheet open={sheet === 'Sort'} close={close} onSort={sort} />
      <FilterSheet open={sheet === 'Filter'} close={close} wish={wish} onChange={change} />
    </>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: 14 },
  bar: { flexDirection: 'row' },
  parted: { borderLeftWidth: 1 },
});
