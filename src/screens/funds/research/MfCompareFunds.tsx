import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { AmcLogo } from '@/components/ui/AmcLogo';
import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import { useKept } from '@/entries/useKept';
import { reasonOf } from '@/graphql/outcome';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';

import { FieldCard } from '../shared/FieldCard';
import { Hero } from '../shared/Hero';
import { layout } from '../shared/layout';
import { Pair } from '../shared/Pair';
import { COMPAREFUNDSPDF } from '../shared/schemes/documents';
import { SchemeSearch, type PickedScheme } from '../shared/SchemeSearch';
import { comparisonOf, type ComparisonValues } from './comparison';
import { PdfButton } from './PdfButton';

const NO_PDF = 'Could not generate the PDF';

type Picked = { picks: number; schemes: (PickedScheme & { pick: number })[] };

/** What one amount would have become in each of several schemes. */
export default function MfCompareFunds() {
  const { t } = useTranslation();
  const [today] = useState(() => new Date());
  const { control, watch, getValues } = usePlatformForm<ComparisonValues>({
    defaultValues: { start: dayjs(today).subtract(1, 'year').toDate(), end: today, amount: '10000' },
  });
  const [start, end] = watch(['start', 'end']);
  // A scheme may be picked twice: the number of the pick tells its rows apart, and starts the search afresh.
  const [{ picks, schemes }, setPicked] = useKept<Picked>(() => ({ picks: 0, schemes: [] }));

  const add = (scheme: PickedScheme) =>
    setPicked({ picks: picks + 1, schemes: [...schemes, { ...scheme, pick: picks }] });
  const variables = () => {
    const input = comparisonOf(getValues(), schemes);
    if (typeof input !== 'string') return { Input: input };
    Alert.alert(t(input));
    return undefined;
  };

  return (
    <Page fixed title="Compare Funds">
      <FormScroll
        contentContainerStyle={layout.page}
        footer={
          <PdfButton
            text="Generate Comparison PDF"
            title="Compare Funds PDF"
            query={COMPAREFUNDSPDF}
            variables={variables}
            addressOf={(data) => data.CompareFundsPdf}
            failed={(error) => reasonOf({ error }, NO_PDF)}
            missing={NO_PDF}
            download={false}
          />
        }
      >
        <Hero
          title="Compare Funds"
          text="Pick a date window and a few schemes — get Buy NAV, Maturity Value, Absolute Return, XIRR and a normalised chart."
          picture="compare"
        />
        <FieldCard>
          <Pair>
            <DatePicker control={control} name="start" label="Start Date" maxDate={end} style={styles.date} />
            <DatePicker
              control={control}
              name="end"
              label="End Date"
              minDate={start}
              maxDate={today}
              style={styles.date}
            />
          </Pair>
          <Input
            control={control}
            name="amount"
            label="Invested Amount (per fund)"
            placeholder="10000"
            type="decimal"
          />
        </FieldCard>
        <Card title={t('Schemes')}>
          {schemes.map((scheme, at) => (
            <SchemeRow
              key={scheme.pick}
              scheme={scheme}
              place={at + 1}
              onRemove={() => setPicked({ picks, schemes: schemes.filter((other) => other !== scheme) })}
            />
          ))}
          <SchemeSearch key={`search ${picks}`} addFundButtonMode onSelectScheme={add} />
        </Card>
      </FormScroll>
    </Page>
  );
}

function SchemeRow({
  scheme,
  place,
  onRemove,
}: {
  scheme: PickedScheme;
  place: number;
  onRemove: () => void;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <View style={[styles.scheme, { backgroundColor: Colors.secLight }]}>
      <View style={[styles.place, { backgroundColor: Colors.primary }]}>
        <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white]}>{place}</Text>
      </View>
      <AmcLogo FundCode={scheme.FundCode} />
      <Text numberOfLines={2} style={[Fonts.tiny, Fonts.fw600, Layout.fill, { color: Colors.darkGreen }]}>
        {scheme.SchemeName}
      </Text>
      <SmallButton
        quiet
        label={`${t('Remove')} ${scheme.SchemeName}`}
        icon="close-circle"
        color={Colors.red}
        onPress={onRemove}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  date: { paddingHorizontal: 10, gap: 2 },
  scheme: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 8,
    paddingVertical: 4,
    borderRadius: 12,
  },
  place: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
