import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';
import { PermissionsAndroid, Platform, type Rationale } from 'react-native';

import { present } from './presentations';

/** The numbers are as they were typed into the phone. */
export type PhoneContact = { id: string; givenName: string; familyName: string; numbers: string[] };

/**
 * Asks when that is open; on Android for reading and writing at once. Throws when asking fails. Android shows `why`
 * first to a user who has refused before.
 */
export async function askForContacts(why?: Rationale): Promise<{ granted: boolean; status: string }> {
  if (why && Platform.OS === 'android') {
    const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_CONTACTS, why);
    // Android lets an app ask twice, ever: the question below would be the second, at once.
    if (answer !== PermissionsAndroid.RESULTS.GRANTED) return { granted: false, status: 'denied' };
  }
  const { granted, status } = await requestPermissionsAsync();
  return { granted, status };
}

export async function readPhoneBook(): Promise<PhoneContact[]> {
  const fields = [ContactField.GIVEN_NAME, ContactField.FAMILY_NAME, ContactField.PHONES] as const;
  return (await Contact.getAllDetails(fields)).map(({ id, givenName, familyName, phones }) => ({
    id,
    givenName: givenName ?? '',
    familyName: familyName ?? '',
    numbers: (phones ?? []).flatMap(({ number }) => (number ? [number] : [])),
  }));
}

/** The phone's own form for a new contact, filled in. Saving it is left to the user. */
export async function openContactForm(fullName: string, mobile: string): Promise<void> {
  try {
    await present(() =>
      Contact.presentCreateForm({ givenName: fullName, phones: [{ label: 'mobile', number: mobile }] }),
    );
  } catch (error) {
    console.error('The contact form did not open', error);
  }
}
