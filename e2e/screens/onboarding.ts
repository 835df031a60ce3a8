import type { PaperParams, routes } from '../../src/screens/onboarding/routes';
import type { Make, Rows } from '../rows';

const params: Make<PaperParams> = (db, me) => ({ me: { Kyc: db.find('Kyc', { UserId: me.Id }) } });

export const rows: Rows<typeof routes> = {
  Slide: { as: 'waiting' },
  PosLanding: { as: 'waiting' },
  StartKyc: [{ as: 'newpartner' }, { as: 'rejectedkyc' }, { as: 'waiting' }, {}],
  Kycdetails: [{ as: 'newpartner' }, { as: 'rejectedkyc' }, {}],
  PanDetails: { as: 'rejectedkyc', params },
  AadhaarDetails: { as: 'newpartner', params },
  EducationDetails: { params },
  BankDetails: { as: 'newpartner', params },
  Terms: { as: 'newpartner' },
};
