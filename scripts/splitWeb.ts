import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = '_expo/static/js/web';
/** What runs before the first screen stands, signed in or not. */
const startChunks = ['index', 'RootTree', 'Login', 'CommonDashboard'];

type Module = { id: number; needs: number[]; code: string };

const nameOf = (file: string) => file.replace(/-[0-9a-f]{32}\.js$/, '');

/** A chunk is a run of `__d(factory, id, dependencies)`; what stands behind "paths" is fetched later. */
function readModules(source: string): Module[] {
  return source.split(/\n(?=__d\()/).flatMap((code) => {
    const [, id, list] =
      /,(\d+),(\[[\d,]*\]|\{[^{}]*(?:\{[^{}]*\})?\})\);?\s*(?:__r\(\d+\);?\s*)*$/.exec(code) ?? [];
    if (id === undefined || list === undefined) return [];
    const { paths = {}, ...needs } = JSON.parse(list) as { paths?: Record<string, string> } & Record<
      string,
      number
    >;
    const modules = Object.values(needs as Record<string, number>).filter((need) => !(need in paths));
    return [{ id: Number(id), needs: modules, code }];
  });
}

/**
 * The bundler puts all that two lazy screens share into one file that loads at the start, which grows with every
 * screen. This moves out of it what the first screen does not need; the first lazy screen fetches that part.
 */
export function splitWeb(dist: string) {
  const path = (file: string) => join(dist, folder, file);
  const files = readdirSync(join(dist, folder)).filter((file) => file.endsWith('.js'));
  const commonFile = files.find((file) => nameOf(file) === '__common');
  if (!commonFile) return;
  const common = readFileSync(path(commonFile), 'utf8');
  const chunks = new Map(files.map((file) => [file, readModules(readFileSync(path(file), 'utf8'))]));
  const modules = new Map([...chunks.values()].flat().map((module) => [module.id, module]));

  const reach = (start: Module[]) => {
    const seen = new Set<number>();
    const next = start.map(({ id }) => id);
    for (let id = next.pop(); id !== undefined; id = next.pop()) {
      if (seen.has(id)) continue;
      seen.add(id);
      next.push(...(modules.get(id)?.needs ?? []));
    }
    return seen;
  };

  const early = reach(
    files.filter((file) => startChunks.includes(nameOf(file))).flatMap((file) => chunks.get(file) ?? []),
  );
  const shared = chunks.get(commonFile) ?? [];
  const late = shared.filter(({ id }) => !early.has(id));
  if (!late.length) return;

  const lateSource = late.map(({ code }) => code).join('\n');
  const lateFile = `__later-${createHash('md5').update(lateSource).digest('hex')}.js`;
  const lateIds = new Set(late.map(({ id }) => id));
  const earlySource = common
    .split(/\n(?=__d\()/)
    .filter((code) => !late.some((module) => module.code === code))
    .join('\n');
  const earlyFile = `__common-${createHash('md5').update(earlySource).digest('hex')}.js`;
  rmSync(path(commonFile));
  writeFileSync(path(lateFile), lateSource);
  writeFileSync(path(earlyFile), earlySource);

  const waiting = files.filter(
    (file) => file !== commonFile && [...reach(chunks.get(file) ?? [])].some((id) => lateIds.has(id)),
  );
  // The page's loader of lazy files is set by the bundle: here it learns what to fetch first.
  const loader = `
      (function () {
        var load, first = ${JSON.stringify(`/${folder}/${lateFile}`)}, waiting = ${JSON.stringify(waiting)};
        Object.defineProperty(window, '__loadBundleAsync', {
          set: function (given) { load = given; },
          get: function () {
            return load && function (path) {
              return waiting.includes(path.split('/').pop()) ? load(first).then(function () { return load(path); }) : load(path);
            };
          },
        });
      })();`;
  const page = readFileSync(join(dist, 'index.html'), 'utf8')
    .replace(commonFile, earlyFile)
    .replace('<div id="root">', `<script>${loader}\n    </script>\n    <div id="root">`);
  writeFileSync(join(dist, 'index.html'), page);
}
