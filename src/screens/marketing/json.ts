/** What a JSON text holds; nothing when it is none. Other values are taken as they come. */
export function fromJson(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return undefined;
  }
}

export function objectFromJson(value: unknown): Record<string, unknown> {
  const read = fromJson(value);
  return read && typeof read === 'object' && !Array.isArray(read) ? { ...read } : {};
}
