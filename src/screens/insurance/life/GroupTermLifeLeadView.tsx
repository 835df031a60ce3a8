import { DetailsPage, detailsTile, type PageProps } from '@/screens/leads/shared/Details';
import { fieldsOf, SavedSelect } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange } from '@/screens/leads/shared/useChange';

import { UPDATEMYGROUPTERMLIFE } from './documents';
import { lifeProducts } from './products';

/** The part of a lead for a group's term cover. */
export default function GroupTermLifeLeadView(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'term-life.png', GroupTermLifeView)]} />;
}

function GroupTermLifeView(props: PageProps) {
  const cover = props.lead.Insurance?.GroupTermLife;
  // Unlike the other sections this one names the record, not its lead.
  const of = fieldsOf(cover, useChange(UPDATEMYGROUPTERMLIFE, cover?.Id, { reload: props.lrefetch }));

  return (
    <DetailsPage {...props}>
      <SavedText {...of('Premium', 'Affordable Premium')} type="decimal" />
      <SavedText {...of('PremiumTerm', 'Premium Paying Term')} />
      <SavedText {...of('PolicyTerm', 'Policy Term')} />
      <SavedText {...of('PremiumFrequency', 'Premium Frequency')} />
      <SavedSelect {...of('ProductName', 'Product Name')} {...lifeProducts()} />
      <SavedText {...of('ApplicationNo', 'Application Number')} />
      <SavedText {...of('PolicyNo', 'Policy Number')} />
    </DetailsPage>
  );
}
