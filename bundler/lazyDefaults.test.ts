import { transformSync, type PluginItem } from '@babel/core';

const lazyDefaults = require('./lazyDefaults') as PluginItem;

const modules: Record<string, object> = {
  esm: { __esModule: true, default: 'its default', named: 'by name' },
  common: { whole: true },
};

/** Runs a module that the plugin has been over, and notes what it loads. */
function run(source: string) {
  const code = transformSync(source, {
    configFile: false,
    babelrc: false,
    plugins: [lazyDefaults, '@babel/plugin-transform-modules-commonjs'],
  })!.code!;
  const loaded: string[] = [];
  const exports: Record<string, unknown> = {};
  const load = (name: string) => {
    loaded.push(name);
    return modules[name];
  };
  // oxlint-disable-next-line typescript/no-implied-eval -- the module under test
  new Function('require', 'exports', code)(load, exports);
  return { loaded, exports };
}

test('defaults are what they were, also of plain scripts and when they are passed on', () => {
  const { exports } = run(`
    import one, { named } from 'esm';
    import { default as two } from 'common';
    export { default as three } from 'esm';
    export const all = { one, two, named };
  `);
  expect(exports).toEqual({
    all: { one: 'its default', two: { whole: true }, named: 'by name' },
    three: 'its default',
  });
  expect(exports).toHaveProperty('__esModule', true);
});

test('a default that is exported under its own name stays', () => {
  expect(run(`import one from 'esm'; export { one };`).exports.one).toBe('its default');
});
