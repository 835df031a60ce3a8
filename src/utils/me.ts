import { store, useAuth } from './store';

type Text = string | null;

/** The signed-in user, as the server answers it. */
export type Me = {
  Id: string;
  Role: string;
  ProfImg?: Text;
  /** Where the user stands in onboarding: "Kyc", "Course", "Quiz" or "Active". */
  Status?: Text;
  Kyc?: Kyc | null;
  Profile?: Profile | null;
  PosId?: Text;
  PosInsurance?: {
    Result?: Text;
    Status?: Text;
    OtherPos?: boolean | null;
    TermsAgreed?: boolean | null;
  } | null;
  IsPasswordSet?: boolean | null;
  UserName: string;
  FullName: string;
  Email?: Text;
  Mobile?: Text;
  UserFcm?: { FcmId?: Text } | null;
  CrReport?: { Id: string; ExpScore?: number | null } | null;
  ReferrerId?: Text;
  RequiresReferralApproval?: boolean | null;
  ReferralStatus?: Text;
  /** There only where the server renews the session with the record. */
  Token?: Text;
  CreatedAt?: Text;
  EmployeeId?: Text;
  Employee?: { Id: string; AllowWfh?: boolean | null } | null;
  /** Carried by some stored records. */
  PartnerCode?: Text;
};

export type Kyc = {
  Pan?: Text;
  PanStatus?: Text;
  Aadhaar?: Text;
  AadhaarStatus?: Text;
  Education?: Text;
  EducationStatus?: Text;
  BankName?: Text;
  BankAccNo?: Text;
  AccHolder?: Text;
  Ifsc?: Text;
  BankStatus?: Text;
  Status?: Text;
  Reason?: Text;
};

export type Profile = {
  DoB?: Text;
  Sex?: Text;
  Address?: Text;
  District?: Text;
  State?: Text;
  Pincode?: Text;
  Status?: Text;
};

/** The signed-in user at this moment, null when nobody is. Components that follow changes take `useMe`. */
export const ME = (): Me | null => store.getState().auth.me;

export const useMe = (): Me | null => useAuth().me;
