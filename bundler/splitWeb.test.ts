import { runInNewContext } from 'node:vm';

type Source = { absolutePath: string; data: { data: { asyncType?: 'async' } } };
type File = {
  type: string;
  filename: string;
  source: string;
  metadata: { isAsync: boolean; modulePaths: string[]; requires: string[] };
};
type Split = (given: {
  artifacts: File[];
  graph: { dependencies: Map<string, { dependencies: Map<string, Source> }> };
  idOf: (path: string) => number;
  start: string[];
  signIn?: string[];
  featureOf: (path: string) => string;
}) => File[];

const { splitCommon } = require('./splitWeb') as { splitCommon: Split };

/** What each module imports; with a "?" it is fetched when it is needed. */
const app: Record<string, string[]> = {
  index: ['home/Home?', 'leads/List?', 'leads/View?', 'auth/Login?'],
  'home/Home': ['Button'],
  'leads/List': ['Button', 'Row', 'Form', 'leads/View'],
  'leads/View': ['Row', 'Form'],
  'auth/Login': ['Button', 'Form'],
  Button: [],
  Row: [],
  Form: ['Field'],
  Field: [],
};
const paths = Object.keys(app);
const idOf = (path: string) => paths.indexOf(path);
const needsOf = (path: string) => app[path]!.filter((need) => !need.endsWith('?'));

const code = (path: string) =>
  `__d(function(g,r,i,a,m,e,d){d.forEach(r)},${idOf(path)},[${needsOf(path).map(idOf).join()}]);`;
const file = (name: string, isAsync: boolean, modulePaths: string[]): File => ({
  type: 'js',
  filename: `js/${name}-0a.js`,
  source: modulePaths.map(code).join('\n'),
  metadata: { isAsync, modulePaths, requires: isAsync ? [] : ['js/__common-0a.js'] },
});
/** As the bundler leaves it: all that two lazy pieces share, the lazy piece "leads/View" too, loads at the start. */
const bundled = [
  file('index', false, ['index']),
  file('__common', false, ['Button', 'Row', 'Form', 'Field', 'leads/View']),
  file('Home', true, ['home/Home']),
  file('List', true, ['leads/List']),
  file('Login', true, ['auth/Login']),
];

const graph = {
  dependencies: new Map(
    paths.map((path) => {
      const sources = app[path]!.map((need): [string, Source] => {
        const lazy = need.endsWith('?');
        return [
          need,
          { absolutePath: need.replace('?', ''), data: { data: lazy ? { asyncType: 'async' } : {} } },
        ];
      });
      return [path, { dependencies: new Map(sources) }];
    }),
  ),
};
const files = splitCommon({
  artifacts: bundled,
  graph,
  idOf,
  start: ['home/Home'],
  signIn: ['auth/Login'],
  featureOf: (path) => path.split('/')[0]!,
});

/** Loads the files that the table names for a piece into an empty page and runs it; answers the modules there. */
function open(piece: string) {
  const table = files.find(({ filename }) => filename.includes('__pieces'))!.source;
  const pieces = runInNewContext(table) as {
    files: string[];
    needs: Record<string, number[]>;
  };
  const defined = new Map<number, [(...given: unknown[]) => void, number[]]>();
  const define = (run: () => void, id: number, needs: number[]) => defined.set(id, [run, needs]);
  for (const index of pieces.needs[idOf(piece)]!) {
    const { source } = files.find(({ filename }) => `/${filename}` === pieces.files[index])!;
    runInNewContext(source, { __d: define });
  }
  const load = (id: number) => {
    const [run, needs] = defined.get(id) ?? [];
    if (!run) throw new Error(`${paths[id]} is missing`);
    run(null, load, null, null, null, null, needs);
  };
  load(idOf(piece));
  return [...defined.keys()].map((id) => paths[id]);
}

it.each(['home/Home', 'leads/List', 'leads/View', 'auth/Login'])('%s finds all it needs', (piece) => {
  expect(open(piece)).toEqual(expect.arrayContaining(needsOf(piece)));
});

it('fetches nothing of other features for the first screen, and nothing at all before it', () => {
  expect(new Set(open('home/Home'))).toEqual(new Set(['Button', 'home/Home']));
  const atOnce = files.filter(({ metadata }) => !metadata.isAsync);
  expect(atOnce.flatMap(({ source }) => source.match(/__d\(/g) ?? [])).toHaveLength(1);
  expect(atOnce.flatMap(({ metadata }) => metadata.requires)).not.toContain('js/__common-0a.js');
});

it('fetches only its own and the start for the screen that signs in', () => {
  expect(new Set(open('auth/Login'))).toEqual(new Set(['Button', 'Form', 'Field', 'auth/Login']));
});

it('says when a piece of the first screen is no longer one', () => {
  const given = { artifacts: bundled, graph, idOf, featureOf: () => '' };
  expect(() => splitCommon({ ...given, start: ['home/Moved'] })).toThrow('home/Moved');
});
