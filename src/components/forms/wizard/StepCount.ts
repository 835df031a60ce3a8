import { createContext } from 'react';

/** How many steps the wizard around has; 0 outside of one. */
export const StepCount = createContext(0);
