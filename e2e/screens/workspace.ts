import { planningCustomer } from '../../local-platform/data/goals';
import { freshCustomers } from '../../local-platform/data/workspaceCustomers';
import { routeOf, tabOf, type PageName, type Pages } from '../../src/screens/workspace/frame/stacks';
import type { routes } from '../../src/screens/workspace/routes';
import type { Make, Rows, Traits } from '../rows';

/** A page inside the workspace. `npm run look -- --all workspace MoreHome` draws the rows of one. */
function inner<Name extends PageName>(
  page: Name,
  { params, ...traits }: Traits & { params?: Make<Pages[Name]> } = {},
) {
  const tab = tabOf(page);
  const nested: Make<{ screen: string; params: { screen: string; params?: object } }> = (db, me) => ({
    screen: tab,
    params: { screen: routeOf(tab, page), params: params?.(db, me) },
  });
  return { ...traits, page, params: nested };
}

const customer =
  (nameOf: Make<string | null | undefined>): Make<Pages['CustomerDetail']> =>
  (db, me) => {
    const { Id, FullName, Mobile, Email } = db.find('User', { FullName: nameOf(db, me), $advisorId: me.Id })!;
    return { customer: { id: Id, name: FullName ?? '', mobile: Mobile ?? '', email: Email ?? '' } };
  };

export const rows: Rows<typeof routes> = {
  Orbisk: [
    inner('HomeHome'),
    inner('HomeHome', { taps: ['Menu'] }),
    inner('PerformanceHome', { forgets: 'filter' }),
    inner('CustomerMeeting'),
    inner('HelpSupport'),
    inner('MoreHome'),
    inner('MoreHome', { as: 'bl' }),

    // Prospects and follow-ups
    inner('ProspectsHome'),
    inner('ProspectsList', { forgets: 'filter' }),
    inner('AddProspect'),
    inner('UploadContacts'),
    inner('Followups'),
    inner('Meetings'),
    inner('ContactFollowups', {
      params: (db, me) => ({
        contact: db.get('Contact', db.find('Followup', { OwnerId: me.Id })?.ContactId),
      }),
    }),
    inner('AddFollowup', { as: 'bl' }),
    inner('ProspectDetail', {
      params: (db, me) => {
        const raw = db.find('Followup', { OwnerId: me.Id, Type: 'Meeting' })!;
        const words = {
          name: 'Kavya Menon',
          phone: '9840077001',
          ref: 'Meeting',
          createdAt: '05 Mar, 4:30 PM',
        };
        return { prospect: { ...words, id: raw.Id, statusLabel: 'Open', feedback: '', raw: raw as never } };
      },
    }),

    // Customers and daily actions
    inner('CustomersHome', { forgets: 'filter' }),
    inner('CustomersHome', { params: () => ({ crossSell: 'health' }), forgets: 'filter' }),
    inner('CustomersHome', { as: 'newpartner', forgets: 'filter' }),
    inner('CustomerDetail', { params: customer((db) => planningCustomer(db).contact.FullName) }),
    inner('FreshCustomer', { params: customer(() => freshCustomers.known) }),
    inner('DailyActions'),
    inner('DAClosedSips'),
    inner('DAClosedSips', { as: 'newpartner' }),

    // Goals, team and earnings
    inner('MonthlyGoals'),
    inner('MonthlyProgress'),
    inner('GoalApprovals', { as: 'bl' }),
    inner('Recruitment', { as: 'bl' }),
    inner('ReviewLp', { as: 'bl' }),
    inner('MyEarnings'),
  ],
};
