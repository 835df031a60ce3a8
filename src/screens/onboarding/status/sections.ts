import type { Me } from '@/utils/me';
import type { Translate } from '@/utils/string';

type User = Pick<Me, 'Kyc' | 'Profile'>;

const sections = [
  {
    title: 'Personal Details',
    short: 'Personal',
    route: 'PersonalDetails',
    icon: 'user',
    color: '#6443D7',
    tile: '#E9E3FF',
  },
  {
    title: 'PAN_Details',
    short: 'PAN',
    route: 'PanDetails',
    icon: 'vcard',
    color: '#FF9B27',
    tile: '#FFF5E3',
    field: 'PanStatus',
  },
  {
    title: 'Aadhaar_Details',
    short: 'Aadhaar',
    route: 'AadhaarDetails',
    icon: 'vcard',
    color: '#FD68A9',
    tile: '#FEE3FF',
    field: 'AadhaarStatus',
  },
  {
    title: 'Education_Details',
    short: 'Education',
    route: 'EducationDetails',
    icon: 'graduation-cap',
    color: '#29A7FF',
    tile: '#E3F5FF',
    field: 'EducationStatus',
  },
  {
    title: 'Bank_Details',
    short: 'Bank',
    route: 'BankDetails',
    icon: 'bank',
    color: '#83C28A',
    tile: '#E4FFE3',
    field: 'BankStatus',
  },
] as const;

/** The five sections with where each stands. A part that the record lacks has not been sent. */
export const sectionsOf = ({ Kyc, Profile }: User) =>
  sections.map((section) => {
    const status = ('field' in section ? Kyc?.[section.field] : Profile?.Status) ?? 'NOT_SUBMITTED';
    // A section stays "SUBMITTED" when it has been checked: only the whole is "VERIFIED".
    const isDone = status === 'SUBMITTED';
    return { ...section, isDone, shown: isDone && Kyc?.Status === 'VERIFIED' ? 'VERIFIED' : status };
  });

export type Section = ReturnType<typeof sectionsOf>[number];

/** What the header says while the KYC is not verified. */
export function headerMessage(all: Section[], t: Translate): string {
  const missing = all.filter(({ isDone }) => !isDone).map(({ short }) => t(short));
  if (missing.length === all.length) return t('Complete Your KYC and Start Exploring');
  const last = missing.pop();
  if (!last) return t('Your KYC is being reviewed');
  const names = missing.length ? `${missing.join(', ')} ${t('And')} ${last}` : last;
  return `${names} ${t('Verification_Status')}`;
}
