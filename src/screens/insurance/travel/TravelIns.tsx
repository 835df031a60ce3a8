import { useRead } from '@/hooks/useRead';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { toDate } from '@/utils/dates';

import { DetailsPage, detailsTile, type PageProps } from '../shared/Details';
import { ofLead } from '../shared/ofLead';
import { useSavingFields } from '../shared/useSavingFields';
import { MYTRAVELINSURANCES, UPDATEMYTRAVELINSURANCE } from './documents';

/** The travel part of a lead. */
export default function TravelIns(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'travel-ins.png', TravelView)]} />;
}

function TravelView(props: PageProps) {
  const { Id, Insurance } = props.lead;
  const travel = useRead(MYTRAVELINSURANCES, ...ofLead(Id));
  const trip = travel.rows[0] ?? Insurance?.Travel ?? undefined;
  const { text, date } = useSavingFields(UPDATEMYTRAVELINSURANCE, {
    Id,
    reload: travel.reload,
    texts: trip,
    choices: {
      DepartureDate: toDate(trip?.DepartureDate),
      ArrivalDate: toDate(trip?.ArrivalDate),
      NomineeDOB: toDate(trip?.NomineeDOB),
    },
  });

  return (
    <DetailsPage {...props} read={trip ? undefined : travel}>
      {date('DepartureDate', 'Departure Date')}
      {date('ArrivalDate', 'Arrival Date')}
      {text('FromCountry', 'From Country')}
      {text('ToCountry', 'To Country')}
      {text('Address', 'Address')}
      {text('InsuredPEDexisting', 'Insured PED Existing')}
      {text('YearsTakingMedicine', 'How many years taking medicine', true, 'number')}
      {text('NomineeName', 'Nominee Name')}
      {date('NomineeDOB', 'Nominee DOB')}
      {text('NomineeRelationship', 'Nominee Relationship')}
    </DetailsPage>
  );
}
