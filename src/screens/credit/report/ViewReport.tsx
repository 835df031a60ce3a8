import { under } from '@/graphql/filters';
import { useRead } from '@/hooks/useRead';
import type { ScreenProps } from '@/utils/navigation';

import { MYCREDITREPORTS } from '../shared/documents';
import { ReportPage } from './ReportPage';

/** One stored report, such as a lead's. */
export default function ViewReport({ route }: ScreenProps<'ViewReport'>) {
  const { Id } = route.params ?? {};
  const Filters = {
    Conditions: [`Id,=,${Id}` as const],
    Hierarchy: under('OwnerId', 'Lead.OwnerId', 'Lead.ReferrerId', 'Lead.TcallerId'),
  };
  return <ReportPage read={useRead(MYCREDITREPORTS, { Filters }, { skip: !Id })} />;
}
