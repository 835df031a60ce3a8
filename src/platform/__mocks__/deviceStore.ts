/** In tests the phone's store is a map. */
const entries = new Map<string, string>();

export const getItem = async (name: string): Promise<string | null> => entries.get(name) ?? null;
export const setItem = async (name: string, value: string): Promise<void> => void entries.set(name, value);
export const removeItem = async (name: string): Promise<void> => void entries.delete(name);
export const getAllKeys = async (): Promise<string[]> => [...entries.keys()];
