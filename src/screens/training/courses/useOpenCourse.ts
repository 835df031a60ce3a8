import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';

import { MYCOURSEATTEMPT } from '../documents';
import type { Refetch } from '../routes';

/** Opens a course's sessions once the server has the user's attempt at it. */
export function useOpenCourse(crefetch: Refetch) {
  const nav = useNav();
  const [enrol, opening] = useSave(MYCOURSEATTEMPT, { repeat: true });
  const openCourse = async (id: string) => {
    if ((await enrol({ Input: { CourseId: id } })).ok) nav.navigate('Session', { id, crefetch });
  };
  return [openCourse, opening] as const;
}
