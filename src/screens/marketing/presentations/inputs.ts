import { fromJson, objectFromJson } from '../json';
import { checkQMPentavia, handleQMPentavia } from './pentavia';

export type Field = { name: string; type?: string; options?: string[] };
export type Picture = { fileName: string; base64: string; uri: string; local: true };
export type Values = Readonly<Record<string, string | Picture>>;

/** The fields that a language version asks for. */
export function fieldsOf(userInputs: unknown): Field[] {
  const list = fromJson(userInputs);
  return (Array.isArray(list) ? list : []).map(objectFromJson).flatMap(({ name, type, options }) =>
    typeof name === 'string'
      ? {
          name,
          type: typeof type === 'string' ? type : undefined,
          options: Array.isArray(options) ? options.map(String) : undefined,
        }
      : [],
  );
}

const handlers = new Map([['QM-Pentavia', { check: checkQMPentavia, handle: handleQMPentavia }]]);

export const problemsOf = (category: string, values: Values) => handlers.get(category)?.check(values) ?? {};

/** What the viewer is given. No call of the server takes a picture, so pictures stay behind and `image` is empty. */
export function payloadOf(category: string, values: Values): string {
  const texts = Object.fromEntries(Object.entries(values).filter(([, value]) => typeof value === 'string'));
  return JSON.stringify({ ...(handlers.get(category)?.handle(texts) ?? texts), image: [] });
}

/** The payload as it fits into an address. */
export const formDataOf = (payload: unknown) =>
  Object.fromEntries(
    Object.entries(objectFromJson(payload)).filter(
      ([, value]) => typeof value !== 'string' || !value.startsWith('data:'),
    ),
  );
