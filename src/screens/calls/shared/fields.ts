import type { FieldDesc, FieldMap } from '@/graphql/described';

// What the records of tele-calling look like. The order of the fields is that of the generated selections.

const text: FieldDesc = { type: 'string', query: true, editable: true, show: true };
const searched: FieldDesc = { ...text, filter: true, sort: true };
const date: FieldDesc = { ...text, type: 'date' };
const Id: FieldDesc = { ...text, editable: false, show: false, unique: true };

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
