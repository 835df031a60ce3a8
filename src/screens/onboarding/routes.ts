import type { Me } from '@/utils/me';
import type { RouteTable } from '@/utils/navigation';

export const routes = {
  Slide: () => import('./promotion/Slide'),
  PosLanding: () => import('./promotion/PosLanding'),
  StartKyc: () => import('./start/Kyc'),
  Kycdetails: () => import('./status/KycScreen'),
  PanDetails: () => import('./papers/PanDetails'),
  AadhaarDetails: () => import('./papers/AadhaarDetails'),
  EducationDetails: () => import('./papers/EducationDetails'),
  BankDetails: () => import('./papers/BankDetails'),
  Terms: () => import('./Terms'),
} satisfies RouteTable;

/** The user as the status screen read it, and the way to make that screen read it again. */
export type PaperParams = { me?: Pick<Me, 'Kyc'>; refetch?: () => unknown };

declare module '@/utils/navigation' {
  interface Routes {
    Slide: undefined;
    PosLanding: undefined;
    StartKyc: undefined;
    Kycdetails: undefined;
    PanDetails: PaperParams;
    AadhaarDetails: PaperParams;
    EducationDetails: PaperParams;
    BankDetails: PaperParams;
    Terms: { title?: string; message?: string; onClose?: () => void } | undefined;
  }
}
