import type { SignIn } from './users';

const referred = { role: 'POS', under: 'partner', waits: true };
const waiting = { ...referred, title: 'Partner, waiting for approval' };

export const people: SignIn[] = [
  { ...waiting, key: 'referred', name: 'Gokul Anand', sex: 'M' },
  { ...waiting, key: 'referred2', name: 'Yamini Sekar', sex: 'F' },
  { ...waiting, key: 'referred3', name: 'Tariq Basha', sex: 'M' },
  {
    ...referred,
    key: 'rejected',
    title: 'Partner, rejected by the referrer',
    name: 'Naren Kamath',
    sex: 'M',
    values: { ReferralStatus: 'Rejected' },
  },
  {
    key: 'bc',
    title: 'Business coordinator',
    name: 'Revathi Mohan',
    sex: 'F',
    role: 'BC',
    under: 'superadmin',
  },
];
