import { useTranslation } from 'react-i18next';

import { useInsertLead } from '@/components/leadWizard/useInsertLead';
import { CustomAlert } from '@/components/ui/CustomAlert';
import { INSERTMYLEAD } from '@/screens/leads/shared/finance/documents';
import type { LeadRecord } from '@/screens/leads/shared/section';

type Props = {
  lead?: Pick<LeadRecord, 'ContactId' | 'Contact'>;
  open: boolean;
  close: () => void;
  /** Flashed when the lead is made. */
  message?: string;
};

/** Asks, and then makes a Varomax lead for the customer of another lead, which stays as it is. */
export function VaromaxPrompt({ lead, open, close, message }: Props) {
  const { t } = useTranslation();
  const { insert } = useInsertLead(INSERTMYLEAD, { message });

  const convert = () => {
    close();
    const { FullName, Mobile, Pincode, Pan, Email, DoB } = lead?.Contact ?? {};
    return insert({
      Vertical: 'Finance',
      ContactId: lead?.ContactId,
      // The server wants a pincode, and takes this one for an unknown one.
      Contact: { FullName, Mobile, Pincode: Pincode || 600_000, Pan, Email, DoB },
      Finance: { CreditFix: { PaymentStatus: 'Pending' }, ProductType: 'CreditFix' },
      ProductType: 'CreditFix',
    });
  };

  return (
    <CustomAlert
      isVisible={open}
      message={t('Are you sure you want to convert this lead to a Varomax lead?')}
      onConfirm={convert}
      onCancel={close}
    />
  );
}
