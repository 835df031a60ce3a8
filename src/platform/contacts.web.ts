import { Alert } from './alert';
import type { PhoneContact } from './contacts';

export type { PhoneContact };

export const askForContacts = async (_why?: object): Promise<{ granted: boolean; status: string }> => ({
  granted: true,
  status: 'granted',
});

const sampleBook: [givenName: string, familyName: string, ...numbers: string[]][] = [
  ['Aarthi', 'Venkatesan', '+91 98410 55201'],
  ['Balaji', 'Krishnan', '098410-55202'],
  ['Customer Care', '', '121'],
  ['Deepa', 'Nair', '2434 1100', '(984) 105-5203'],
  ['Farhan', 'Sheikh', '9841055204', '9841055205'],
  ['Farhan', 'Office', '+919841055204'],
  ['Gayathri', '', '98410 55206'],
  ['Harish', 'Reddy'],
  ['', 'Iyer', '91 9841055207'],
  ['', '', '9841055208'],
  ['Meenakshi', 'Sundaram', '+91-98410-55209'],
  ['Rohit', 'Deshpande', '9841055210'],
];

/** A browser has no phone book: this one is as untidy as a real one, with short and repeated numbers. */
export const readPhoneBook = async (): Promise<PhoneContact[]> =>
  sampleBook.map(([givenName, familyName, ...numbers], index) => ({
    id: String(index + 1),
    givenName,
    familyName,
    numbers,
  }));

export const openContactForm = async (fullName: string, mobile: string): Promise<void> =>
  Alert.alert('New contact', `${fullName}\n${mobile}`);
