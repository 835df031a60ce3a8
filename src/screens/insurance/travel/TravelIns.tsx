import { useRead } from '@/hooks/useRead';
import { DetailsPage, detailsTile, type PageProps } from '@/screens/leads/shared/Details';
import { fieldsOf, SavedDate } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange } from '@/screens/leads/shared/useChange';

import { ofLead } from '../shared/ofLead';
import { MYTRAVELINSURANCES, UPDATEMYTRAVELINSURANCE } from './documents';

/** The travel part of a lead. */
export default function TravelIns(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'travel-ins.png', TravelView)]} />;
}

function TravelView(props: PageProps) {
  const { Id, Insurance } = props.lead;
  const travel = useRead(MYTRAVELINSURANCES, ...ofLead(Id));
  const trip = travel.rows[0] ?? Insurance?.Travel ?? undefined;
  const of = fieldsOf(trip, useChange(UPDATEMYTRAVELINSURANCE, Id, { reload: travel.reload }));

  return (
    <DetailsPage {...props} read={trip ? undefined : travel}>
      <SavedDate {...of('DepartureDate', 'Departure Date')} />
      <SavedDate {...of('ArrivalDate', 'Arrival Date')} />
      <SavedText {...of('FromCountry', 'From Country')} />
      <SavedText {...of('ToCountry', 'To Country')} />
      <SavedText {...of('Address', 'Address')} />
      <SavedText {...of('InsuredPEDexisting', 'Insured PED Existing')} />
      <SavedText {...of('YearsTakingMedicine', 'How many years taking medicine')} type="number" />
      <SavedText {...of('NomineeName', 'Nominee Name')} />
      <SavedDate {...of('NomineeDOB', 'Nominee DOB')} />
      <SavedText {...of('NomineeRelationship', 'Nominee Relationship')} />
    </DetailsPage>
  );
}
