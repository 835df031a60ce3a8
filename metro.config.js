const { writeFileSync } = require('node:fs');
const { join, relative } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const { withFewerGlyphs } = require('./bundler/fewerGlyphs');
const { withSplitWeb } = require('./bundler/splitWeb');

const config = getDefaultConfig(__dirname);

// The values of `EXPO_PUBLIC_…` are written into the code: a build with other values must not find the old one.
const given = Object.keys(process.env).filter((name) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = [
  config.cacheVersion,
  ...given.sort().map((name) => `${name}=${process.env[name]}`),
].join(' ');

// The GraphQL client needs a small part of two large libraries; `src/graphql/rxjs.test.ts` watches that it suffices.
const toolkit = join(__dirname, 'node_modules/@reduxjs/toolkit/dist');
const smaller = {
  rxjs: join(__dirname, 'src/graphql/rxjs.ts'),
  graphql: 'graphql/language',
  // Left to themselves, these two bring the first one along twice.
  '@reduxjs/toolkit': join(toolkit, 'redux-toolkit.modern.mjs'),
  '@reduxjs/toolkit/query': join(toolkit, 'query/rtk-query.modern.mjs'),
};
config.resolver.resolveRequest = withFewerGlyphs(__dirname, (context, name, platform) =>
  context.resolveRequest(context, Object.hasOwn(smaller, name) ? smaller[name] : name, platform),
);

// A module runs when something of it is first used, not when it is imported: most of them never run before the
// first screen stands.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// `npm run bench` says by these names where the modules come from that run before the first screen.
if (process.env.MODULE_NAMES) {
  const makeIds = config.serializer.createModuleIdFactory;
  config.serializer.createModuleIdFactory = () => {
    const idOf = makeIds();
    const names = {};
    process.on('exit', () => writeFileSync(process.env.MODULE_NAMES, JSON.stringify(names)));
    return (path) => {
      const id = idOf(path);
      names[id] = relative(__dirname, path);
      return id;
    };
  };
}

const inSource = (path) => join(__dirname, 'src', path);

module.exports = withSplitWeb(config, {
  start: ['session/init.ts', 'navigation/RootTree.tsx', 'screens/home/Dashboard.tsx'].map(inSource),
  signIn: ['screens/auth/Login.tsx'].map(inSource),
  featureOf: (path) => /^src\/screens\/(\w+)/.exec(relative(__dirname, path))?.[1] ?? 'frame',
});
