import type { Kyc } from '@/utils/me';

export type Paper = {
  Field: string;
  title: string;
  status: keyof Kyc;
  /** Each side under the name by which the server keeps it. The words of a caption are translated one by one. */
  sides: { name: string; caption: string[] }[];
  saved: string;
  /** Opens without a word about its status. */
  isQuiet?: true;
};

export const papers = {
  pan: {
    Field: 'Pan',
    title: 'PAN_Details',
    status: 'PanStatus',
    sides: [{ name: 'pan', caption: ['Take_PAN_Front'] }],
    saved: 'Pan details updated Successfully!!',
    isQuiet: true,
  },
  aadhaar: {
    Field: 'Aadhaar',
    title: 'Aadhaar_Details',
    status: 'AadhaarStatus',
    sides: [
      { name: 'AadhaarFront', caption: ['Aadhaar', 'Front'] },
      { name: 'AadhaarBack', caption: ['Aadhaar', 'Back'] },
    ],
    saved: 'Aadhaar details updated Successfully!!',
  },
  education: {
    Field: 'Education',
    title: 'Education_Details',
    status: 'EducationStatus',
    sides: [{ name: 'education', caption: ['Upload your Academic Qualification Document'] }],
    saved: 'Education details updated Successfully!!',
  },
  bank: {
    Field: 'Bank',
    title: 'Bank_Details',
    status: 'BankStatus',
    sides: [{ name: 'Bank', caption: ['Upload your Bank Passbook'] }],
    saved: 'Banking details updated Successfully!!',
  },
} satisfies Record<string, Paper>;

/** The key of what the error box says when a form opens. */
export function noticeOf(paper: Paper, kyc: Kyc | null | undefined): string {
  if (paper.isQuiet) return '';
  const status = kyc?.[paper.status] ?? 'NOT_SUBMITTED';
  if (status !== 'NOT_SUBMITTED' && status !== 'SUBMITTED') return status;
  return kyc?.Status === 'VERIFIED' ? 'VERIFIED' : '';
}

type Side = { isPicked: boolean; isOnFile: boolean };
type Details = { isValid: boolean; isChanged: boolean };

/** Why a form can't be sent yet; nothing when it can. */
export function obstacleOf(sides: Side[], { isValid, isChanged }: Details) {
  if (!sides.every((side) => side.isPicked || side.isOnFile)) return 'Add the document to continue';
  if (!isValid) return 'Complete the details to continue';
  return isChanged || sides.some((side) => side.isPicked) ? undefined : 'Nothing has changed yet';
}
