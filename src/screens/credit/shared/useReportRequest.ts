import { useApolloClient } from '@apollo/client/react';
import dayjs from 'dayjs';

import { readRows } from '@/graphql/readRows';
import { useSave } from '@/hooks/useSave';

import { EXPREQUEST, MYEXPREQS } from './documents';
import { requestFilters } from './input';

type Asked = { Id?: string; Type?: string; CreditReport?: { Mobile?: string } };

/** Asks a bureau for a report. A request whose answer was lost is looked for, since each one counts there. */
export function useReportRequest(options: { silent?: boolean } = {}) {
  const client = useApolloClient();
  return useSave(EXPREQUEST, {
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
}
