import type { routes } from '../../src/screens/chat/routes';
import { leadOf, type Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  Chat: { params: (db, me) => ({ leadId: leadOf(db, me).Id, type: 'lead' }) },
  ChatNotif: {},
  AlertNotif: {},
};
