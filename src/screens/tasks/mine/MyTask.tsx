import { useDeferredValue, useState } from 'react';
import { View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useOpened } from '@/entries/useOpened';
import { under } from '@/graphql/filters';
import { usePagedList } from '@/hooks/usePagedList';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { Behind } from '../Behind';
import { MYTASKS, occurrenceKeys, type Schedule } from '../documents';
import { EditTask } from '../entry/EditTask';
import { layout } from '../layout';
import { RangePicker } from '../RangePicker';
import { andBucket, firstRange, ofPlan, rangeConditions, type Bucket } from '../ranges';
import { EntryRow } from '../rows';
import { ScheduleList } from '../ScheduleList';
import { useEntryCounts } from '../useEntryCounts';
import { TaskDashboard } from './TaskDashboard';

/** The occurrences that the user has to work: those of a range, or all of one plan. */
export default function MyTask({ route: { params } }: ScreenProps<'MyTask'>) {
  const myId = useMe()?.Id;
  const [range, setRange] = useState(firstRange);
  const [bucket, setBucket] = useState<Bucket>();
  const { opened, open, close } = useOpened<Schedule>();

  const counts = useEntryCounts(range);
  // What was tapped is marked before the rows are drawn.
  const [listedRange, listedBucket] = [useDeferredValue(range), useDeferredValue(bucket)];
  const list = usePagedList(MYTASKS, {
    filters: {
      Conditions: [
        ...(myId ? ([`UserTask.UserId,=,${myId}`, 'and'] as const) : []),
        ...(params?.Id ? ofPlan(params.Id, params.Date) : rangeConditions(listedRange)),
        ...andBucket(listedBucket),
      ],
      Sort: [{ Field: 'StartDateTime', Order: 'desc' }],
      Hierarchy: under('UserId'),
    },
    keys: occurrenceKeys,
  });

  return (
    <View style={layout.screen}>
      <ScreenHeader headerName="My Tasks" onPress={opened && close} />
      <Behind panel={opened && <EditTask model={opened} onClose={close} />}>
        <RangePicker value={range} onChange={setRange} look="indigo" />
        <ScheduleList
          list={list}
          Row={EntryRow}
          onPress={open}
          empty="No Task found"
          header={<TaskDashboard counts={counts.toMe} range={range} bucket={bucket} onBucket={setBucket} />}
        />
      </Behind>
    </View>
  );
}
