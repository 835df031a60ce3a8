const { createHash } = require('node:crypto');

/** Smaller groups are not worth a request of their own. */
const SMALL = 20_000;

const isLazy = (dependency) => !!dependency.data.data.asyncType;

/** Modules by identifier. A file is a run of `__d(factory, id, dependencies);`, one after the other. */
function readModules(source) {
  const modules = new Map();
  for (const code of source.split(/\n(?=__d\()/)) {
    const id = /,(\d+),(?:\[[^[\]]*\]|\{[^{}]*(?:\{[^{}]*\})?\})\);?\s*$/.exec(code)?.[1];
    if (id) modules.set(Number(id), code);
  }
  return modules;
}

/** The modules that stand when the given ones have run: all that they import, except through `import()`. */
function reach(graph, paths) {
  const seen = new Set(paths);
  for (const path of seen) {
    for (const dependency of graph.dependencies.get(path)?.dependencies.values() ?? []) {
      if (dependency.absolutePath && !isLazy(dependency)) seen.add(dependency.absolutePath);
    }
  }
  return seen;
}

/**
 * The bundler puts everything that two lazy pieces share into one file, which loads at the start and grows with
 * every screen. This takes that file apart by who needs its modules, and leaves in its place the table from which
 * `loadPiece` knows what to fetch. `start` are the lazy pieces that the home needs, and `signIn` those that the
 * first screen of somebody signed out needs besides.
 */
function splitCommon({ artifacts, graph, idOf, start, signIn = [], featureOf }) {
  const common = artifacts.find(
    ({ type, filename }) => type === 'js' && /\/__common-\w+\.js$/.test(filename),
  );
  // The source maps of the bundler would no longer fit.
  if (!common || artifacts.some(({ type }) => type === 'map')) return artifacts;
  const codes = readModules(common.source);
  const pathOf = new Map([...graph.dependencies.keys()].map((path) => [idOf(path), path]));

  const lazy = new Map();
  for (const { dependencies } of graph.dependencies.values()) {
    for (const dependency of dependencies.values()) {
      const path = dependency.absolutePath;
      if (path && isLazy(dependency) && !lazy.has(path)) lazy.set(path, reach(graph, [path]));
    }
  }

  const lost = [...start, ...signIn].find((path) => !lazy.has(path));
  if (lost) throw new Error(`${lost} is not loaded with import(): the list of start pieces is out of date`);

  const users = new Map([...codes.keys()].map((id) => [pathOf.get(id), new Set()]));
  for (const [piece, needs] of lazy) {
    const user = start.includes(piece) ? 'start' : signIn.includes(piece) ? 'signIn' : featureOf(piece);
    for (const path of needs) users.get(path)?.add(user);
  }
  const groups = new Map();
  for (const [id, code] of codes) {
    const names = users.get(pathOf.get(id));
    const group =
      ['start', 'signIn'].find((name) => names.has(name)) ??
      [...names].sort((a, b) => a.localeCompare(b)).join('-');
    groups.set(group, [...(groups.get(group) ?? []), { path: pathOf.get(id), code }]);
  }
  for (const [group, modules] of groups) {
    const size = modules.reduce((sum, { code }) => sum + code.length, 0);
    if (!group.includes('-') || size >= SMALL) continue;
    groups.delete(group);
    groups.set('shared', [...(groups.get('shared') ?? []), ...modules]);
  }
  return writeFiles({ artifacts, common, groups, lazy, idOf });
}

function writeFiles({ artifacts, common, groups, lazy, idOf }) {
  const named = (name, source) => {
    const hash = createHash('md5').update(source).digest('hex');
    return common.filename.replace(/__common-\w+/, `${name}-${hash}`);
  };
  const added = [...groups].map(([group, modules]) => {
    const source = modules.map(({ code }) => code).join('\n');
    const filename = named(group.includes('-') ? '__shared' : `__${group}`, source);
    const metadata = { ...common.metadata, isAsync: true, modulePaths: modules.map(({ path }) => path) };
    return { ...common, filename, source, metadata };
  });

  const later = [...artifacts.filter(({ type, metadata }) => type === 'js' && metadata.isAsync), ...added];
  const fileOf = new Map(
    later.flatMap(({ metadata }, index) => metadata.modulePaths.map((path) => [path, index])),
  );
  const needs = {};
  for (const [piece, paths] of lazy) {
    const files = new Set([...paths].map((path) => fileOf.get(path)).filter((index) => index !== undefined));
    if (files.size) needs[idOf(piece)] = [...files];
  }
  const table = `webPieces=${JSON.stringify({ files: later.map(({ filename }) => `/${filename}`), needs })};`;
  const tableFile = named('__pieces', table);
  const rename = (filename) => (filename === common.filename ? tableFile : filename);
  return [...artifacts, ...added].map((artifact) => ({
    ...artifact,
    ...(artifact === common && { filename: tableFile, source: table }),
    metadata: { ...artifact.metadata, requires: artifact.metadata.requires?.map(rename) },
  }));
}

/** Lets every web release of a Metro configuration be split that way. */
function withSplitWeb(config, pieces) {
  const serialize = config.serializer.customSerializer;
  config.serializer.customSerializer = Object.assign(async (entry, before, graph, options) => {
    const result = await serialize(entry, before, graph, options);
    if (graph.transformOptions.platform !== 'web' || !result.artifacts) return result;
    const idOf = (path) => options.createModuleId(path, { platform: 'web', environment: 'client' });
    return { ...result, artifacts: splitCommon({ artifacts: result.artifacts, graph, idOf, ...pieces }) };
  }, serialize);

  config.transformer.asyncRequireModulePath = './bundler/loadPiece.js';
  return config;
}

module.exports = { splitCommon, withSplitWeb };
