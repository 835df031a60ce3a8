import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';
import type { Place } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

export type Entry = Place & {
  label: string;
  icon: IconName;
  color: string;
  tile: string;
};
export type Section = { title?: string; entries: Entry[] };

type Person = {
  Employee?: { Id?: string | null } | null;
  Profile?: { Status?: string | null } | null;
  Kyc?: {
    PanStatus?: string | null;
    AadhaarStatus?: string | null;
    EducationStatus?: string | null;
    BankStatus?: string | null;
    Status?: string | null;
  } | null;
};

const support = new Set(['Support', 'EnhSupport', 'LifeSupport']);

/** Partners and the support team get the full menu. */
export const hasPartnerMenu = (role: string): boolean =>
  isRoleGreaterOrEqual(role, 'POS') || support.has(role);

export const isKycVerified = ({ Profile, Kyc }: Person): boolean =>
  !!Profile?.Status &&
  !!Kyc &&
  [Kyc.PanStatus, Kyc.AadhaarStatus, Kyc.EducationStatus, Kyc.BankStatus].every(
    (part) => part === 'SUBMITTED',
  ) &&
  Kyc.Status === 'VERIFIED';

const blue = { color: palette.blue600, tile: '#E5EDFF' };
const teal = { color: palette.teal700, tile: '#DDF5F1' };
const amber = { color: palette.amber700, tile: palette.amber100 };
const violet = { color: palette.violet700, tile: '#EDE7FD' };
const rose = { color: palette.pink700, tile: '#FCE7F1' };
const green = { color: '#4D7C0F', tile: '#F1F8DC' };

const menu = (title: string) => ({ screen: 'NaviContent', params: { title } }) as const;
const hrms: Entry = { label: 'HRMS', icon: 'briefcase', screen: 'HrmsDashboard', ...violet };

export const quickLinks = (verified: boolean): Entry[] => [
  { label: 'My Leads', icon: 'people', screen: 'MyLeads', ...blue },
  { label: 'KYC Journey', icon: 'shield-checkmark', screen: 'StartKyc', ...(verified ? green : amber) },
  { label: 'Work', icon: 'briefcase', screen: 'AdvisorToolkit', ...violet },
  { label: 'Account', icon: 'settings', ...menu('Account Settings'), ...teal },
];

/** The sections of the side menu for a role. One without entries is left out. */
export function sectionsFor(role: string, user: Person): Section[] {
  const employee = user.Employee?.Id ? [hrms] : [];
  if (!hasPartnerMenu(role)) {
    return [
      {
        entries: [
          { label: 'My Profile', icon: 'person', screen: 'Profile', ...blue },
          { label: 'Track_My_Application', icon: 'file-tray', screen: 'MyApplications', ...teal },
          { label: 'Financial Calculators', icon: 'calculator', screen: 'Calc', ...amber },
          { label: 'My Searches', icon: 'search', screen: 'Searches', ...violet },
          { label: 'Products', icon: 'grid', screen: 'Products', ...blue },
          { label: 'Become a Partner', icon: 'ribbon', screen: 'Slide', ...green },
          { label: 'Language', icon: 'language', screen: 'Language', ...rose },
          ...employee,
        ],
      },
    ];
  }
  const leads = isRoleGreaterOrEqual(role, 'POS') && role !== 'POS';
  const organises = role === 'Admin' || role === 'SuperAdmin';
  return [
    {
      title: 'Work',
      entries: [
        { label: 'Advisor Toolkit', icon: 'construct', screen: 'AdvisorToolkit', ...blue },
        { label: 'Plot Commission', icon: 'home', screen: 'PlotCommission', ...green },
        { label: 'Marketing Resources', icon: 'folder-open', ...menu('Marketing Resources'), ...amber },
        ...(leads ? [{ label: 'My Team', icon: 'people', screen: 'MyTeam', ...rose } as const] : []),
        ...employee,
        ...(organises
          ? [{ label: 'Meetings', icon: 'qr-code', screen: 'MeetingList', ...teal } as const]
          : []),
      ],
    },
    {
      title: 'Account',
      entries: [
        { label: 'Account_Settings', icon: 'settings', ...menu('Account Settings'), ...teal },
        { label: 'About_Quilmora', icon: 'business', ...menu('About_Quilmora'), ...blue },
      ],
    },
    {
      title: 'Support',
      entries: [{ label: 'Help_&_Support', icon: 'help-circle', ...menu('Help_&_Support'), ...rose }],
    },
  ];
}
