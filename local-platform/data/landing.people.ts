import type { SignIn } from './users';

export const people: SignIn[] = [
  {
    key: 'uncleared',
    title: 'Partner, not cleared for insurance',
    name: 'Gopal Nair',
    sex: 'M',
    role: 'POS',
    under: 'bl',
  },
];
