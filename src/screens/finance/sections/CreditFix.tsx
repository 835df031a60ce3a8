import { useRead } from '@/hooks/useRead';
import { DetailsPage, detailsTile, type PageProps } from '@/screens/leads/shared/Details';
import { CREDITFIXS, UPDATECREDITFIX, UPDATEMYLEAD } from '@/screens/leads/shared/finance/documents';
import { SavedText } from '@/screens/leads/shared/SavedText';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange } from '@/screens/leads/shared/useChange';

/** The Varomax part of a lead. */
export default function CreditFix(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'vmx.png', CreditFixView)]} />;
}

function CreditFixView(props: PageProps) {
  const { lead, lrefetch } = props;
  const read = useRead(CREDITFIXS, { Filters: { Conditions: [`Id,=,${lead.Id}`] } });
  // The answer updates the record, but not the copy that the lead's overview shows.
  const change = useChange(UPDATECREDITFIX, lead.Id, { reload: lrefetch });
  const customer = lead.Contact;
  const changeContact = useChange(UPDATEMYLEAD, customer?.Id, { reload: lrefetch, leadId: lead.Id });
  return (
    <DetailsPage {...props} read={read}>
      <SavedText
        name="PaymentStatus"
        label="Payment Status"
        stored={read.rows[0]?.PaymentStatus}
        change={change}
      />
      <SavedText name="Employer" label="Employer" stored={customer?.Employer} change={changeContact} />
      <SavedText
        name="MonthlyIncome"
        label="MonthlyIncome"
        type="number"
        stored={customer?.MonthlyIncome}
        change={changeContact}
      />
    </DetailsPage>
  );
}
