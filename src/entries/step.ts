import { createContext } from 'react';

/** Around a wizard's step, with all that it opens: whether the user is at it. */
export const StepContext = createContext<{ readonly current: boolean }>({ current: true });

/** Around the fields of a wizard's step, which keep their texts while it is out of sight. */
export const TypedLasts = createContext(false);
