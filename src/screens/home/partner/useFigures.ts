import { useQuery } from '@apollo/client/react';
import dayjs from 'dayjs';
import { useEffect, useMemo, useState } from 'react';

import { failureOf } from '@/graphql/failure';
import { under, type Filters } from '@/graphql/filters';
import { retryFailed } from '@/graphql/reload';
import { MYCONTACTS } from '@/graphql/startQueries';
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

/** The moment at which a day begins for the user, so many days from today. */
const day = (days = 0) => dayjs().add(days, 'day').startOf('day').toISOString();
const shown = 6;

const plotLeads = { Filters: { Conditions: ['ProductType,=,Plots'] } } satisfies { Filters: Filters };

// Without its last condition a busy partner's first fifty would all be old ones.
const todaysFollowups = (): Filters => ({
  Conditions: [`UpdatedAt,>=,${day(-600)}`, 'and', `UpdatedAt,<,${day(1)}`, 'and', `StartDate,>=,${day()}`],
  Hierarchy: under('OwnerId'),
  Sort: [{ Field: 'StartDate', Order: 'asc' }],
  Pagination: { Skip: 0, Count: 50 },
});

// The empty data of a refusal would take the place of the answer in the cache.
const policy = { errorPolicy: 'none' } as const;

/** An answer stays when the question is asked again and fails. */
const known = <Data>({ data, previousData }: { data?: Data; previousData?: Data }) => data ?? previousData;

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

  const leads = useQuery(MYLEADS_COUNT, { variables: plotLeads, ...policy });
  const sales = useQuery(MY_PLOT_USER_COMMISSIONS, policy);
  const projs = useQuery(REAL_ESTATE_PROJS, policy);
  const plots = useQuery(ALL_PLOTS_STATUS, policy);
  const planned = useQuery(MYFOLLOWUPS, { variables: { Filters: window }, ...policy });

  const listed = known(planned)?.MyFollowups?.Followups;
  const conditions = useMemo(() => {
    const ids = new Set(listed?.map(({ Lead }) => Lead?.ContactId).filter((id) => !!id));
    return [...ids].flatMap((id, at) => [...(at ? (['or'] as const) : []), `Id,=,${id}` as const]);
  }, [listed]);
  const customers = useQuery(MYCONTACTS, {
    variables: { Filters: { Conditions: conditions } },
    skip: !conditions.length,
    ...policy,
  });
  const contacts = known(customers)?.MyContacts?.Contacts;

  const today = day();
  const followups = useMemo(
    () => pickToday(listed ?? last.followups ?? [], contacts ?? [], today),
    [listed, last, contacts, today],
  );

  const rows = known(projs)?.RealEstateProjs?.RealEstateProjs;
  const states = known(plots)?.Plots?.Plots;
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

  const counted = known(leads)?.MyLeads?.Count;
  const commissions = known(sales)?.MyPlotUserCommissions?.PlotUserCommissions;
  const figures = useMemo(
    () => ({
      plotLeads: counted ?? last.plotLeads,
      commission: commissions ? totalOf(commissions) : last.commission,
      followups,
      projects,
    }),
    [counted, commissions, last, followups, projects],
  );
  const answered = Boolean(known(leads) ?? commissions ?? listed ?? rows);
  useEffect(() => {
    if (owner && answered) keepFigures(owner, figures);
  }, [owner, answered, figures]);

  // A customer's name may still be on its way; what is known shows without it only where nothing is missing.
  const nameless = followups.some(({ Lead, Contact }) => !Lead?.Contact && !Contact);
  const waiting = listed ? nameless && customers.loading : planned.loading && !followups.length;
  const nothingKnown = !listed && !followups.length && failureOf(planned.error);
  return {
    ...figures,
    waiting,
    projectsComing: projs.loading && !projects.length,
    /** Asks again for all that has failed, when nothing is known of the day's follow-ups. */
    retry: nothingKnown ? () => retryFailed(planned.client) : undefined,
  };
}
