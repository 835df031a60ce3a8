import dayjs from 'dayjs';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Notice } from '@/components/ui/Notice';
import { SmallButton } from '@/components/ui/SmallButton';
import { useKept } from '@/entries/useKept';
import { Alert } from '@/platform/alert';
import { openLink } from '@/platform/openLink';
import { useTheme } from '@/theme';
import { toDateStr } from '@/utils/dates';
import { notePlace } from '@/utils/navigation';
import { joined } from '@/utils/string';

import { FieldCard } from '../../shared/FieldCard';
import { DASH } from '../../shared/figures';
import { layout } from '../../shared/layout';
import { Pair } from '../../shared/Pair';
import { MFNAVLOOKUPEXPORT, MFSCHEMEDIVIDENDS, type FundInfo } from '../../shared/schemes/documents';
import { useAnswer } from '../../shared/useAnswer';
import { navTableOf, unitsOf } from './lookup';
import { DayResult, DividendCard, NameCard, RangeResult, type TabProps } from './rows';

type Values = { picked: Date; from: Date; to: Date; units: string };

export function NavLookup({ scheme, fund, points }: TabProps) {
  const { t } = useTranslation();
  const [today] = useState(() => new Date());
  const [{ isRange }, setIsRange] = useKept(() => ({ isRange: false }));
  const { control, watch } = usePlatformForm<Values>({
    defaultValues: { picked: today, from: dayjs(today).subtract(1, 'month').toDate(), to: today, units: '' },
  });
  const { picked, from, to, units } = watch();
  if (!fund) return null;

  const Isin = fund.MfNav?.Isin || scheme?.PriIsin || scheme?.Isin || '';
  const [FromDate, ToDate] = [toDateStr(isRange ? from : picked), toDateStr(isRange ? to : picked)];
  const date = { control, format: 'DD MMM YYYY', style: styles.date };
  return (
    <>
      <NameCard fund={fund} line={`ISIN: ${Isin || DASH}`} />
      <Chips
        even
        options={[
          { value: false, label: t('Single Date') },
          { value: true, label: t('Date Range') },
        ]}
        value={isRange}
        onChange={(next) => setIsRange({ isRange: next })}
      />
      <FieldCard>
        {isRange ? (
          <Pair>
            <DatePicker {...date} name="from" label="From" maxDate={to} />
            <DatePicker {...date} name="to" label="To" minDate={from} maxDate={today} />
          </Pair>
        ) : (
          <DatePicker {...date} name="picked" label="Date" maxDate={today} />
        )}
        <Input
          control={control}
          name="units"
          label="Units (optional)"
          placeholder="e.g. 1234.567"
          type="decimal"
        />
      </FieldCard>
      {/* Another scheme starts without the dividends of the last. */}
      <Results
        key={scheme?.Id}
        fund={fund}
        points={points}
        isRange={isRange}
        asked={{ Isin, FromDate, ToDate, Units: unitsOf(units) }}
      />
    </>
  );
}

type ResultsProps = Pick<TabProps, 'points'> & {
  fund: FundInfo;
  isRange: boolean;
  asked: { Isin: string; FromDate: string; ToDate: string; Units: number };
};

function Results({ fund, points, isRange, asked }: ResultsProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const table = useMemo(() => navTableOf(points), [points]);
  const dividends = useAnswer(MFSCHEMEDIVIDENDS);
  const files = useAnswer(MFNAVLOOKUPEXPORT);
  const { Isin, FromDate, ToDate, Units } = asked;

  const runExport = async (link: 'PdfUrl' | 'ExcelUrl') => {
    const { PrefName, SufName } = fund.MfuScheme ?? {};
    const SchemeName = PrefName ? joined(' — ', PrefName, SufName) : '';
    const isHere = notePlace();
    const { data } = await files.ask({ Input: { ...asked, SchemeName } });
    if (!isHere()) return;
    const address = data?.MfNavLookupExport?.[link]?.trim();
    if (!address) Alert.alert(t('Could not generate the file'));
    else if (!(await openLink(address))) Alert.alert(t('Could not open the file'));
  };

  const answer = dividends.data?.MfSchemeDividends;
  const exporting = { disabled: !Isin, busy: files.asking };
  return (
    <>
      <View style={layout.pair}>
        {isRange && (
          <SmallButton
            beside
            text="Compute Dividend"
            icon="cash-outline"
            color={Colors.primary}
            disabled={!Isin}
            busy={dividends.asking}
            onPress={() => dividends.ask({ Input: asked })}
          />
        )}
        <SmallButton
          beside
          {...exporting}
          text="PDF"
          icon="document-text-outline"
          color={Colors.lightred}
          onPress={() => runExport('PdfUrl')}
        />
        <SmallButton
          beside
          {...exporting}
          text="Excel"
          icon="grid-outline"
          color={Colors.secondary}
          onPress={() => runExport('ExcelUrl')}
        />
      </View>
      <Card>
        {isRange ? (
          <RangeResult table={table} units={Units} from={FromDate} to={ToDate} />
        ) : (
          <DayResult table={table} units={Units} day={FromDate} />
        )}
      </Card>
      {dividends.failure && (
        <Notice tone="error">{`${t('Failed to load dividends')}: ${dividends.failure}`}</Notice>
      )}
      {answer && <DividendCard answer={answer} units={Units} />}
    </>
  );
}

const styles = StyleSheet.create({ date: { paddingHorizontal: 10, gap: 2 } });
