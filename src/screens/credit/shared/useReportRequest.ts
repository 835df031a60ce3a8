import { deleteQueryFromCache } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import type { Outcome } from '@/graphql/outcome';
import { earliestNow } from '@/graphql/serverClock';
import { storedIn } from '@/graphql/trace';
import { useSave } from '@/hooks/useSave';
import { updateMe } from '@/session/init';
import { i18n } from '@/translations';
import { changeAuth, store } from '@/utils/store';
import { convertToSqlDate } from '@/utils/string';

import { EXPREQUEST, MYEXPREQS, type ExpRequestData } from './documents';
import { requestFilters } from './input';

type Asked = { Id?: string; Type?: string; CreditReport?: { FirstName?: string; Mobile?: string } };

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
  const [send, asking] = useSave(EXPREQUEST, options);
  // Takes a request back to its start, and changes nothing the second time.
  const [reset, resetting] = useSave(EXPREQUEST, { ...options, repeat: 'by hand' });
  const ask = async (variables: Parameters<typeof send>[0]) => {
    const { Id, Type, CreditReport } = (variables.Input ?? {}) as Asked;
    if (Type === 'Reset') return reset(variables);
    const Filters: Filters = {
      ...requestFilters,
      Conditions: [
        Id ? `CreditReportId,=,${Id}` : `CreditReport.Mobile,=,${CreditReport?.Mobile}`,
        'and',
        // The rows themselves tell no time. In UTC it is early enough, also for a server that takes it for Indian time.
        `CreatedAt,>,${convertToSqlDate(new Date(earliestNow()))}`,
      ],
      Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
      Limit: 1,
    };
    const outcome = await send(variables, {
      find: storedIn(MYEXPREQS, { Filters }, {}),
      label: i18n.t('Credit report of {{name}}', { name: CreditReport?.FirstName }),
      subject: [Id, Type, CreditReport?.Mobile],
    });
    if (!variables.Input?.Id) noteOwnReport(outcome);
    return outcome;
  };
  return [ask, asking || resetting] as const;
}
