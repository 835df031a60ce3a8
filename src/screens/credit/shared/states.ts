/** States and territories by the codes that bureaus know. Codes 25 and 37 are not in use. */
const names: Readonly<Record<string, string>> = {
  '01': 'Jammu & Kashmir',
  '02': 'Himachal Pradesh',
  '03': 'Punjab',
  '04': 'Chandigarh',
  '05': 'Uttarakhand',
  '06': 'Haryana',
  '07': 'Delhi',
  '08': 'Rajasthan',
  '09': 'Uttar Pradesh',
  '10': 'Bihar',
  '11': 'Sikkim',
  '12': 'Arunachal Pradesh',
  '13': 'Nagaland',
  '14': 'Manipur',
  '15': 'Mizoram',
  '16': 'Tripura',
  '17': 'Meghalaya',
  '18': 'Assam',
  '19': 'West Bengal',
  '20': 'Jharkhand',
  '21': 'Orissa',
  '22': 'Chattisgarh',
  '23': 'Madhya Pradesh',
  '24': 'Gujarat',
  '26': 'Daman & Diu',
  '27': 'Maharashtra',
  '28': 'Andhra Pradesh',
  '29': 'Karnataka',
  '30': 'Goa',
  '31': 'Lakshadweep',
  '32': 'Kerala',
  '33': 'Tamil Nadu',
  '34': 'Pondicherry',
  '35': 'Andaman & Nicobar Islands',
  '36': 'Telangana',
  '38': 'Ladakh',
};

export const states: readonly { label: string; value: string }[] = Object.entries(names)
  .map(([value, label]) => ({ label, value }))
  // Codes without a leading zero are numbers to the engine, which lists those first.
  .sort((one, other) => Number(one.value) - Number(other.value));

/** The code of a state by its exact name; empty for any other spelling. */
export const stateCode = (name: string | null | undefined): string =>
  states.find(({ label }) => label === name)?.value ?? '';
