import { isIdNull } from '@/utils/string';

import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { ListPage } from './ListPage';
import { useFollowups } from './useFollowups';

export default function ContactFollowupsPage({ route }: PageProps<'ContactFollowups'>) {
  const { contact } = route.params;
  const { open } = useWorkspace();
  const Id = contact?.Id;
  const list = useFollowups(isIdNull(Id) ? undefined : [`ContactId,=,${Id}`], {
    Field: 'StartDate',
    Order: 'desc',
  });
  return (
    <ListPage
      title={contact?.FullName || 'Follow-ups'}
      list={list}
      onAdd={() => open('AddFollowup', { presetContact: contact })}
    />
  );
}
