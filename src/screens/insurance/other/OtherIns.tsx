import { ASelect } from '@/components/forms/selects/ASelect';
import { PRODUCTSUBTYPES } from '@/graphql/queries';
import { useRead } from '@/hooks/useRead';
import type { SectionProps } from '@/screens/leads/shared/section';
import { choiceOf } from '@/screens/leads/shared/StatusSelects';
import { TileMenu } from '@/screens/leads/shared/TileMenu';

import { DetailsPage, detailsTile, PapersPage, type PageProps } from '../shared/Details';
import { ofLead } from '../shared/ofLead';
import { useSavingFields } from '../shared/useSavingFields';
import { MYOTHERINSURANCES, UPDATEMYOTHERINSURANCE } from './documents';
import { OtherInsDoc } from './OtherInsDoc';

/** The part of a lead for every other insurance: fire, shop, marine. */
export default function OtherIns(props: SectionProps) {
  return (
    <TileMenu
      {...props}
      tiles={[
        detailsTile(props, 'others-ins.png', OtherInsView),
        {
          txt: 'Upload\nDocuments',
          img: 'upload.png',
          page: (close) => (
            <PapersPage onClose={close}>
              <OtherInsDoc Id={props.lead.Id} place="section" />
            </PapersPage>
          ),
        },
      ]}
    />
  );
}

function OtherInsView(props: PageProps) {
  const { Id } = props.lead;
  const other = useRead(MYOTHERINSURANCES, ...ofLead(Id));
  const { select, choose } = useSavingFields(UPDATEMYOTHERINSURANCE, {
    Id,
    reload: other.reload,
    message: 'Changes uploaded successfully',
    choices: { Type: choiceOf(other.rows[0]?.Type) },
  });

  return (
    <DetailsPage {...props} read={other}>
      <ASelect
        {...select('Type', 'Type')}
        query={PRODUCTSUBTYPES}
        itemKey="Name"
        disp="Slug"
        terms
        onChange={(row) => choose('Type', row?.Name)}
      />
    </DetailsPage>
  );
}
