import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';

function checkMobile(Mobile: string) {
  if (!/^[6-9]\d{9}$/.test(Mobile)) refuse('ERR_INVALID_MOBILE', 'Please enter a valid mobile number');
}

/** Whoever is entered as a contact has a number of his own. The customers of leads may share one, as a family does. */
function checkDuplicate(db: Db, Mobile: string, OwnerId: Rec<'Contact'>['OwnerId']) {
  // The import of the phone book tells a duplicate by the words "already exists".
  if (db.find('Contact', { Mobile, OwnerId }))
    refuse('ERR_DUP_CONTACT', 'A contact with this mobile number already exists');
}

const capitalised = (words?: string | null) =>
  words?.toLowerCase().replaceAll(/\b\w/g, (letter) => letter.toUpperCase());

/** For a pincode that comes alone: the place of the one before must not stay beside it. */
function placeOf(db: Db, pincode: unknown) {
  const office = db.find('ContPincode', { Pincode: String(pincode) });
  return { District: capitalised(office?.District) ?? '', State: office?.StateName ?? '' };
}

/** A new customer of the caller's, from a form or from a row of an import. */
export function createContact({ db, save }: Api, given: unknown, call: Call): Rec<'Contact'> {
  const { Id: _id, Owner: _owner, ...input } = asInput(given);
  const [FullName, Mobile] = [asText(input.FullName).trim(), asText(input.Mobile).trim()];
  const OwnerId = call.me.Id;
  if (!FullName) return refuse('ERR_INVALID_VALUE', 'Please enter a name');
  checkMobile(Mobile);
  checkDuplicate(db, Mobile, OwnerId);
  return save('Contact', { ...input, FullName, Mobile, OwnerId }, call);
}

export default function contacts(api: Api) {
  api.record('Contact', {
    owners: ['OwnerId'],
    check(values, call, old) {
      const { Mobile, OwnerId, Pincode } = values;
      if (Pincode !== undefined && Number(Pincode) !== Number(old?.Pincode) && !values.District)
        Object.assign(values, placeOf(api.db, Pincode));
      if (!old) return;
      if (OwnerId && OwnerId !== old.OwnerId && !call.isMine(OwnerId)) refuse('ERR_PERMISSION');
      if (Mobile && Mobile !== old.Mobile) checkMobile(Mobile);
    },
  });
  api.mutation('UpdateMyContact', ({ Input }, call) => {
    const values = asInput(Input);
    const old = api.db.get('Contact', values.Id) ?? refuse('ERR_NO_RECORDS');
    const Mobile = asText(values.Mobile);
    if (Mobile && Mobile !== old.Mobile) checkDuplicate(api.db, Mobile, old.OwnerId);
    return api.save('Contact', values, call);
  });
  api.mutation('CreateContact', ({ Input }, call) => createContact(api, Input, call));
}
