import type { routes } from '../../src/screens/calls/routes';
import { leadOf, type Rows } from '../rows';

const lastMonth = (status: string) => () => ({
  state: {
    selectedStartDate: new Date(Date.now() - 30 * 86_400_000).toISOString(),
    selectedEndDate: new Date().toISOString(),
    status,
    productType: 'Loan',
  },
});

const noWayBack = 'It is left by sending the outcome of the call';

export const rows: Rows<typeof routes> = {
  LeadDash: { as: 'tc' },
  LeadCall: { as: 'tc', params: lastMonth('New') },
  LeadFeedback: {
    as: 'tc',
    noWayBack,
    params: (db, me) => {
      const { Id, ProductType, ContactId } = leadOf(db, me, 'Loan');
      const { FullName, Mobile } = db.get('Contact', ContactId)!;
      return {
        ruzuraro: { Id, Status: 'Declined', ProductType, Contact: { FullName, Mobile }, Duration: 84 },
      };
    },
  },
  CampTcDash: { as: 'tc' },
  CampTcCallList: { as: 'tc' },
  CampTcCall: { as: 'tc', params: lastMonth('Pending') },
  CampTcFeedback: {
    as: 'tc',
    noWayBack,
    params: (db, me) => {
      const { Id, Status, ProductType, Notes, CallbackAt, TcontactId } = db.find('Ruzuraro', {
        TcallerId: me.Id,
        Status: 'Callback',
      })!;
      const { FullName, Mobile } = db.get('Tcontact', TcontactId)!;
      return { ruzuraro: { Id, Status, ProductType, Notes, CallbackAt, Tcontact: { FullName, Mobile } } };
    },
  },
  CampTcUpdate: { as: 'tc' },
  FindCompanyCategory: {
    as: 'tc',
    forgets: 'look-up',
    params: (db, me) => ({ Id: leadOf(db, me, 'Loan').Id }),
  },
  RenewalsDashboard: {},
  MotorRenewals: {},
};
