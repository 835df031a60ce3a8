import type { SignIn } from './users';

/** Between `accountant` and `admin`. */
export const people: SignIn[] = [
  {
    key: 'ceo',
    title: 'Chief executive, reviews the books',
    name: 'Shalini Varma',
    sex: 'F',
    role: 'CEO',
    under: 'admin',
  },
  {
    key: 'chiefaccountant',
    title: 'Chief accountant',
    name: 'Prakash Hegde',
    sex: 'M',
    role: 'EnhAccountant',
    under: 'ceo',
  },
];
