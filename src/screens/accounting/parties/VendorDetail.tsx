import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { isAdmin } from '@/utils/roles';

import { COMPANY_VENDORS, ofMyCompanies, type Vendor } from '../shared/documents';
import { DocumentUpload } from '../shared/DocumentUpload';
import { momentText, money } from '../shared/figures';
import { look, tones, wash } from '../shared/look';
import { Absent, HeaderIcon, Page } from '../shared/Page';
import { InfoRow, Passage, Section, StatusChip } from '../shared/pieces';
import { useRows } from '../shared/useRows';

export default function VendorDetail({ route: { params } }: ScreenProps<'VendorDetail'>) {
  const { vendorId } = params;
  const nav = useNav();
  const me = useMe();
  const answer = useRows(COMPANY_VENDORS, { Conditions: [`Id,=,${vendorId}`], Hierarchy: ofMyCompanies });
  const [vendor] = answer.rows;
  const edit = () => nav.navigate('CreateVendor', { vendorId });
  return (
    <Page
      title="Vendor Details"
      end={
        vendor && isAdmin(me) ? <HeaderIcon label="Edit Vendor" icon="pencil" onPress={edit} /> : undefined
      }
    >
      {vendor ? <Details vendor={vendor} /> : <Absent {...answer} notFound="Vendor not found" />}
    </Page>
  );
}

function Details({ vendor }: { vendor: Vendor }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { User, DefaultPurpose, Remarks, CreatedAt, UpdatedAt } = vendor;
  return (
    <ScrollView contentContainerStyle={look.column}>
      <Section title="Vendor Information">
        <InfoRow label="Vendor Name" value={vendor.VendorName} />
        <InfoRow label="Vendor Type" value={t(vendor.VendorType ?? '')} />
        <InfoRow label="Company" value={vendor.Company?.CompanyName} />
        <View style={look.row}>
          <Text style={[Fonts.ltiny, Fonts.textnumber, look.fill]}>{t('Status')}</Text>
          <StatusChip text={vendor.Status || 'Pending'} />
        </View>
        {vendor.ApprovalStatus === 'Pending' && (
          <View style={styles.band}>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, { color: tones.orange }]}>
              {t('Pending Approval')}
            </Text>
          </View>
        )}
      </Section>
      {User && (
        <Section title="Linked User">
          <InfoRow label="User Name" value={User.UserName} />
          <InfoRow label="Full Name" value={User.FullName} />
          <InfoRow label="POS ID" value={User.PosId} />
          <InfoRow label="Mobile" value={User.Mobile} />
          <InfoRow label="Email" value={User.Email} />
        </Section>
      )}
      <Section title="Tax Details">
        <InfoRow label="PAN" value={vendor.Pan} />
        <InfoRow label="GSTIN" value={vendor.Gstin} />
        <InfoRow label="CIN" value={vendor.Cin} />
        <InfoRow label="Aadhaar" value={vendor.Aadhaar} />
      </Section>
      <Section title="Contact Details">
        {(['Email', 'Phone', 'Mobile', 'Address', 'City', 'State', 'Pincode', 'Country'] as const).map(
          (name) => (
            <InfoRow key={name} label={name} value={vendor[name]} />
          ),
        )}
      </Section>
      <Section title="Bank Details">
        <InfoRow label="Account Number" value={vendor.BankAccountNo} />
        <InfoRow label="IFSC Code" value={vendor.BankIfsc} />
        <InfoRow label="Bank Name" value={vendor.BankName} />
        <InfoRow label="Branch" value={vendor.BankBranch} />
        <InfoRow label="Account Holder" value={vendor.AccountHolderName} />
        <InfoRow label="UPI ID" value={vendor.UpiId} />
      </Section>
      <Section title="Payment Limits">
        <InfoRow label="One-time Limit" value={money(vendor.OneTimeLimit)} />
        <InfoRow label="Monthly Limit" value={money(vendor.MonthlyLimit)} />
        <InfoRow label="Yearly Limit" value={money(vendor.YearlyLimit)} />
        {DefaultPurpose && <InfoRow label="Default Purpose" value={DefaultPurpose.Name} />}
      </Section>
      <Passage title="Remarks" text={Remarks} />
      {CreatedAt ? (
        <Section title="Timeline">
          <InfoRow label="Created At" value={momentText(CreatedAt)} />
          {UpdatedAt ? <InfoRow label="Updated At" value={momentText(UpdatedAt)} /> : null}
        </Section>
      ) : null}
      <DocumentUpload entityType="vendor" entityId={vendor.Id} docType="KYC" />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  band: { padding: 8, borderRadius: 10, backgroundColor: wash(tones.orange) },
});
