import type { SignIn } from './users';

export const people: SignIn[] = [
  {
    key: 'quietpartner',
    title: 'Partner with nothing due today',
    name: 'Ilango Mudaliar',
    sex: 'M',
    role: 'POS',
    under: 'bc',
  },
];
