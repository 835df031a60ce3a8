import { LOANPROCESSTYPES, PRODUCTINSTITUTIONS, PRODUCTSUBTYPES } from '@/graphql/queries';
import type { Reading } from '@/hooks/useRead';
import { DetailsPage, type PageProps } from '@/screens/leads/shared/Details';
import { UPDATEMYLEAD, UPDATEMYLOAN } from '@/screens/leads/shared/finance/documents';
import { SavedOption, SavedSelect } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import type { LeadRecord } from '@/screens/leads/shared/section';
import { StatusSelects } from '@/screens/leads/shared/StatusSelects';
import { useChange } from '@/screens/leads/shared/useChange';
import { isRoleGreaterOrEqual } from '@/utils/roles';

type Loan = Partial<NonNullable<NonNullable<LeadRecord['Finance']>['Loan']>>;

const salaryModes = [
  { label: 'Cash in Hand', value: 'cashSalary' },
  { label: 'Bank Account', value: 'bankAccount' },
];

type Props = PageProps & { read: Reading; loan?: Loan };

export function LoanForm({ lead, Me, headerTitle, read, loan, onClose }: Props) {
  const { reload } = read;
  const change = useChange(UPDATEMYLOAN, lead.Id, { reload });
  const changeLead = useChange(UPDATEMYLEAD, lead.Id, { reload });
  const customer = lead.Contact;
  const changeContact = useChange(UPDATEMYLEAD, customer?.Id, { reload, leadId: lead.Id });

  return (
    <DetailsPage headerTitle={headerTitle} onClose={onClose} read={read}>
      <StatusSelects
        lead={lead}
        change={changeLead}
        editable={isRoleGreaterOrEqual(Me?.Role, 'POS')}
        reason={{ label: 'Reason', title: 'StatusReason' }}
      />
      <SavedSelect
        name="SubType"
        label="Type"
        stored={loan?.SubType}
        query={PRODUCTSUBTYPES}
        terms
        change={change}
      />
      <SavedSelect
        name="Institution"
        label="Institution"
        title="Bank"
        stored={loan?.Institution}
        query={PRODUCTINSTITUTIONS}
        change={change}
      />
      <SavedText name="Employer" label="Employer" stored={customer?.Employer} change={changeContact} />
      <SavedText
        name="RequestedAmt"
        label="Requested Amount"
        type="number"
        stored={loan?.RequestedAmt}
        change={change}
      />
      <SavedText
        name="ExistingEMI"
        label="Monthly EMI"
        type="number"
        stored={loan?.ExistingEMI}
        change={change}
      />
      <SavedText
        name="MonthlyIncome"
        label="MonthlyIncome"
        type="number"
        stored={customer?.MonthlyIncome}
        change={changeContact}
      />
      <SavedOption
        name="ModeOfSalaryCredit"
        label="Salary Credit Mode"
        stored={loan?.ModeOfSalaryCredit}
        options={salaryModes}
        inSight
        change={change}
      />
      <SavedSelect
        name="Process"
        label="Loan Process"
        title="Process"
        stored={loan?.Process}
        query={LOANPROCESSTYPES}
        terms
        change={change}
      />
    </DetailsPage>
  );
}
