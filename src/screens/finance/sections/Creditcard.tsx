import { useState } from 'react';

import type { RowOf } from '@/graphql/builder';
import { CREDITCARDTYPES, PRODUCTINSTITUTIONS, PRODUCTS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { useRead, type Reading } from '@/hooks/useRead';
import { DetailsPage, type PageProps } from '@/screens/leads/shared/Details';
import { MYCREDITCARDS, UPDATEMYCREDITCARD } from '@/screens/leads/shared/finance/documents';
import { SavedSelect } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange, useUnderway, type Change } from '@/screens/leads/shared/useChange';

import { recordOf } from '../shared/documents';
import { UploadDocuments } from './UploadDocuments';

/** The credit-card part of a lead. */
export default function Creditcard(props: SectionProps) {
  const { rows, ...read } = useRead(MYCREDITCARDS, recordOf(props.lead.Id));
  const [card] = rows;
  return (
    <TileMenu
      {...props}
      tiles={[
        {
          txt: `${props.headerTitle}\nDetails`,
          img: 'creditcard.png',
          page: (close) => <CreditCardView {...props} read={read} card={card} onClose={close} />,
        },
        {
          txt: 'Upload\nDocuments',
          img: 'upload.png',
          page: (close) => (
            <UploadDocuments {...props} type="CreditCard" read={read} record={card} onClose={close} />
          ),
        },
      ]}
    />
  );
}

type Card = RowOf<ResultOf<typeof MYCREDITCARDS>>;

type Props = PageProps & { read: Reading; card?: Card };

function CreditCardView({ lead, headerTitle, read, card, onClose }: Props) {
  const change = useChange(UPDATEMYCREDITCARD, lead.Id, { reload: read.reload, alerts: true });
  const chosen = useUnderway(UPDATEMYCREDITCARD)({ ...card, Id: lead.Id });
  const select = { change, matchSpaces: true };
  const institution = { ...select, query: PRODUCTINSTITUTIONS, disp: 'Slug' } as const;
  const previous = card?.PrevProInstitution?.Slug;

  return (
    <DetailsPage headerTitle={headerTitle} onClose={onClose} read={read}>
      <SavedSelect
        {...institution}
        name="Institution"
        label="Institution"
        stored={chosen.Institution}
        // Each bank has cards of its own.
        fields={({ Name }) => ({
          Institution: Name,
          ...(chosen.ProductName && Name !== chosen.Institution && { ProductName: null }),
        })}
      />
      <SavedSelect
        {...select}
        name="Type"
        label="Card Type"
        stored={card?.Type}
        query={CREDITCARDTYPES}
        terms
      />
      <SavedSelect
        {...select}
        name="ProductName"
        label="Product"
        stored={chosen.ProductName}
        query={PRODUCTS}
        conditions={['Type,=,Credit Card', 'and', `Institution,=,${chosen.Institution ?? ''}`]}
        // With the bank that it was chosen for: that one's own save may still fail.
        fields={(row) => ({ Institution: chosen.Institution, ProductName: row.Name })}
      />
      <SavedText name="AppnNo" label="AppnNo" stored={card?.AppnNo} change={change} />
      {card?.Type === 'Card For Card' && (
        <>
          <SavedText
            name="PrevCardAmount"
            label="Previous Card Amount"
            type="number"
            stored={card.PrevCardAmount}
            change={change}
          />
          <SavedSelect
            {...institution}
            name="PrevInstitution"
            label="Previous Card Institution"
            stored={previous}
          />
          {previous === 'Other' && <OtherInstitution change={change} />}
          <SavedText
            name="PrevCardNo"
            label="Previous Card Number"
            stored={card.PrevCardNo}
            change={change}
          />
        </>
      )}
    </DetailsPage>
  );
}

/** The server takes this name but never gives it back. */
function OtherInstitution({ change }: { change: Change }) {
  const [sent, setSent] = useState('');
  const save: Change['save'] = async (fields) => {
    const isSaved = await change.save(fields);
    if (isSaved) setSent(String(fields.PrevOtherInstitution));
    return isSaved;
  };
  return (
    <SavedText
      name="PrevOtherInstitution"
      label="Previous Card Institution Name"
      stored={sent}
      change={{ ...change, save }}
    />
  );
}
