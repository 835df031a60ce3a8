import { existsSync, readdirSync } from 'node:fs';

import { features, fetchedAheadFor, identityOf, routeTable } from './routeTable';

/** The names by which links and notifications of this and older servers open screens. New ones need not stand here. */
const known = `
  WebView AppLock NaviContent Profile PersonalDetails ChangePassword Language AboutUs PrivacyPolicy
  DeleteAcc ApplyForCreditScore AddCreditReport AddCRform ViewReport CreditDashMod Home
  UserCreditReport Payment PaymentInformation TotalAcc CcUtilisation CcHistorytab CcEnquiriestab Faqs
  Customalert AnimatedMultiStep FormPicker HistoryView Followups AddFollowup FollowupView LeadContent
  AdvisorToolkit FollowUps FollowUpLeadView AddCustomer MyLeads LeadView Chat RenewalsDashboard
  MotorRenewals LeadDash LeadCall LeadFeedback CampTcDash CampTcUpdate CampTcCall CampTcCallList
  CampTcFeedback FindCompanyCategory MfLoyaltyPoints MfLoyaltyLedger MfPayoutFolios LifeLoyaltyPoints
  LifeLoyaltyLedger LifeLedgerCommissions LedgerTaxes PosTdsForms Refer MyTeam MfResearch MfTools
  MfCompareFunds MfNavTrend MfCapitalGains ModelPortfolio FundFact MutualFunds MfDashboard MfTxnList
  MfContent MfModal MfFolio MfFolioList MfPlView MutualFundPort EmiCalc Calc Varomax UserCheck
  Products Rewards Insurance OfflineScreen Sell CommonDashboard Pos User ChatNotif AlertNotif
  ViewQuotes PolicyEdit VehicleDetails VehicleEdit VehiclePop UserMotor Motor Commercial
  UserCommercial UserHealth Healthform HealthQuotes HealthProducts HealthSummary HealthProposal
  AddMotorPolicy MotorPolicyView LifePolicyView Lifeform Quote TermInsurance UserTerm Termform
  UserLife UserTravel UserOthers Travelform Othersform HealthPolicyView AddHealthPolicy
  CreditCardDashboard PersonalProvider ProductList MutualFundView LoanOffers UserLoan Loantype
  UserMutualFund MutualFund EquityForm BondsForm GroupTermLifeform Loan SellLoan CreditFix
  UserCreditFix CreditCard UserCCard CreditForm MyApplications Searches ApplicationsINSDetails
  ApplicationsLoanDetails ApplicationsCCDetails ApplicationsMFDetails UpdatePersonalDetails
  UploadModal Emipdf Folios Fund Buy MfCart MfTransactions MfPosTransact MfRedeemSwp MfSwitchStp
  MfCancellation MfPayeezzReg MfTxnConfirm MfTxnResult MfGoalPlanner Investment MyLumoras
  LumoraFolioMap TaskView AssignTask MyTask TaskPlan ActivitiesHome ActivitySubmitEvidence GoalView
  CollateralGroups VisitingCard GreetingView NewsLetterView PostView PosterGrid PosterEditor PosterDownload
  PostersByTag PresentationView PresentationGrid PresentationForm PresentationEditor BrochureView
  BrochureGrid BrochureDetail LeadFormView LeadFormGrid LeadFormShare LeadFormSubmissions
  LeadFormSubmissionDetail VideoPosterView VideoPosterGrid VideoPosterViewer VideoPostersByTag Courses
  Course PosLanding Kycdetails StartKyc PanDetails AadhaarDetails EducationDetails BankDetails Session
  SessionContent OnlineTest Test TestResult AnswerReview Certificate Slide MeetingCreate MeetingList
  MeetingScanner MeetingAttendance Terms PosCustomerHub PosAddCustomer RealEstate RealEstatePlots
  PlotCommission SiteVisit ApproveReferral Orbisk HrmsDashboard HrmsMyDashboard HrmsAttendance
  HrmsTeamAttendance HrmsMyEmployees HrmsSalarySlips AccountsDashboard AccountingApprovals
  InvoiceDashboard ViewInvoices InvoiceDetail CreateInvoice CreateCreditNote ViewCustomers
  CreateCustomer PayoutDashboard ViewPayouts PayoutDetail CreatePayout ViewVendors CreateVendor
  VendorDetail BankLedgerDashboard ViewBankLedger BankLedgerDetail t1
`
  .trim()
  .split(/\s+/);

it('registers each route once, and keeps every name that links and the server rely on', () => {
  const registered = features.flatMap(({ routes }) => Object.keys(routes));
  expect(registered.filter((name, at) => registered.indexOf(name) !== at)).toEqual([]);
  expect(known.filter((name) => !registered.includes(name))).toEqual([]);
  expect(Object.keys(routeTable)[0]).toBe('CommonDashboard');
});

it('has the routes of every feature', () => {
  const folders = readdirSync('src/screens').filter((name) => existsSync(`src/screens/${name}/routes.ts`));
  const left = folders.filter((name) => !features.includes(require(`../screens/${name}/routes`)));
  // Signing in has a navigator of its own.
  expect(left).toEqual(['auth']);
});

it('tells a second lead from the one that is open', () => {
  const idOf = (name: string, params: Record<string, unknown>) => identityOf(routeTable[name]!, params);
  expect(idOf('LeadView', { Id: '1' })).not.toBe(idOf('LeadView', { Id: '2' }));
  expect(idOf('Chat', { type: 'lead', leadId: 7 })).toBe(idOf('Chat', { leadId: '7', type: 'lead' }));
  expect(idOf('LeadView', {})).toBeUndefined();
});

it('fetches ahead only what the role opens', () => {
  expect(fetchedAheadFor('POS')).toContain(routeTable.MyLeads);
  expect(fetchedAheadFor('User')).not.toContain(routeTable.MyLeads);
  expect(fetchedAheadFor('User')).toContain(routeTable.Chat);
});
