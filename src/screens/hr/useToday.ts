import { useDay } from '@/hooks/useDay';

import { toISTDate } from './time';

/** The day in India. */
export const useToday = (onNewDay?: () => unknown) => useDay(() => toISTDate(), onNewDay);
