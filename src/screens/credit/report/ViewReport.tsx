import { useQuery } from '@apollo/client/react';

import { under } from '@/graphql/filters';
import type { ScreenProps } from '@/utils/navigation';

import { MYCREDITREPORTS } from '../shared/documents';
import { ReportPage } from './ReportPage';

/** One stored report, such as a lead's. */
export default function ViewReport({ route }: ScreenProps<'ViewReport'>) {
  const { Id } = route.params ?? {};
  const asked = useQuery(MYCREDITREPORTS, {
    skip: !Id,
    variables: {
      Filters: {
        Conditions: [`Id,=,${Id}`],
        Hierarchy: under('OwnerId', 'Lead.OwnerId', 'Lead.ReferrerId', 'Lead.TcallerId'),
      },
    },
  });
  return <ReportPage asked={asked} />;
}
