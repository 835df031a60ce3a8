/** The partner grades that a new user can sign up for. */
export const signUpRoles = [
  { label: 'Referral Partner', value: 'POS' },
  { label: 'Sales Partner', value: 'BL' },
  { label: 'Marketing Partner', value: 'SBL' },
  { label: 'Channel Partner', value: 'CBL' },
  { label: 'Associate Partner', value: 'BP' },
  { label: 'Executive Partner', value: 'SBP' },
  { label: 'Franchise Partner', value: 'CBP' },
  { label: 'Executive Director', value: 'CP' },
  { label: 'Executive Channel Partner', value: 'ECP' },
  { label: 'Business Coordinator', value: 'BC' },
];
