import type { ScreenProps } from '@/utils/navigation';

import LeadView from './LeadView';

/** Kept for callers that know the route; without a lead of its own it is the lead's screen. */
export default function LeadContent({ route }: ScreenProps<'LeadContent'>) {
  return <LeadView route={{ ...route, name: 'LeadView', params: { Id: route.params?.Id ?? '' } }} />;
}
