import type { Rec } from '../engine/records';
import type { Db } from '../engine/store';

export const stages = ['Kyc', 'Course', 'Quiz', 'Active'] as const;
type Stage = (typeof stages)[number];

/** Opens the profile and the papers of somebody who has handed in nothing yet. */
export function openKycFile(db: Db, user: Rec<'User'>): Rec<'Kyc'> {
  const own = { UserId: user.Id };
  const none = 'NOT_SUBMITTED';
  if (!db.find('Profile', own)) db.insert('Profile', { ...own, Status: none });
  const papers = { PanStatus: none, AadhaarStatus: none, EducationStatus: none, BankStatus: none };
  return db.find('Kyc', own) ?? db.insert('Kyc', { ...own, ...papers, Status: none });
}

/** Opens the files that a new partner works through: KYC, training, test. */
export function openPartnerFile(db: Db, user: Rec<'User'>): void {
  const own = { UserId: user.Id };
  openKycFile(db, user);
  if (!db.find('PosInsurance', own))
    db.insert('PosInsurance', { ...own, Status: 'Kyc', OtherPos: false, TermsAgreed: false });
  if (!db.find('Partner', own)) {
    const PartnerCode = `P${user.Id.slice(0, 6).toUpperCase()}`;
    db.insert('Partner', { ...own, Name: user.FullName || user.UserName, PartnerCode });
  }
}

/** Takes a partner who stands at one stage to the next. Everybody else stays where they are. */
export function finishStage(db: Db, UserId: string, stage: Stage): void {
  const file = db.find('PosInsurance', { UserId });
  if (file?.Status !== stage) return;
  const Status = stages[stages.indexOf(stage) + 1] ?? stage;
  db.update('PosInsurance', file.Id, { Status });
  // A user who was blocked meanwhile stays so.
  if (db.get('User', UserId)?.Status === stage) db.update('User', UserId, { Status });
}
