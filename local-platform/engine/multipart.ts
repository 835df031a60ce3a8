import type { Upload } from './rules';

interface Form {
  fields: Record<string, string>;
  files: Record<string, Upload>;
}

const headerValue = (head: string, name: string) =>
  new RegExp(`(?:^|[;\\s])${name}="([^"]*)"`, 'i').exec(head)?.[1];

/** Phones write a file's name as a part of an address; browsers write it as it is, but for quotes and line breaks. */
function plainName(written: string): string {
  if (!/^[\w.!~*'()%-]*$/.test(written)) return written.replaceAll('%22', '"');
  try {
    return decodeURIComponent(written);
  } catch {
    return written;
  }
}

/** Reads a multipart form that is in memory. */
export function readForm(body: Buffer, contentType: string): Form {
  const form: Form = { fields: {}, files: {} };
  const boundary = /boundary="?([^";]+)"?/i.exec(contentType)?.[1];
  if (!boundary) return form;
  const mark = Buffer.from(`--${boundary}`);
  let start = body.indexOf(mark);
  while (start >= 0) {
    start += mark.length;
    const end = body.indexOf(mark, start);
    const headEnd = body.indexOf('\r\n\r\n', start);
    if (end < 0 || headEnd < 0 || headEnd > end) break;
    const head = body.toString('utf8', start, headEnd);
    // The line break before the next boundary belongs to the boundary.
    const content = body.subarray(headEnd + 4, end - 2);
    const name = headerValue(head, 'name');
    const fileName = headerValue(head, 'filename');
    const type = /^content-type:\s*(.+)$/im.exec(head)?.[1]?.trim();
    if (name && fileName !== undefined) {
      form.files[name] = {
        name: plainName(fileName),
        type: type ?? 'application/octet-stream',
        body: Buffer.from(content),
      };
    } else if (name) form.fields[name] = content.toString('utf8');
    start = end;
  }
  return form;
}

/** Puts the files of a GraphQL request where its map says: "variables.File", "variables.Files.0". */
export function placeFiles(
  request: Record<string, unknown>,
  map: unknown,
  files: Record<string, Upload>,
): void {
  for (const [name, paths] of Object.entries(map && typeof map === 'object' ? map : {})) {
    for (const path of Array.isArray(paths) ? paths : []) {
      const steps = String(path).split('.');
      const last = steps.pop() ?? '';
      let place: unknown = request;
      for (const step of steps) {
        place =
          place && typeof place === 'object' && Object.hasOwn(place, step)
            ? (place as Record<string, unknown>)[step]
            : undefined;
      }
      if (steps[0] !== 'variables' || !place || typeof place !== 'object' || !Object.hasOwn(place, last)) {
        throw new SyntaxError(`No variable waits for the file ${name}`);
      }
      (place as Record<string, unknown>)[last] = files[name];
    }
  }
}
