import { useApolloClient } from '@apollo/client/react';
import dayjs from 'dayjs';

import { deleteQueryFromCache } from '@/graphql/builder';
import type { Outcome } from '@/graphql/outcome';
import { readRows } from '@/graphql/readRows';
import { useSave } from '@/hooks/useSave';
import { updateMe } from '@/session/init';
import { changeAuth, store } from '@/utils/store';

import { EXPREQUEST, MYEXPREQS, type ExpRequestData } from './documents';
import { requestFilters } from './input';

type Asked = { Id?: string; Type?: string; CreditReport?: { Mobile?: string } };

/** Cards and menus that were told "no report" ask again, and know already that there is one. */
function noteOwnReport(outcome: Outcome<ExpRequestData>) {
  const request = outcome.ok ? outcome.data.ExpRequest : undefined;
  const mayStand = outcome.ok ? request && !request.ErrorString : outcome.unanswered;
  if (!mayStand) return;
  const { me, token } = store.getState().auth;
  const Id = request?.CreditReportId;
  if (me && Id) changeAuth({ me: { ...me, CrReport: { Id } }, token });
  deleteQueryFromCache(/^MyCreditReports/);
  void updateMe().catch(() => {});
}

/** Asks a bureau for a report. A request whose answer was lost is looked for, since each one counts there. */
export function useReportRequest(options: { silent?: boolean } = {}) {
  const client = useApolloClient();
  const [send, asking] = useSave(EXPREQUEST, {
    ...options,
    subject: ({ Input = {} }) => [Input.Id, Input.Type],
    find: async ({ Input = {} }, sentAt) => {
      const { Id, Type, CreditReport } = Input as Asked;
      if (Type === 'Reset') return [];
      const earliest = dayjs(sentAt as number).subtract(1, 'hour');
      return readRows(client, MYEXPREQS, {
        ...requestFilters,
        Conditions: [
          Id ? `CreditReportId,=,${Id}` : `CreditReport.Mobile,=,${CreditReport?.Mobile}`,
          'and',
          `CreatedAt,>,${earliest.toISOString()}`,
        ],
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        Limit: 1,
      });
    },
  });
  const ask: typeof send = async (variables) => {
    const outcome = await send(variables);
    if (!variables.Input?.Id) noteOwnReport(outcome);
    return outcome;
  };
  return [ask, asking] as const;
}
