import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DateField } from '@/components/forms/fields/DatePicker';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Card } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { together, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { joined } from '@/utils/string';

import { BANKS, MYPAYEEZZS, type CanRecord } from '../../shared/accounts/documents';
import { ChoiceField } from '../../shared/ChoiceField';
import { ConsumerInstrumentType } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { SCHEMEFOLIO } from '../../shared/orders/documents';
import { legsOf, NEW_FOLIO, sipMinStart, type BuyOrder } from '../../shared/orders/input';
import { Pair } from '../../shared/Pair';
import { accountsOf, mandatesOn, planKey, where } from '../queries';
import {
  amountsOf,
  folioOf,
  isMandateOpen,
  legMinimum,
  readDay,
  startOf,
  totalOf,
  type Completion,
} from './completion';

type PartProps = {
  entry: BuyOrder;
  can: CanRecord;
  form: Completion;
  set: (change: Partial<Completion>) => void;
};

export function PaymentFields({ entry, can, form, set }: PartProps) {
  const { t } = useTranslation();
  const isSip = entry.TxnType === 'Sip';
  const banks = useRead(BANKS, where(...accountsOf(can.Id)), { fetchPolicy: 'no-cache' });
  const mandates = useRead(MYPAYEEZZS, mandatesOn(can.Id, form.MandateBankId), {
    fetchPolicy: 'no-cache',
    skip: !form.MandateBankId,
  });
  const accounts = banks.rows.map(({ Id, BankName, AccountNo }) => ({
    value: Id,
    label: joined(' — ', BankName, AccountNo),
  }));
  const references = mandates.rows.flatMap(({ PRN, MaxAmt, EndDate }) =>
    PRN && isMandateOpen({ EndDate })
      ? { value: PRN, label: MaxAmt ? `${PRN} — ${t('max')} ₹${MaxAmt}` : PRN }
      : [],
  );
  const asked = together(banks, mandates);
  const start = startOf(form);
  const needed = (label: string) => `${t(label)} *`;

  return (
    <Card>
      {asked.state === 'failed' && <Loaded block read={asked} />}
      <View style={layout.fields}>
        <ChoiceField
          label={needed('Source Bank')}
          title="Source Bank"
          placeholder={banks.state === 'loading' ? 'Loading…' : 'Select source bank'}
          choices={accounts}
          read={banks}
          value={form.BankId}
          onChange={(BankId) => set({ BankId })}
        />
        {isSip ? (
          <>
            <ChoiceField
              label={needed('Mandate Bank')}
              title="Mandate Bank"
              placeholder="Select mandate bank"
              choices={accounts}
              read={banks}
              value={form.MandateBankId}
              onChange={(MandateBankId) =>
                MandateBankId !== form.MandateBankId && set({ MandateBankId, PRN: undefined })
              }
            />
            {form.MandateBankId ? (
              <ChoiceField
                label={needed('PRN')}
                title="Select PRN"
                placeholder={mandates.state === 'loading' ? 'Loading PRNs…' : 'Select PRN'}
                choices={references}
                read={mandates}
                value={form.PRN}
                onChange={(PRN) => set({ PRN })}
              />
            ) : null}
            <FloatingLabelInput
              label={t('Day of month')}
              inputMode="numeric"
              selectTextOnFocus
              placeholder="1"
              value={String(form.day)}
              error={null}
              onChangeText={(text) => set({ day: readDay(text) })}
            />
            <Pair>
              <DateField
                label="Start"
                format="YYYY-MM-DD"
                style={layout.narrow}
                value={start}
                minDate={sipMinStart(form.day)}
                onChange={(chosen) => set({ start: chosen })}
              />
              <DateField
                label="End"
                format="YYYY-MM-DD"
                style={layout.narrow}
                value={form.end}
                minDate={start}
                onChange={(end) => set({ end })}
              />
            </Pair>
          </>
        ) : (
          <ChoiceField
            label={needed('Payment type')}
            title="Payment Type"
            placeholder="Payment type"
            choices={ConsumerInstrumentType}
            value={form.instrument}
            onChange={(instrument) => set({ instrument })}
          />
        )}
      </View>
    </Card>
  );
}

export function Legs({ entry, can, form, set }: PartProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const pan = can.PrimaryHolder?.PanPekrnNo;
  const held = useRead(SCHEMEFOLIO, where(`Pan,=,${pan}`), { fetchPolicy: 'no-cache', skip: !pan });
  const loading = held.state === 'loading';
  const legs = legsOf(entry);
  const minimum = legMinimum[entry.TxnType];
  const amounts = amountsOf(form);

  return (
    <Card>
      <Text role="heading" style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
        {t('Schemes ({{legs}}) · Min ₹{{minimum}} per leg', { legs: legs.length, minimum })}
      </Text>
      {held.state === 'failed' && <Loaded block read={held} failed="The folios could not be loaded" />}
      {legs.map((leg, at) => {
        const chosen = folioOf(leg, can);
        const plan = planKey(leg.FundName, leg.Scheme);
        const own = held.rows.filter(
          ({ MfuScheme }) => planKey(MfuScheme?.FundCode, MfuScheme?.SchemeCode) === plan,
        );
        const folios = new Set([NEW_FOLIO, chosen, ...own.flatMap(({ FolioNo }) => FolioNo || [])]);
        const borderColor = (amounts[at] ?? 0) < minimum ? Colors.error : Colors.primLightDarker;
        return (
          <View key={at} style={layout.fields}>
            <View style={layout.row}>
              <Text numberOfLines={3} style={[Fonts.ltiny, Fonts.textblue, styles.name]}>
                {`#${at + 1} ${leg.SchemeName ?? ''}`}
              </Text>
              <View style={styles.amount}>
                <FloatingLabelInput
                  accessibilityLabel={`${t('Amount')} #${at + 1}`}
                  inputMode="decimal"
                  value={form.amounts[at]}
                  error={null}
                  leftComponent={<Text style={[Fonts.small, Fonts.textnumber]}>₹</Text>}
                  containerStyles={[styles.box, { borderColor }]}
                  onChangeText={(text) =>
                    set({ amounts: form.amounts.map((old, index) => (index === at ? text : old)) })
                  }
                />
              </View>
            </View>
            {(loading || folios.size > 1) && (
              <ChoiceField
                label="Folio"
                title="Select Folio"
                placeholder={loading ? 'Loading folios…' : 'New Folio'}
                choices={[...(loading ? [] : folios)].map((value) => ({
                  value,
                  label: value === NEW_FOLIO ? 'New Folio' : `${t('Folio')} ${value}`,
                }))}
                read={held}
                value={form.folios[at] ?? chosen}
                onChange={(FolioNo) => set({ folios: { ...form.folios, [at]: FolioNo } })}
              />
            )}
          </View>
        );
      })}
      <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.right]}>
        {`${t('Total')}: ${writeAmount(totalOf(form))}`}
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1, marginBottom: 10 },
  amount: { width: 120 },
  box: { paddingHorizontal: 10, borderWidth: 1, borderRadius: 12 },
});
