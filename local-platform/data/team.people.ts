import type { SignIn } from './users';

export const people: SignIn[] = [
  {
    key: 'zonalhead',
    title: 'Manager of 250 partners',
    name: 'Harini Balaji',
    sex: 'F',
    role: 'SM',
    under: 'superadmin',
    values: { CustomRoleName: 'ZonalHead', CustomRoleDispName: 'Zonal Head' },
  },
];
