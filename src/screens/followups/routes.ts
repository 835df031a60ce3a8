import type { RouteTable } from '@/utils/navigation';
import type { getHierUserNames } from '@/utils/uploads';

export const routes = {
  Followups: { load: () => import('./ofLead/FollowUp'), identity: ['LeadId'] },
  AddFollowup: () => import('./add/FollowUpAdd'),
  FollowupView: { load: () => import('./view/FollowupView'), identity: ['Id'] },
  FollowUps: () => import('./all/MyFollowUps'),
  FollowUpLeadView: { load: () => import('./leadView/FollowUpLeadView'), identity: ['Id'] },
} satisfies RouteTable;

type Text = string | null;

/** What the follow-ups of a lead show of the lead itself. Its opener has it at hand. */
export type LeadAtHand = {
  RefNo?: Text;
  ProductType?: Text;
  CreatedAt?: Text;
  Contact?: { FullName?: Text; Mobile?: Text } | null;
  Finance?: { Loan?: { SubType?: Text } | null } | null;
  Insurance?: { Motor?: { Type?: Text } | null } | null;
} & Parameters<typeof getHierUserNames>[0];

declare module '@/utils/navigation' {
  interface Routes {
    Followups: { LeadId: string; Lead?: LeadAtHand | null };
    /** `refetch` reloads the opener's list once the follow-up is saved. */
    AddFollowup: { LeadId?: string; refetch?: () => unknown };
    /** Openers may hand over the record they hold; the screen reads its own. */
    FollowupView: { Id: string; Lead?: unknown };
    FollowUps: undefined;
    FollowUpLeadView: { Id: string; ProductType?: string; isFinance?: boolean };
  }
}
