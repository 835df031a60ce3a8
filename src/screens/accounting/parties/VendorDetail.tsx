import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { isAdmin } from '@/utils/roles';

import { COMPANY_VENDORS, ofMyCompanies, type Vendor } from '../shared/documents';
import { DocumentUpload } from '../shared/DocumentUpload';
import { momentText, money } from '../shared/figures';
import { HeaderIcon } from '../shared/icons';
import { layout } from '../shared/layout';
import { Passage, Section } from '../shared/Section';
import { StatusPill } from '../shared/StatusPill';
import { tones, wash } from '../shared/tones';
import { statusOf } from './party';

export default function VendorDetail({ route: { params } }: ScreenProps<'VendorDetail'>) {
  const { vendorId } = params;
  const nav = useNav();
  const me = useMe();
  const read = useRead(COMPANY_VENDORS, {
    Filters: { Conditions: [`Id,=,${vendorId}`], Hierarchy: ofMyCompanies },
  });
  const [vendor] = read.rows;
  const edit = () => nav.navigate('CreateVendor', { vendorId });
  return (
    <Page
      title="Vendor Details"
      header={{
        component:
          vendor && isAdmin(me) ? <HeaderIcon label="Edit Vendor" icon="pencil" onPress={edit} /> : undefined,
      }}
      read={read}
      empty="Vendor not found"
    >
      {vendor && <Details vendor={vendor} />}
    </Page>
  );
}

function Details({ vendor }: { vendor: Vendor }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { User, CreatedAt, UpdatedAt } = vendor;
  return (
    <>
      <Section
        title="Vendor Information"
        facts={{
          'Vendor Name': vendor.VendorName,
          'Vendor Type': t(vendor.VendorType ?? ''),
          Company: vendor.Company?.CompanyName,
        }}
      >
        <View style={layout.row}>
          <Text style={[Fonts.ltiny, Fonts.textnumber, layout.fill]}>{t('Status')}</Text>
          <StatusPill text={statusOf(vendor)} />
        </View>
        {vendor.ApprovalStatus === 'Pending' && (
          <Notice tone={{ ink: tones.orange, ground: wash(tones.orange) }}>{t('Pending Approval')}</Notice>
        )}
      </Section>
      {User && (
        <Section
          title="Linked User"
          facts={{
            'User Name': User.UserName,
            'Full Name': User.FullName,
            'POS ID': User.PosId,
            Mobile: User.Mobile,
            Email: User.Email,
          }}
        />
      )}
      <Section
        title="Tax Details"
        facts={{ PAN: vendor.Pan, GSTIN: vendor.Gstin, CIN: vendor.Cin, Aadhaar: vendor.Aadhaar }}
      />
      <Section
        title="Contact Details"
        facts={{
          Email: vendor.Email,
          Phone: vendor.Phone,
          Mobile: vendor.Mobile,
          Address: vendor.Address,
          City: vendor.City,
          State: vendor.State,
          Pincode: vendor.Pincode,
          Country: vendor.Country,
        }}
      />
      <Section
        title="Bank Details"
        facts={{
          'Account Number': vendor.BankAccountNo,
          'IFSC Code': vendor.BankIfsc,
          'Bank Name': vendor.BankName,
          Branch: vendor.BankBranch,
          'Account Holder': vendor.AccountHolderName,
          'UPI ID': vendor.UpiId,
        }}
      />
      <Section
        title="Payment Limits"
        facts={{
          'One-time Limit': money(vendor.OneTimeLimit),
          'Monthly Limit': money(vendor.MonthlyLimit),
          'Yearly Limit': money(vendor.YearlyLimit),
          'Default Purpose': !!vendor.DefaultPurpose && t(term(vendor.DefaultPurpose.Name)),
        }}
      />
      <Passage title="Remarks" text={vendor.Remarks} />
      {CreatedAt ? (
        <Section
          title="Timeline"
          facts={{ 'Created At': momentText(CreatedAt), 'Updated At': momentText(UpdatedAt) }}
        />
      ) : null}
      <DocumentUpload entityType="vendor" entityId={vendor.Id} docType="KYC" />
    </>
  );
}
