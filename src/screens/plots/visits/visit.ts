import dayjs from 'dayjs';

import type { Filters } from '@/graphql/filters';
import { toDate, writeDay } from '@/utils/dates';
import type { Me } from '@/utils/me';

import type { Visit } from './documents';

export type Project = { Id: string; ProjectName?: string | null };

export type Draft = {
  project: { Id: string; ProjectName: string };
  customerName: string;
  customerMobile: string;
  /** Only its day counts. */
  visitDate: Date;
  /** Only its hour and minute count. */
  visitTime: Date;
};

export const timeText = (time: Date): string => dayjs(time).format('hh:mm A');
export const only = (Id: string): Filters => ({ Conditions: [`Id,=,${Id}`] });
export const ownVisits = (UserId?: string): Filters => ({
  Conditions: [`UserId,=,${UserId}`],
  Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
});

/** The form's values for a visit; without one, the blank form. */
export function draftOf(
  visit: Partial<Visit> = {},
  projects: readonly Project[] = [],
  now = new Date(),
): Draft {
  const Id = visit.RealEstateProj?.Id || visit.RealEstateProjId || '';
  const [, hour, minute] = /^(\d\d?):(\d\d)/.exec(visit.VisitTime ?? '') ?? [];
  return {
    project: {
      Id,
      ProjectName:
        visit.RealEstateProj?.ProjectName || projects.find((project) => project.Id === Id)?.ProjectName || '',
    },
    customerName: visit.CustomerName ?? '',
    customerMobile: visit.CustomerMobile ?? '',
    visitDate: toDate(visit.VisitDate) ?? now,
    visitTime: hour ? dayjs(now).hour(Number(hour)).minute(Number(minute)).toDate() : now,
  };
}

/** The first thing that keeps a form from being saved. */
export function complaintAbout({ project, customerName, customerMobile }: Draft): string | undefined {
  if (!project.Id) return 'Please select a project.';
  if (!customerName.trim()) return 'Please enter customer name.';
  return customerMobile.trim().length === 10 ? undefined : 'Enter a valid 10-digit mobile number.';
}

export const inputOf = (draft: Draft) => ({
  RealEstateProjId: draft.project.Id,
  CustomerName: draft.customerName.trim(),
  CustomerMobile: draft.customerMobile.trim(),
  VisitDate: dayjs(draft.visitDate).startOf('day').toISOString(),
  VisitTime: dayjs(draft.visitTime).format('HH:mm'),
});

/** What the coordinators above the partner are told. */
export const alertOf = (
  kind: 'new' | 'update',
  draft: Draft,
  me: Pick<Me, 'FullName' | 'UserName'> | null,
) => ({
  Name: 'site_visit',
  Title: kind === 'update' ? 'Site Visit Updated' : 'New Site Visit Scheduled',
  Upline: true,
  Roles: ['BC', 'CP'],
  Targs: {
    Body: [
      draft.customerName.trim(),
      draft.project.ProjectName,
      `${writeDay(draft.visitDate)} at ${timeText(draft.visitTime)}`,
      `Booked by: ${me?.FullName || me?.UserName || ''}`,
    ].join(' | '),
    aType: 's',
    aTypeId: '/SiteVisit',
  },
});
