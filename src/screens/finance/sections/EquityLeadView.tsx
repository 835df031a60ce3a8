import { SavedText } from '@/screens/leads/shared/SavedText';
import type { SectionProps } from '@/screens/leads/shared/section';

import { UPDATEMYEQUITY } from '../shared/documents';
import { DetailsSection } from './DetailsSection';
import { DetailsPage, useChange, type PageProps } from './fields';

/** The equity part of a lead. */
export default function EquityLeadView(props: SectionProps) {
  return <DetailsSection {...props} img="lead-mf.png" Page={EquityView} />;
}

function EquityView({ lead, headerTitle, lrefetch, onClose }: PageProps) {
  const change = useChange(UPDATEMYEQUITY, lead.Id, { reload: lrefetch });
  const stored = lead.Finance?.Equity?.EstimatedAmount;
  return (
    <DetailsPage title={headerTitle} onClose={onClose}>
      <SavedText
        name="EstimatedAmount"
        label="Estimated Amount"
        type="decimal"
        stored={stored}
        change={change}
      />
    </DetailsPage>
  );
}
