import { getQueryFieldsWithSubFields, type FieldDesc } from '@/graphql/described';
import { Model } from '@/graphql/model';

const text: FieldDesc = { type: 'string', editable: true, show: true, query: true };
const shown: FieldDesc = { ...text, editable: false };
const hidden: FieldDesc = { ...shown, show: false };
const identity: FieldDesc = { ...hidden, unique: true };
const related: FieldDesc = { type: 'model', editable: false, show: true, query: false };

/** Where a lead names a related record, and what a reader sees of it. */
const belongsTo = (column: string, entity: string, display: string) => ({
  type: 'hasOne',
  parent: { name: 'Lead', id: 'Id', field: column },
  child: { name: entity, field: 'Id' },
  display,
});

/** What the records around a lead look like. */
export const models = {
  LMS: new Model(
    'Lead',
    {
      Id: identity,
      SourceId: hidden,
      OwnerId: hidden,
      ReferrerId: hidden,
      TcallerId: hidden,
      ContactId: hidden,
      CreatedAt: { ...hidden, type: 'date' },
      Status: shown,
      Vertical: shown,
      ProductName: shown,
      ProductType: shown,
      Source: related,
      Owner: related,
      Tcaller: related,
      Contact: { ...related, query: true },
    },
    // The names of their screens.
    { pages: { MyLeads: 'MyLeads', def: 'MyLeads', FinLeads: 'FinLeads' } },
  ),
  Source: new Model(
    'Source',
    { Id: identity, Name: text, Status: { ...text, type: 'bool', show: false } },
    { relation: belongsTo('SourceId', 'Source', 'Name') },
  ),
  Contact: new Model(
    'Contact',
    {
      Id: identity,
      FullName: text,
      Sex: text,
      DoB: { ...text, type: 'date' },
      Phone: text,
      Mobile: text,
      Email: text,
      Whatsapp: text,
      Pan: text,
      Aadhaar: text,
      Salution: text,
      Ckyc: text,
      IsAadhaarForCkyc: { ...hidden, type: 'bool' },
      CreditCard: text,
      Ctc: { ...text, type: 'number' },
      Address: text,
      District: text,
      State: text,
      Pincode: { ...text, type: 'number' },
    },
    { relation: belongsTo('ContactId', 'Contact', 'FullName') },
  ),
  Owner: new Model(
    'Owner',
    { Id: { ...identity, show: true }, UserName: text },
    { alias: 'User', relation: belongsTo('OwnerId', 'Owner', 'UserName') },
  ),
};

/** The fields that most documents about a lead begin with. */
export const leadSelection = getQueryFieldsWithSubFields(models.LMS.fields, models);
export const contactSelection = getQueryFieldsWithSubFields(models.Contact.fields);
