import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { ListPage } from './ListPage';
import { meetingsOf, REVIEW } from './rows';
import { useFollowups } from './useFollowups';

export default function MeetingsPage({ route }: PageProps<'Meetings'>) {
  const { onlyType } = route.params;
  const { open } = useWorkspace();
  const list = useFollowups(meetingsOf(onlyType), { Field: 'StartDate', Order: 'asc' });
  const words =
    onlyType === REVIEW
      ? { title: 'Lumora Reviews', emptyText: 'No lumora reviews scheduled' }
      : { title: 'Meetings', emptyText: 'No meetings scheduled' };
  return <ListPage {...words} kind="meetings" list={list} onAdd={() => open('AddFollowup')} />;
}
