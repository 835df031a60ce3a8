import { DetailsPage, detailsTile, type PageProps } from '@/screens/leads/shared/Details';
import { SavedText } from '@/screens/leads/shared/SavedText';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange } from '@/screens/leads/shared/useChange';

import { UPDATEMYEQUITY } from '../shared/documents';

/** The equity part of a lead. */
export default function EquityLeadView(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'lead-mf.png', EquityView)]} />;
}

function EquityView(props: PageProps) {
  const { lead, lrefetch } = props;
  const change = useChange(UPDATEMYEQUITY, lead.Id, { reload: lrefetch });
  const stored = lead.Finance?.Equity?.EstimatedAmount;
  return (
    <DetailsPage {...props}>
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
