import type { SignIn } from './users';

export const people: SignIn[] = [
  {
    key: 'firstloan',
    title: 'Customer without any application',
    name: 'Nandini Raman',
    sex: 'F',
    role: 'User',
    under: 'partner',
    waits: true,
  },
];
