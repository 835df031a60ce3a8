import { useRead } from '@/hooks/useRead';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';

import { DetailsPage, detailsTile, type PageProps } from '../shared/Details';
import { ofLead } from '../shared/ofLead';
import { useSavingFields } from '../shared/useSavingFields';
import { MYTERMINSURANCES, UPDATEMYTERMINSURANCE } from './documents';

/** The term part of a lead. */
export default function TermIns(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'term-life.png', TermView)]} />;
}

function TermView(props: PageProps) {
  const { Id } = props.lead;
  const term = useRead(MYTERMINSURANCES, ...ofLead(Id));
  const { question } = useSavingFields(UPDATEMYTERMINSURANCE, {
    Id,
    reload: term.reload,
    choices: { Smoking: term.rows[0]?.Smoking ?? false },
  });

  return (
    // "No" is an answer that premiums depend on: it never stands for one that could not be read.
    <DetailsPage {...props} read={term}>
      {question('Smoking', 'Smoking or Chewing tobacco')}
    </DetailsPage>
  );
}
