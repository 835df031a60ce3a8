import type { Rec } from '../engine/records';
import type { Db } from '../engine/store';

/** Opens the files that a new partner works through: KYC, training, test. */
export function openPartnerFile(db: Db, user: Rec<'User'>): void {
  const own = { UserId: user.Id };
  if (!db.find('Profile', own)) db.insert('Profile', { ...own, Status: 'NOT_SUBMITTED' });
  if (!db.find('Kyc', own)) db.insert('Kyc', { ...own, Status: 'NOT_SUBMITTED' });
  if (!db.find('PosInsurance', own)) db.insert('PosInsurance', { ...own, Status: 'Kyc', TermsAgreed: false });
  if (!db.find('Partner', own)) {
    const PartnerCode = `P${user.Id.slice(0, 6).toUpperCase()}`;
    db.insert('Partner', { ...own, Name: user.FullName || user.UserName, PartnerCode });
  }
}
