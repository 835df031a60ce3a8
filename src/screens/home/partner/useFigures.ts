import dayjs from 'dayjs';
import { useEffect, useMemo, useState } from 'react';

import { useStayOffline } from '@/entries/useStayOffline';
import { getCond, under, type Filters } from '@/graphql/filters';
import { MYCONTACTS } from '@/graphql/startQueries';
import { isKnown, useRead } from '@/hooks/useRead';
import { MYFOLLOWUPS, personOf, type ListedFollowup } from '@/screens/followups/shared/documents';
import {
  ALL_PLOTS_STATUS,
  MY_PLOT_USER_COMMISSIONS,
  REAL_ESTATE_PROJS,
} from '@/screens/plots/shared/dashboardDocuments';
import { countFree } from '@/screens/plots/shared/plots';
import { useMe } from '@/utils/me';

import { MYLEADS_COUNT } from './documents';
import { totalOf } from './figures';
import { keepFigures, lastFigures } from './lastFigures';

export type TodayFollowup = Pick<ListedFollowup, 'Id' | 'StartDate' | 'Status' | 'Notes' | 'Type' | 'Lead'> &
  Partial<Pick<ListedFollowup, 'Contact' | 'User'>>;
export type HotProject = { Id: string; ProjectName: string; available?: number };

/** A number that nobody has answered yet is missing. */
export type Figures = {
  plotLeads?: number;
  commission?: number;
  followups: TodayFollowup[];
  projects: HotProject[];
};

const shown = 6;

const plotLeads: Filters = { Conditions: ['ProductType,=,Plots'] };

const dayFromNow = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD[T00:00:00Z]');

function todaysFollowups(): Filters {
  const today = { startDate: new Date(), endDate: new Date() };
  return {
    Conditions: [
      `UpdatedAt,>=,${dayFromNow(-600)}`,
      'and',
      `UpdatedAt,<,${dayFromNow(1)}`,
      // Without these a busy partner's first fifty would all be old ones.
      'and',
      ...(getCond({ type: 'DateRange', name: 'StartDate' }, today) ?? []),
    ],
    Hierarchy: under('OwnerId'),
    Sort: [{ Field: 'StartDate', Order: 'asc' }],
    Pagination: { Skip: 0, Count: 50 },
  };
}

/** The follow-ups of this calendar day, each with its customer. */
export function pickToday(
  followups: readonly TodayFollowup[],
  contacts: readonly { Id: string; FullName?: string | null }[],
  today: string,
): TodayFollowup[] {
  const byId = new Map(contacts.map((contact) => [contact.Id, contact]));
  return followups
    .filter(({ StartDate }) => StartDate && dayjs(StartDate).isSame(today, 'day'))
    .map(({ Id, StartDate, Status, Notes, Type, Lead, ...own }) => {
      const found = byId.get(Lead?.ContactId ?? '');
      const Contact = Lead?.Contact ?? (found ? { Mobile: null, FullName: null, ...found } : null);
      return {
        Id,
        StartDate,
        Status,
        Notes,
        Type,
        Lead: Lead && { ...Lead, Contact },
        Contact: personOf(own),
      };
    });
}

/**
 * All that the partner's dashboard counts and lists: what the server says, before that what this phone showed last.
 * A question that fails leaves the last answer standing.
 */
export function useFigures() {
  const owner = useMe()?.Id;
  const [last] = useState(() => lastFigures(owner));
  const [window] = useState(todaysFollowups);

  const leads = useRead(MYLEADS_COUNT, { Filters: plotLeads });
  const sales = useRead(MY_PLOT_USER_COMMISSIONS);
  const projs = useRead(REAL_ESTATE_PROJS);
  const plots = useRead(ALL_PLOTS_STATUS);
  const planned = useRead(MYFOLLOWUPS, { Filters: window });

  const listed = isKnown(planned) ? planned.rows : undefined;
  const conditions = useMemo(() => {
    const ids = new Set(listed?.map(({ Lead }) => Lead?.ContactId).filter((id) => !!id));
    return [...ids].flatMap((id, at) => [...(at ? (['or'] as const) : []), `Id,=,${id}` as const]);
  }, [listed]);
  const customers = useRead(
    MYCONTACTS,
    { Filters: { Conditions: conditions } },
    { skip: !conditions.length },
  );

  const today = dayjs().format('YYYY-MM-DD');
  const followups = useMemo(
    () => pickToday(listed ?? last.followups ?? [], customers.rows, today),
    [listed, last, customers.rows, today],
  );

  const rows = isKnown(projs) ? projs.rows : undefined;
  const states = isKnown(plots) ? plots.rows : undefined;
  const projects = useMemo(() => {
    const free = states && countFree(states);
    const before = new Map(last.projects?.map((project) => [project.Id, project.available]));
    if (!rows) return last.projects ?? [];
    return rows.slice(0, shown).map(({ Id, ProjectName }) => ({
      Id,
      ProjectName: ProjectName ?? '',
      available: free ? (free.get(Id) ?? 0) : before.get(Id),
    }));
  }, [rows, states, last]);

  const counted = isKnown(leads) ? (leads.answer?.Count ?? 0) : last.plotLeads;
  const commission = isKnown(sales) ? totalOf(sales.rows) : last.commission;
  const figures = useMemo(
    () => ({ plotLeads: counted, commission, followups, projects }),
    [counted, commission, followups, projects],
  );
  const answered = [leads, sales, projs, planned].some(isKnown);
  useEffect(() => {
    if (owner && answered) keepFigures(owner, figures);
  }, [owner, answered, figures]);
  // What is on show stays when the network goes.
  useStayOffline(answered, 'view');

  // A customer's name may still be on its way; what is known shows without it only where nothing is missing.
  const nameless = followups.some(({ Lead, Contact }) => !Lead?.Contact && !Contact);
  return {
    ...figures,
    waiting: listed
      ? nameless && customers.state === 'loading'
      : planned.state === 'loading' && !followups.length,
    projectsComing: projs.state === 'loading' && !projects.length,
    /** Asks again for all that has failed, when nothing is known of the day's follow-ups. */
    retry: planned.state === 'failed' && !followups.length ? planned.reload : undefined,
  };
}
