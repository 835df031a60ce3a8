import type { LeadSections, RouteTable } from '@/utils/navigation';

export const routes = {} satisfies RouteTable;

export const leadSections = {} satisfies LeadSections;
