import { createContext, useContext } from 'react';

type Drawer = {
  open: boolean;
  setOpen: (open: boolean) => void;
  /** Opens the side menu; false when it is open already. */
  openDrawer: () => boolean;
  /** Closes the side menu; false when it is closed already. */
  closeDrawer: () => boolean;
};

export const DrawerContext = createContext<Drawer | undefined>(undefined);

export function useDrawer(): Drawer {
  const drawer = useContext(DrawerContext);
  if (!drawer) throw new Error('useDrawer must be used within a DrawerProvider');
  return drawer;
}
