import { print } from 'graphql';

import {
  getCountFromRes,
  getMapQuery,
  getModelsFromRes,
  getMutationFromObj,
  getQueryFromObj,
} from './builder';
import {
  getFindQueryWithFilters,
  getGenericUpdateMutation,
  getObjFieldsFromQueryFields,
  getQueryFields,
  getQueryFieldsWithSubFields,
  recGetQueryFieldsFromObj,
  type FieldMap,
} from './described';
import { ME, models, userSelection } from './me';
import { Model } from './model';

const text = (document: Parameters<typeof print>[0]) => print(document).replace(/\s+/g, ' ');

const owner: FieldMap = { Id: { type: 'string', query: true }, Age: { type: 'number', query: false } };
const fields: FieldMap = {
  Id: { type: 'string', query: true, unique: true },
  OwnerId: { type: 'model', query: true, fields: owner, relation: { queryName: 'Owner' } },
  SourceId: { type: 'model', query: true, skipFindQuery: true, fields: owner },
  Contact: { type: 'model', query: true },
  Hidden: { type: 'string' },
};

test('documents have the shapes that the server knows', () => {
  const selection = { A: { Id: true, __typename: true }, First: { __aliasFor: 'B', Id: true }, C: true };
  expect(text(getQueryFromObj('', null, selection, { Filters: 'Filters', Ids: '[Id!]!' }))).toBe(
    'query ($Filters: Filters, $Ids: [Id!]!) { A(Filters: $Filters, Ids: $Ids) { Id } ' +
      'First: B(Filters: $Filters, Ids: $Ids) { Id } C(Filters: $Filters, Ids: $Ids) }',
  );
  expect(text(getMutationFromObj('', null, selection))).toBe('mutation { A { Id } First: B { Id } C }');
  expect(text(getFindQueryWithFilters('MyTcontact', 'Tcontact', fields, null, null, { Extra: true }))).toBe(
    'query ($Filters: Filters!) { MyTcontacts(Filters: $Filters) { Count Tcontacts { Id Owner { Id } SourceId Extra } } }',
  );
  expect(text(getMapQuery('GetHealthPolicyPdf'))).toBe(
    'query ($Input: Map!) { GetHealthPolicyPdf(Input: $Input) }',
  );
  expect(
    text(
      getGenericUpdateMutation('Lead', fields, { Plain: true, UpdateLead: { Id: true }, More: { Id: true } }),
    ),
  ).toBe('mutation ($Input: Map!) { Plain UpdateLead(Input: $Input) { Id } More { Id } }');
});

test('selections follow from descriptions', () => {
  expect(getQueryFields(fields)).toEqual({ Id: true, Owner: { Id: true }, SourceId: true });
  const set = { OwnerId: { fields: owner }, Contact: { fields: owner } };
  const selection = getQueryFieldsWithSubFields(fields, set);
  expect(selection).toEqual({ Id: true, OwnerId: { Id: true }, SourceId: true, Contact: { Id: true } });
  expect(getObjFieldsFromQueryFields(selection)).toEqual({
    Id: '',
    OwnerId: { Id: '' },
    SourceId: '',
    Contact: { Id: '' },
  });
  expect(() => getQueryFieldsWithSubFields(fields, {})).toThrow('OwnerId');
  const description = {
    Id: { type: 'string', query: true },
    Owner: { Id: { type: 'string', query: true } },
    Status: true,
    No: { type: 'string' },
  };
  expect(recGetQueryFieldsFromObj(description)).toEqual({ Id: true, Owner: { Id: true }, Status: true });
});

test('answers are read without knowing their names', () => {
  const answer = { MyLeads: { __typename: 'LeadList', Count: 42, Leads: [{ Id: 'x' }] } };
  const rows: { Id: string }[] = getModelsFromRes(answer);
  expect(rows).toEqual([{ Id: 'x' }]);
  expect(getCountFromRes(answer)).toBe(42);
  for (const empty of [undefined, null, {}, { MyLeads: null }, { One: { Two: 1 } }]) {
    expect(getModelsFromRes(empty)).toEqual([]);
    expect(getCountFromRes(empty)).toBe(0);
  }
});

test('a model brings its documents, except where the feature has its own', () => {
  const own = getQueryFromObj('Own');
  const model = new Model('User', fields, {
    alias: 'profile',
    queries: { genFindQuery: own },
    mutations: { extra: own },
  });
  expect(model).toMatchObject({ name: 'User', alias: 'profile', pages: {}, queries: { genFindQuery: own } });
  expect(text(model.mutations.genInsertMutation!)).toContain('Insertprofile(Input: $Input)');
  expect(model.mutations.extra).toBe(own);
  expect([model.getUniqueField(), model.getBreadCrumbField()]).toEqual(['Id', undefined]);
  expect(Object.keys(models.Profile.filterByKeyObj({ unique: true }))).toEqual(['UserId']);
});

test("the signed-in user's documents select what the app reads", () => {
  expect(text(ME)).toBe(
    'query ($Force: Boolean) { Me(Force: $Force) { Id Role ProfImg Status ' +
      'Kyc { Pan PanStatus Aadhaar AadhaarStatus Education EducationStatus BankName BankAccNo AccHolder Ifsc BankStatus Status Reason } ' +
      'Profile { DoB Sex Address District State Pincode Status } PosId PosInsurance { Result Status OtherPos TermsAgreed } ' +
      'IsPasswordSet UserName FullName Email Mobile UserFcm { FcmId } CrReport { Id ExpScore } ' +
      'ReferrerId RequiresReferralApproval ReferralStatus Token CreatedAt EmployeeId Employee { Id AllowWfh } } }',
  );
  expect(Object.keys(userSelection).join()).toBe(
    'Id,UserName,FullName,Role,Email,Mobile,PosId,Permissions,UserFcm,Kyc,Profile,IsPasswordSet',
  );
});
