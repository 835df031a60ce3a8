import { PRODUCTSUBTYPES } from '@/graphql/queries';
import { useRead } from '@/hooks/useRead';
import { DetailsPage, detailsTile, PapersPage, type PageProps } from '@/screens/leads/shared/Details';
import { SavedSelect } from '@/screens/leads/shared/savedFields';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange } from '@/screens/leads/shared/useChange';

import { ofLead } from '../shared/ofLead';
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
  const change = useChange(UPDATEMYOTHERINSURANCE, Id, {
    reload: other.reload,
    message: 'Changes uploaded successfully',
  });

  return (
    <DetailsPage {...props} read={other}>
      <SavedSelect
        name="Type"
        label="Type"
        stored={other.rows[0]?.Type}
        query={PRODUCTSUBTYPES}
        disp="Slug"
        terms
        change={change}
      />
    </DetailsPage>
  );
}
