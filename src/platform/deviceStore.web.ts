/** The browser keeps plain texts: it has no keystore that its own scripts could not ask as well. */
export const getItem = async (name: string): Promise<string | null> => window.localStorage.getItem(name);

export const setItem = async (name: string, value: string): Promise<void> =>
  window.localStorage.setItem(name, value);

export const removeItem = async (name: string): Promise<void> => window.localStorage.removeItem(name);

export const getAllKeys = async (): Promise<string[]> => Object.keys(window.localStorage);
