import type { SignIn } from './users';

const customer = { role: 'User', under: 'partner', waits: true };

export const people: SignIn[] = [
  {
    ...customer,
    key: 'highscore',
    title: 'Customer with a loan, high score',
    name: 'Revathi Sundar',
    sex: 'F',
  },
  { ...customer, key: 'lowscore', title: 'Customer with a loan, low score', name: 'Mahesh Babu', sex: 'M' },
];
