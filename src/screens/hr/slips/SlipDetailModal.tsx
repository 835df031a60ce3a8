import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { Card } from '@/components/ui/Card';
import { Notice } from '@/components/ui/Notice';
import { useTheme } from '@/theme';

import { DetailSheet } from '../DetailSheet';
import type { SheetProps } from '../FormSheet';
import { monthTitle } from '../time';
import { accents, blueGradient, tones } from '../tones';
import { Counters, InfoRow, layout, Words } from '../words';
import type { SalarySlip } from './documents';
import { inWords, money, tableOf, type Item } from './figures';

export function SlipDetailModal({ slip, ...sheet }: SheetProps & { slip: SalarySlip }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const days = (counts: Record<string, number | null>) =>
    Object.entries(counts).map(([label, value]) => ({ label, value: value ?? 0, color: Colors.textGray800 }));
  const used = days({ 'CL Used': slip.ClUsed, 'PL Used': slip.PlUsed, 'SL Used': slip.SlUsed });

  const section = (title: string) => (
    <Words role="heading" kind="label" color={tones.note.ink} style={[Fonts.uppercase, styles.band]}>
      {t(title)}
    </Words>
  );
  const cell = (item?: Item) => (
    <View style={styles.cell}>
      <Words kind="fine" style={layout.shrink}>
        {item && t(item.label)}
      </Words>
      <Words kind="label" color={Colors.textGray800}>
        {item && money(item.amount)}
      </Words>
    </View>
  );
  const total = (label: string, amount: number | null, color: string) => (
    <View style={[layout.fill, layout.end]}>
      <Words>{t(label)}</Words>
      <Words kind="name" color={color}>
        {money(amount)}
      </Words>
    </View>
  );

  const head = (
    <>
      <Words color={Colors.white}>{t('Salary Slip')}</Words>
      <Words kind="figure" color={Colors.white}>
        {monthTitle(slip.SlipMonth, t)}
      </Words>
      <Words center color={Colors.white}>
        {slip.CompanyName}
      </Words>
    </>
  );

  return (
    <DetailSheet {...sheet} label={t('Salary Slip')} colors={blueGradient} head={head}>
      <Card style={layout.centred}>
        <Words kind="label">{t('Net Pay')}</Words>
        <Words color={tones.present.ink} style={[Fonts.medium, Fonts.bold]}>
          {money(slip.NetPay)}
        </Words>
        <Words center style={Fonts.italic}>
          {inWords(slip.NetPay)}
        </Words>
      </Card>

      {section('Attendance')}
      <Counters items={days({ 'Working Days': slip.MonthDays, 'Paid Days': slip.PaidDays, LOP: slip.Lop })} />
      {used.some(({ value }) => value > 0) && <Counters items={used} />}

      {section('Earnings & Deductions')}
      <View>
        <View style={styles.line}>
          {['Earnings', 'Deductions'].map((side) => (
            <View key={side} style={styles.cell}>
              <Words kind="label" style={layout.shrink}>
                {t(side)}
              </Words>
              <Words kind="label">{t('Amount')}</Words>
            </View>
          ))}
        </View>
        {tableOf(slip).map(([earning, deduction]) => (
          <View key={(earning ?? deduction)?.label} style={styles.line}>
            {cell(earning)}
            {cell(deduction)}
          </View>
        ))}
        <View style={styles.line}>
          {total('Total Earnings', slip.TotalEarnings, tones.present.ink)}
          {total('Total Deductions', slip.TotalDeductions, accents.red)}
        </View>
      </View>

      {section('Employee Details')}
      <InfoRow label="Name" value={slip.EmployeeName} />
      <InfoRow label="Code" value={slip.EmployeeCode} />
      <InfoRow label="Designation" value={slip.DesignationName} />
      <InfoRow label="Work Location" value={slip.WorkLocation} />
      <InfoRow label="PAN" value={slip.Pan} />
      <InfoRow label="Bank A/c" value={slip.BankAccNo} />
      <InfoRow label="UAN" value={slip.Uan} />
      {(slip.TdsYtd ?? 0) > 0 && (
        <Notice tone={tones.leave}>{`${t('TDS Deducted YTD')}: ${money(slip.TdsYtd)}`}</Notice>
      )}
      <Words kind="fine" center>
        {t('Computer generated salary slip — no signature required')}
      </Words>
    </DetailSheet>
  );
}

const styles = StyleSheet.create({
  band: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 8, backgroundColor: tones.note.ground },
  line: { flexDirection: 'row', gap: 14, paddingVertical: 8, borderBottomWidth: 1, borderColor: grey.line },
  cell: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 4 },
});
