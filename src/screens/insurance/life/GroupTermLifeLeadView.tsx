import { ASelect } from '@/components/forms/selects/ASelect';
import type { SectionProps } from '@/screens/leads/shared/section';
import { choiceOf } from '@/screens/leads/shared/StatusSelects';
import { TileMenu } from '@/screens/leads/shared/TileMenu';

import { DetailsPage, detailsTile, type PageProps } from '../shared/Details';
import { useSavingFields } from '../shared/useSavingFields';
import { UPDATEMYGROUPTERMLIFE } from './documents';
import { lifeProducts } from './products';

/** The part of a lead for a group's term cover. */
export default function GroupTermLifeLeadView(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'term-life.png', GroupTermLifeView)]} />;
}

function GroupTermLifeView(props: PageProps) {
  const cover = props.lead.Insurance?.GroupTermLife;
  const { text, select, choose } = useSavingFields(UPDATEMYGROUPTERMLIFE, {
    // Unlike the other sections this one names the record, not its lead.
    Id: cover?.Id,
    reload: props.lrefetch,
    texts: cover ?? undefined,
    choices: { ProductName: choiceOf(cover?.ProductName) },
  });

  return (
    <DetailsPage {...props}>
      {text('Premium', 'Affordable Premium', true, 'decimal')}
      {text('PremiumTerm', 'Premium Paying Term')}
      {text('PolicyTerm', 'Policy Term')}
      {text('PremiumFrequency', 'Premium Frequency')}
      <ASelect
        {...select('ProductName', 'Product Name')}
        {...lifeProducts()}
        onChange={(row) => choose('ProductName', row?.Name)}
      />
      {text('ApplicationNo', 'Application Number')}
      {text('PolicyNo', 'Policy Number')}
    </DetailsPage>
  );
}
