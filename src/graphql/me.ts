import { makeVar } from '@apollo/client';

import type { Kyc, Me, Profile } from '@/utils/me';

import { getMutationFromObj, getQueryFromObj, select } from './builder';
import { getQueryFieldsWithSubFields, type FieldDesc } from './described';
import { Model } from './model';
import { graphql } from './tada';

const kycFields = [
  'Pan',
  'PanStatus',
  'Aadhaar',
  'AadhaarStatus',
  'Education',
  'EducationStatus',
  'BankName',
  'BankAccNo',
  'AccHolder',
  'Ifsc',
  'BankStatus',
  'Status',
  'Reason',
] as const;

/** What the app knows of the signed-in user. */
const MeObj = {
  ...select('Id', 'Role', 'ProfImg', 'Status'),
  Kyc: select(...kycFields),
  Profile: select('DoB', 'Sex', 'Address', 'District', 'State', 'Pincode', 'Status'),
  PosId: true,
  PosInsurance: select('Result', 'Status', 'OtherPos', 'TermsAgreed'),
  ...select('IsPasswordSet', 'UserName', 'FullName', 'Email', 'Mobile'),
  UserFcm: select('FcmId'),
  CrReport: select('Id', 'ExpScore'),
  ...select('ReferrerId', 'RequiresReferralApproval', 'ReferralStatus', 'Token', 'CreatedAt', 'EmployeeId'),
  Employee: select('Id', 'AllowWfh'),
};

const field = (type: string, more: FieldDesc = {}): FieldDesc => ({ type, show: true, query: true, ...more });
const fields = (type: string, ...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, field(type)])) as Record<string, FieldDesc>;
const key = () => field('string', { editable: false, show: false, unique: true });

/** A record that each user has one of. */
const partOfUser = (name: string, described: Record<string, FieldDesc>) =>
  new Model(
    name,
    { UserId: key(), ...described },
    {
      hideFilter: true,
      pages: { def: {} },
      relation: {
        type: 'oneToOne',
        child: { modelName: name, field: 'UserId' },
        parent: { modelName: 'User', field: 'Id' },
      },
    },
  );

const related = (modelName: string) => field('model', { modelName, editable: false });

export const models = {
  User: new Model(
    'User',
    {
      Id: key(),
      UserName: field('string', { filter: true, sort: true }),
      ...fields('string', 'FullName', 'Role'),
      Email: field('string', { filter: true, sort: true }),
      ...fields('string', 'Mobile', 'PosId'),
      Permissions: field('arr', { editable: false, show: false }),
      UserFcm: related('UserFcm'),
      Kyc: related('Kyc'),
      Profile: related('Profile'),
      IsPasswordSet: field('bool', { editable: true }),
    },
    { alias: 'profile', pages: {} },
  ),
  Profile: partOfUser('Profile', {
    Address: field('select'),
    District: field('string'),
    DoB: field('date'),
    State: field('string'),
    Pincode: field('number'),
    Status: field('string'),
    Sex: field('select', {
      options: [
        { value: 'M', label: 'Male' },
        { value: 'F', label: 'Female' },
      ],
    }),
  }),
  Kyc: partOfUser('Kyc', fields('string', ...kycFields)),
  UserFcm: partOfUser('UserFcm', fields('string', 'UserName', 'FcmId')),
};

/** The user with the records that belong to him, as changes of the profile answer it. */
export const userSelection = getQueryFieldsWithSubFields(models.User.fields, models);

type WithUserId<T> = T & { UserId?: string | null };
export type UserWithParts = Pick<
  Me,
  'Id' | 'UserName' | 'FullName' | 'Role' | 'Email' | 'Mobile' | 'PosId' | 'IsPasswordSet'
> & {
  Permissions?: string[] | null;
  UserFcm?: WithUserId<{ UserName?: string | null; FcmId?: string | null }> | null;
  Kyc?: WithUserId<Kyc> | null;
  Profile?: WithUserId<Profile> | null;
};

export const ME = getQueryFromObj<{ Me?: Me | null }, { Force?: boolean }>('Me', MeObj, null, {
  Force: 'Boolean',
});

export const MY_ROLE_INFO = graphql(`
  query MyRoleInfo {
    MyRoleInfo {
      Role
      DispName
      CustomRoleName
      CustomRoleDispName
    }
  }
`);

export const UPDATEMYPROFILE = getMutationFromObj<
  { UpdateMyProfile?: UserWithParts | null },
  { Input?: Record<string, unknown> }
>('UpdateMyProfile', userSelection, null, { Input: 'Map' });

export const CHANGEPASSWORD = getMutationFromObj<
  { ChangePassword?: { Id: string } | null },
  { OldPassword: string; Password: string }
>('ChangePassword', { Id: true }, null, { OldPassword: 'String!', Password: 'String!' });

export const DELETEMYUSER = getMutationFromObj<{ DeleteMyUser?: UserWithParts | null }>(
  'DeleteMyUser',
  userSelection,
);

export const CONVERTUSERTOPOS = getMutationFromObj<{ ConvertUserToPos?: Me | null }>(
  'ConvertUserToPos',
  MeObj,
);

/** A time stamp in the addresses of avatars: set it to now and every avatar loads again. */
export const profileVersionVar = makeVar(Date.now());
