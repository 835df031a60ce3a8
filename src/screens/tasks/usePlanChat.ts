import { useNav } from '@/hooks/useNav';
import { ME } from '@/utils/me';

import type { Schedule } from './documents';

/** Opens the one conversation of a plan, with its people ready to be mentioned. */
export function usePlanChat() {
  const nav = useNav();
  return (plan: Schedule, unnamed: string) => {
    const names = [plan.CreatedUser, ...(plan.Users ?? []), ME()].flatMap((user) => user?.UserName || []);
    nav.navigate('Chat', {
      leadId: plan.Id,
      type: 'task',
      suggestions: [...new Set(names)],
      product: 'Task',
      contact: plan.Name || unnamed,
    });
  };
}
