import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import { approvalDesk, peopleAbove } from './accounting.approvals';
import { invoicing } from './accounting.invoices';
import { customerParty, parties } from './accounting.parties';
import { payouts } from './accounting.payouts';
import { vendors } from './accounting.vendors';

/** The books of the group's companies. They are open to a company's owner and to everybody above. */
export default function accounting(api: Api) {
  const { db, record, query } = api;
  record('CompanyBankAccount', {
    owners: ['Company.OwnerId'],
    edit: () => false,
    fields: { MfIfscMaster: ({ Ifsc }) => db.find('MfIfscMaster', { Ifsc }) },
  });

  query('GetParentsForUser', ({ UserId, IncludeSelf, Levels }, call) => {
    const user = (call.isMine(UserId) && db.get('User', UserId)) || refuse('ERR_PERMISSION');
    const above = peopleAbove(db, user).slice(0, typeof Levels === 'number' ? Levels : undefined);
    const people = IncludeSelf ? [user, ...above] : above;
    return {
      Count: people.length,
      Hierarchys: people.map(({ Id, UserName, ReferrerId }) => ({
        UserId: Id,
        UserName,
        ParentId: ReferrerId,
      })),
    };
  });

  const desk = approvalDesk(api);
  invoicing(api, desk);
  vendors(api, desk);
  payouts(api, desk);
  parties(api, desk, { ...customerParty, isUsed: (id) => !!db.find('Invoice', { CompanyCustomerId: id }) });
}
