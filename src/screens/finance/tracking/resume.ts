import { getType, type ProductOfLead } from '@/screens/leads/shared/product';
import type { Place, RouteName } from '@/utils/navigation';
import { getValForKey } from '@/utils/string';

type Text = string | null;
type Motor = {
  Type?: Text;
  BusinessType?: Text;
  KycFile?: readonly unknown[] | null;
  MotorDocs?: readonly { DocType?: Text }[] | null;
};
type Applied = ProductOfLead & {
  Status?: Text;
  Finance?: { ProductType?: Text; Loan?: object | null } | null;
  Insurance?: { SubType?: Text; Motor?: Motor | null } | null;
};

const ended = new Set([
  'Could Not Process',
  'Declined',
  'Api Error',
  'Error',
  'Incomplete',
  'No Response',
  'Not Interested',
  'Quote Rejected',
  'Rejected',
]);

const settled = new Set(['Approved', 'Payout Approval', 'Disbursed', 'Completed']);

/** Whether the lender has agreed: the amount and the tenure of such a loan are no longer the applicant's to change. */
export const isSettled = ({ Status }: Pick<Applied, 'Status'>): boolean => settled.has(Status ?? '');

const address = ['Ownership', 'StayWithFamilyOrFriends'];
/** For each step of the details wizard: where it stores, and what must be there. */
const loanSteps: [path: string, keys: string[]][] = [
  ['Loan.CustDetails', ['FatherName', 'MotherName']],
  ['Loan.CustDetails.PresentAddress', address],
  ['Loan.CustDetails.PermAddress', address],
  ['Loan.CustDetails.CompanyDetails', ['TotWorkExp', 'CurrWorkExp']],
  ['Loan', ['KycFile', 'BankStatement', 'PaySlip']],
];
const MOTOR_PAPERS_STEP = 3;

function isFilled(value: unknown): boolean {
  if (Array.isArray(value)) return value.length > 0;
  if (typeof value === 'string') return value.trim() !== '';
  return typeof value === 'number' ? value > 0 : Boolean(value);
}

const checkFieldsFromKeys = (record: unknown, keys: readonly string[]): boolean =>
  typeof record === 'object' && record !== null && keys.every((key) => isFilled(getValForKey(record, key)));

const areMotorDocsComplete = ({ KycFile, MotorDocs }: Motor = {}): boolean =>
  isFilled(KycFile) &&
  ['RcCopyFront', 'RcCopyBack', 'PrevInsuranceCopy'].every((kind) =>
    MotorDocs?.some(({ DocType }) => DocType === kind),
  );

/** The first step that a loan or a vehicle's application lacks. */
export function getStep({ Status, ProductType, Finance, Insurance }: Applied = {}) {
  const nothing = { showContinue: false, screen: '', step: null };
  if (ended.has(Status ?? '')) return nothing;
  if (ProductType === 'Motor Insurance') {
    const motor = Insurance?.Motor ?? {};
    const isComplete = motor.BusinessType === 'New' ? isFilled(motor.KycFile) : areMotorDocsComplete(motor);
    return isComplete ? nothing : { showContinue: true, screen: '', step: MOTOR_PAPERS_STEP };
  }
  if (ProductType !== 'Loan') return nothing;
  const step = loanSteps.findIndex(([path, keys]) => !checkFieldsFromKeys(getValForKey(Finance, path), keys));
  return step < 0 ? nothing : { showContinue: true, screen: 'UpdatePersonalDetails', step };
}

export type Applicant = { role?: string; creditScore?: number };

const isUserEligibleFor = ({ role, creditScore = 0 }: Applicant) => role === 'User' && creditScore >= 700;

type Action = Place & { text: 'Continue' | 'Track' };

/** What the button of an application says, and where it leads. */
export function actionOf(lead: Applied & { Id: string }, applicant: Applicant): Action {
  const { Id, ProductType, Finance, Insurance } = lead;
  const { showContinue, step } = getStep(lead);
  if (showContinue && isUserEligibleFor(applicant) && getType(lead) === 'Personal Loan') {
    return { text: 'Continue', screen: 'UpdatePersonalDetails', params: { Id, step, type: ProductType } };
  }
  if (showContinue && ProductType === 'Motor Insurance' && applicant.role === 'User') {
    const isNew = Insurance?.Motor?.BusinessType === 'New';
    return {
      text: 'Continue',
      screen: 'UserMotor',
      params: { isNew, Id, Type: Insurance?.SubType ?? undefined, step: MOTOR_PAPERS_STEP },
    };
  }
  const track = (name: Extract<RouteName, `Applications${string}`>): Action => ({
    text: 'Track',
    screen: name,
    params: { Id },
  });
  if (Finance?.Loan) return track('ApplicationsLoanDetails');
  if (Finance?.ProductType === 'Credit Card') return track('ApplicationsCCDetails');
  return track(Finance?.ProductType === 'Mutual Fund' ? 'ApplicationsMFDetails' : 'ApplicationsINSDetails');
}
