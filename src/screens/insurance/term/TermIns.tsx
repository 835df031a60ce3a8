import { useRead } from '@/hooks/useRead';
import { DetailsPage, detailsTile, type PageProps } from '@/screens/leads/shared/Details';
import { SavedOption } from '@/screens/leads/shared/savedFields';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange } from '@/screens/leads/shared/useChange';

import { ofLead } from '../shared/ofLead';
import { yesOrNo } from '../shared/yesOrNo';
import { MYTERMINSURANCES, UPDATEMYTERMINSURANCE } from './documents';

/** The term part of a lead. */
export default function TermIns(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'term-life.png', TermView)]} />;
}

function TermView(props: PageProps) {
  const { Id } = props.lead;
  const term = useRead(MYTERMINSURANCES, ...ofLead(Id));
  const change = useChange(UPDATEMYTERMINSURANCE, Id, { reload: term.reload });

  return (
    // "No" is an answer that premiums depend on: it never stands for one that could not be read.
    <DetailsPage {...props} read={term}>
      <SavedOption
        name="Smoking"
        label="Smoking or Chewing tobacco"
        stored={term.rows[0]?.Smoking ?? false}
        options={yesOrNo}
        inSight
        change={change}
      />
    </DetailsPage>
  );
}
