import * as deviceStore from '@/platform/deviceStore';

/**
 * What the app keeps between runs. Objects go in and come out as objects; a list comes back as its JSON text.
 * No failure reaches the caller: a value that cannot be read is absent.
 */
export async function getItem<T = unknown>(key: string): Promise<T | null | undefined> {
  try {
    const text = await deviceStore.getItem(key);
    return (text?.startsWith('{') ? JSON.parse(text) : text) as T | null;
  } catch {
    console.log('store: a value could not be read');
    return undefined;
  }
}

export async function setItem(key: string, value: unknown): Promise<void> {
  try {
    await deviceStore.setItem(key, typeof value === 'string' ? value : JSON.stringify(value));
  } catch {
    console.log('store: a value could not be written');
  }
}

export async function removeItem(key: string): Promise<void> {
  try {
    await deviceStore.removeItem(key);
  } catch {
    console.log('store: a value could not be removed');
  }
}
