type Status = string | null | undefined;
type Reviewed = { Status?: Status } | null;

type KycAudience = 'user' | 'others';
type KycContent = { title: string; title2: string; subtitle: string; titleColor?: string };
type KycStyles = {
  gradientColors: [string, string];
  borderColor: string;
  buttonBackground?: string;
  buttonLabel?: string;
  borderWidth?: number;
};

const BLUE = '#31a6de';
const ORANGE = '#EC5F32';
const GREEN = '#c9d83e';

/** The texts of the KYC card. */
const kycContent = {
  NOT_SUBMITTED: {
    user: {
      title: 'To onboard as a POSP',
      title2: 'complete your KYC',
      subtitle: 'to unlock all features and secure \nyour account.',
      titleColor: BLUE,
    },
    others: {
      title: 'Welcome Aboard! \nLet’s Get You Started',
      title2: '',
      subtitle: 'Complete your KYC to \nstart earning as a certified Partner',
      titleColor: BLUE,
    },
  },
  PARTIALLY_SUBMITTED: {
    title: 'KYC Pending',
    title2: 'Your KYC details missing',
    subtitle: 'Please complete and submit to begin verification',
    titleColor: ORANGE,
  },
  REJECTED: {
    title: 'OOPS!',
    title2: 'KYC Verification Failed',
    subtitle: 'The documents you submitted are invalid or unclear',
    titleColor: ORANGE,
  },
  SUBMITTED: {
    title: 'KYC Submitted',
    title2: 'Hold Tight! Your documents are under review.',
    subtitle: 'Meanwhile, hang tight while we verify your documents.',
    titleColor: ORANGE,
  },
  COURSE: {
    title: 'Congrats!!',
    title2: 'KYC is Verified',
    subtitle: 'Your KYC has been successfully verified.',
    titleColor: GREEN,
  },
  QUIZ: {
    title: 'Take the POSP Test',
    title2: '',
    subtitle: 'Complete the test to become \na certified POSP agent.',
    titleColor: ORANGE,
  },
  VERIFIED: {
    user: {
      title: 'Congrats!!',
      title2: 'KYC successfully verified',
      subtitle: 'You’re Verified! Ready to Learn & Earn?',
    },
    others: {
      title: 'Congrats!!',
      title2: "You're now a verified Referral Partner",
      subtitle: 'Start Selling Plots',
    },
  },
} satisfies Record<string, KycContent | Record<KycAudience, KycContent>>;

/** One status for the identity documents and the profile: partial while only one of them is still missing. */
export function getKycStatus(user: { Kyc?: Reviewed; Profile?: Reviewed } | null | undefined): Status {
  const kyc = user?.Kyc?.Status;
  const profile = user?.Profile?.Status;
  return (kyc === 'NOT_SUBMITTED') === (profile === 'NOT_SUBMITTED') ? kyc : 'PARTIALLY_SUBMITTED';
}

/** The card's texts for a status; an empty record where there are none. */
export function getKycContent(status: Status, audience: KycAudience = 'others'): Partial<KycContent> {
  if (!status || !Object.hasOwn(kycContent, status)) return {};
  const content = kycContent[status as keyof typeof kycContent];
  return 'title' in content ? content : (content[audience] ?? {});
}

const plain: [string, string] = ['#FFFFFF', '#FFFFFF'];
const warm: [string, string] = ['#FFFFFF', '#FFF5D8'];
const RED = '#FD5520';

const kycStyles: Record<string, KycStyles> = {
  VERIFIED: {
    gradientColors: plain,
    borderColor: GREEN,
    buttonBackground: GREEN,
    buttonLabel: 'Completed',
    borderWidth: 0,
  },
  SUBMITTED: {
    gradientColors: plain,
    borderColor: RED,
    buttonBackground: ORANGE,
    buttonLabel: 'Processing',
    borderWidth: 0,
  },
  PARTIALLY_SUBMITTED: {
    gradientColors: warm,
    borderColor: RED,
    buttonBackground: ORANGE,
    buttonLabel: 'Pending',
    borderWidth: 0.6,
  },
  REJECTED: {
    gradientColors: warm,
    borderColor: RED,
    buttonBackground: ORANGE,
    buttonLabel: 'Rejected',
    borderWidth: 0.6,
  },
  Quiz: { gradientColors: warm, borderColor: RED },
  Course: { gradientColors: warm, borderColor: RED },
  Active: { gradientColors: plain, borderColor: GREEN },
};

const notStarted: KycStyles = {
  gradientColors: warm,
  borderColor: RED,
  buttonBackground: ORANGE,
  buttonLabel: 'Start KYC',
  borderWidth: 0.6,
};

/** The card's look for a status. */
export const getKycUIStyles = (status: Status, _unused?: unknown): KycStyles =>
  (status && Object.hasOwn(kycStyles, status) && kycStyles[status]) || notStarted;
