import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { SmallButton } from '@/components/ui/SmallButton';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { openPage } from '@/utils/contactLinks';
import { joined } from '@/utils/string';

import { InsurerLogo } from '../shared/InsurerLogo';
import { layout } from '../shared/layout';
import { QUOTES } from './documents';

/** The insurers' own quotation pages, by kind of insurance. */
export default function PosView() {
  const { t } = useTranslation();
  const links = useRead(QUOTES, { Filters: {} });
  const [chosen, choose] = useState('');
  const types = new Set(['', ...links.rows.map(({ Type }) => Type ?? '')]);

  return (
    <Page
      title="Company Quote"
      read={links}
      empty="No quotes found."
      fixed
      top={
        <Chips
          options={[...types].map((type) => ({ value: type, label: t(term(type || 'All')) }))}
          value={chosen}
          onChange={choose}
          style={styles.chips}
        />
      }
    >
      <FlatList
        data={chosen ? links.rows.filter(({ Type }) => Type === chosen) : links.rows}
        keyExtractor={({ Id }) => Id}
        renderItem={({ item }) => <LinkCard {...item} />}
        contentContainerStyle={layout.content}
      />
    </Page>
  );
}

function LinkCard({ Insurer, Type, Link }: Record<'Insurer' | 'Type' | 'Link', string | null>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Card style={layout.row}>
      <InsurerLogo name={Insurer} width={64} height={44} />
      <View style={styles.words}>
        {Type ? <Pill text={t(term(Type))} ink={Colors.textGray400} ground={Colors.lightgrey} /> : null}
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{Insurer}</Text>
      </View>
      <SmallButton
        text="View"
        label={joined(' ', t('View'), Insurer)}
        color={Colors.secondary}
        disabled={!Link}
        onPress={() => openPage(Link)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  chips: { paddingHorizontal: 16, paddingTop: 14 },
  words: { flex: 1, alignItems: 'flex-start', gap: 2 },
});
