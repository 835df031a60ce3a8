import type { FieldDesc, FieldMap } from '@/graphql/builder';

// What the records of tele-calling look like. The order of the fields is that of the generated selections.

const text: FieldDesc = { type: 'string', query: true, editable: true, show: true };
const searched: FieldDesc = { ...text, filter: true, sort: true };
const shown: FieldDesc = { ...text, editable: false };
const hidden: FieldDesc = { ...shown, show: false };
const date: FieldDesc = { ...text, type: 'date' };
const Id: FieldDesc = { ...hidden, unique: true };

/** The record that the column `<queryName>Id` names. */
const hasOne = (queryName: string, modelName: string, fields: FieldMap, disp: string[]): FieldDesc => ({
  ...searched,
  type: 'model',
  modelName,
  fields,
  relation: { queryName, type: 'hasOne', parent: { relField: `${queryName}Id` }, child: { disp } },
});

export const named = { Name: { ...text, unique: true } };
export const user: FieldMap = { Id, UserName: text };
export const template = { Id, Name: text, Type: text, Text: text };

const person = (queryName: string) => hasOne(queryName, 'User', user, ['UserName']);

export const tcontact: FieldMap = {
  Id,
  FullName: searched,
  Email: searched,
  City: searched,
  Mobile: searched,
  Profession: searched,
  Pincode: { ...searched, type: 'number' },
  CampaignId: searched,
  Count: { ...searched, type: 'number', editable: false },
  CreatedAt: date,
  OwnerId: { ...person('Owner'), sort: false, editable: false },
  AssigneeId: person('Assignee'),
};

export const ruzuraro: FieldMap = {
  Id,
  TcontactId: hasOne('Tcontact', 'Tcontact', tcontact, ['FullName', 'Mobile']),
  TcallerId: person('Tcaller'),
  Status: searched,
  ProductType: { ...searched, type: 'model', modelName: 'ProductType', skipFindQuery: true },
  Notes: text,
  CallbackAt: date,
  CreatedAt: { ...date, editable: false },
  UpdatedAt: date,
};

export const lead: FieldMap = {
  Id,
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
  Source: { type: 'model', query: false },
  Owner: { type: 'model', query: false },
  Tcaller: { type: 'model', query: false },
  Contact: { type: 'model', query: true },
};
