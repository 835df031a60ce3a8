import { actionOf, getStep } from './resume';
import { isRefused, trackSteps } from './track';

const home = { Ownership: 'Own', StayWithFamilyOrFriends: 'Family' };
const details = {
  FatherName: 'A B',
  MotherName: 'C D',
  PresentAddress: home,
  PermAddress: home,
  CompanyDetails: { TotWorkExp: 4, CurrWorkExp: 2 },
};
const loan = (CustDetails = {}, own = {}) => ({
  Id: '1',
  ProductType: 'Loan',
  Finance: {
    Loan: {
      SubType: 'Personal',
      KycFile: [1],
      BankStatement: [1],
      PaySlip: [1],
      ...own,
      CustDetails: { ...details, ...CustDetails },
    },
  },
});
const motor = (BusinessType: string, ...kinds: string[]) => ({
  Id: '1',
  ProductType: 'Motor Insurance',
  Insurance: { Motor: { BusinessType, KycFile: [1], MotorDocs: kinds.map((DocType) => ({ DocType })) } },
});
const begun = loan({ FatherName: '  ' });

test.each([
  [0, begun],
  [1, loan({ PresentAddress: null, PermAddress: null })],
  [2, loan({ PermAddress: { Ownership: 'Own' } })],
  [3, loan({ CompanyDetails: { TotWorkExp: 4, CurrWorkExp: 0 } })],
  [4, loan({}, { PaySlip: [] })],
  [null, loan()],
  [null, { ...begun, Status: 'Rejected' }],
  [null, motor('New')],
  [3, motor('Rollover', 'RcCopyFront', 'RcCopyBack')],
  [null, motor('Rollover', 'RcCopyFront', 'RcCopyBack', 'PrevInsuranceCopy')],
])('resumes at %s (%#)', (step, lead) => expect(getStep(lead).step).toBe(step));

test.each([
  ['UpdatePersonalDetails', begun, 'User', 700],
  ['ApplicationsLoanDetails', begun, 'User', 699],
  ['ApplicationsLoanDetails', begun, 'POS', 800],
  ['ApplicationsLoanDetails', loan({ FatherName: '' }, { SubType: 'Home' }), 'User', 800],
  ['UserMotor', motor('Rollover'), 'User', undefined],
  ['ApplicationsINSDetails', motor('Rollover'), 'POS', undefined],
  ['ApplicationsMFDetails', { Id: '1', Finance: { ProductType: 'Mutual Fund' } }, 'User', 800],
])('leads to %s (%#)', (screen, lead, role, creditScore) => {
  expect(actionOf(lead, { role, creditScore }).screen).toBe(screen);
});

test('groups are ordered by their lowest level, and those before the current one are done', () => {
  const statuses = [
    { Name: 'Loose' },
    { Name: 'Rejected', StatusGroup: 'Decision', ExactLevel: 30, Neg: true },
    { Name: 'Paid', StatusGroup: 'Done', ExactLevel: 30 },
    { Name: 'Relook', StatusGroup: 'Applied', ExactLevel: 90 },
    { Name: 'Open', StatusGroup: 'Applied', ExactLevel: 10 },
  ];
  expect(trackSteps(statuses, 'Rejected')).toMatchObject([
    { title: 'Applied', isCompleted: true },
    { title: 'Decision', isActive: true, description: 'Rejected', negStatus: true },
    { title: 'Done', isCompleted: false, isActive: false },
    { title: 'Others' },
  ]);
  expect(trackSteps(statuses, 'Unknown').some((step) => step.isActive || step.isCompleted)).toBe(false);
});

test.each([
  ['Rejected', true],
  ['Approved', false],
  ['Unheard of', true],
])('an application that is %s stands refused: %s', (status, refused) => {
  const statuses = [
    { Name: 'Rejected', Neg: true },
    { Name: 'Approved', Neg: false },
  ];
  expect(isRefused(statuses, status)).toBe(refused);
});
