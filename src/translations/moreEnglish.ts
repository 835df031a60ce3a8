/** English for codes that the common table leaves out. */
export const moreEnglish: Record<string, string> = {
  ERR_CAN: 'CAN is required.',
  ERR_RELATION_REQ: 'Relation is required.',
  ERR_COMPLETE_EMAIL: 'Enter the complete email address.',
  INVALID_CAPTCHA: 'Please type the letters in the picture.',
  ERR_CAPTCHA_REQUIRED: 'Please enter the code in the picture.',
  ERR_CAPTCHA_INVALID: 'Invalid captcha. Please try again.',
  // Captions are written in capitals, in which these would run together.
  ChassisNumber: 'Chassis Number',
  EngineNumber: 'Engine Number',
  // "Back" is the back of a document.
  Go_back: 'Back',
  // "Profit" names its unit.
  Profit_figure: 'Profit',
  // "Single" is a marital status, and "Login" a button.
  Single_holder: 'Single',
  Login_name: 'Login',
  'Take-Home_Mon': 'Take-Home Mon.',
  MonthlyIncome: 'Monthly Income',
  ERR_REQUIRED: 'This field is required.',
  BankBranch: 'Bank Branch',
  Apply_for_loan: 'Apply',
  // "Tenure" names its unit too.
  'Tenure (short)': 'Tenure',
  AppnNo: 'Application No',
  GroupTermLife: 'Group Term Life',
};
