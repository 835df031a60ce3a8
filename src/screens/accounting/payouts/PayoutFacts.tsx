import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { money } from '../shared/figures';
import { layout } from '../shared/layout';
import { InfoRow, Section, StateRow } from '../shared/Section';
import { tones } from '../shared/tones';
import type { Payout } from './documents';

/** Who gets a payout: a vendor, an employee or another user. */
export function Payee({
  payout: { CompanyVendor: vendor, Employee: employee, User: user },
}: {
  payout: Payout;
}) {
  const { t } = useTranslation();
  if (vendor) {
    return (
      <Section
        title="Vendor Information"
        facts={{
          'Vendor Name': vendor.VendorName,
          'Vendor Type': t(vendor.VendorType ?? ''),
          PAN: vendor.Pan,
          GSTIN: vendor.Gstin,
          Email: vendor.Email,
          Phone: vendor.Phone,
          Address: vendor.Address,
          'Bank Account': vendor.BankAccountNo,
          'Bank Name': vendor.BankName,
          IFSC: vendor.BankIfsc,
          'UPI ID': !!vendor.UpiId && vendor.UpiId,
        }}
      />
    );
  }
  if (employee) {
    const kyc = employee.EmployeeKyc;
    return (
      <Section
        title="Employee Information"
        facts={{
          Name: employee.FullName,
          'Employee Code': employee.EmployeeCode,
          Email: employee.WorkEmail,
          Phone: employee.WorkPhone,
          PAN: !!kyc && kyc.Pan,
          'Bank Account': !!kyc && kyc.BankAccNo,
          'Bank Name': !!kyc && kyc.BankName,
          IFSC: !!kyc && kyc.Ifsc,
        }}
      />
    );
  }
  return (
    user && (
      <Section
        title="User Information"
        facts={{
          Name: user.FullName,
          Username: user.UserName,
          'POS ID': user.PosId,
          Email: user.Email,
          Mobile: user.Mobile,
        }}
      />
    )
  );
}

export function Amounts({ payout }: { payout: Payout }) {
  return (
    <>
      <InfoRow label="Amount" value={money(payout.Amount)} />
      <InfoRow label="TDS" value={money(payout.TdsAmount)} />
      <InfoRow label="GST" value={money(payout.TotalGstAmount)} />
      <InfoRow strong label="Net Amount" value={money(payout.NetAmount)} />
      <View style={[layout.stack, layout.ruled]}>
        <InfoRow label="Paid Amount" value={money(payout.PaidAmount)} style={{ color: tones.green }} />
        <InfoRow label="Balance Amount" value={money(payout.BalanceAmount)} style={{ color: tones.red }} />
      </View>
      {(payout.TdsAmount ?? 0) > 0 && (
        <View style={[layout.stack, layout.ruled]}>
          <StateRow label="TDS Status" state={payout.TdsPaymentStatus ?? ''} />
          <InfoRow label="TDS Paid" value={money(payout.TdsPaidAmount)} />
          <InfoRow label="TDS Balance" value={money(payout.TdsBalanceAmount)} />
        </View>
      )}
    </>
  );
}
