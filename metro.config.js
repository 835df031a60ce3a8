const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The values of `EXPO_PUBLIC_…` are written into the code: a build with other values must not find the old one.
const given = Object.keys(process.env).filter((name) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = [
  config.cacheVersion,
  ...given.sort().map((name) => `${name}=${process.env[name]}`),
].join(' ');

// The GraphQL client needs a small part of two large libraries; `src/graphql/rxjs.test.ts` watches that it suffices.
const smaller = { rxjs: join(__dirname, 'src/graphql/rxjs.ts'), graphql: 'graphql/language' };
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, Object.hasOwn(smaller, name) ? smaller[name] : name, platform);

// `npm run bench` asks how many modules stand between the start and the first screen:
// those that the entry reaches without an `import()`.
if (process.env.COUNT_MODULES) {
  config.serializer.experimentalSerializerHook = (graph) => {
    const seen = new Set();
    const next = [...graph.entryPoints];
    while (next.length) {
      const path = next.pop();
      if (seen.has(path)) continue;
      seen.add(path);
      for (const { absolutePath, data } of graph.dependencies.get(path)?.dependencies.values() ?? []) {
        if (absolutePath && !data.data.asyncType) next.push(absolutePath);
      }
    }
    mkdirSync(join(__dirname, '.cache'), { recursive: true });
    writeFileSync(join(__dirname, '.cache/start-modules.txt'), [...seen].join('\n'));
  };
}

module.exports = config;
