// What a phone's build holds, read from the native sources that it is built from. A module or a method that none of
// them names is missing on that phone, whatever the package's types say.
import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';

import { root } from '../scripts/build';

export type System = 'android' | 'ios';
/** Whether a module has that member. */
export type Has = (member: string) => boolean;

const { resolve } = createRequire(import.meta.url);
const packageFolder = (name: string) => dirname(resolve(`${name}/package.json`));

const code = { android: /\.(kt|java|cpp|h)$/, ios: /\.(swift|mm?|cpp|h)$/ };
const aside = /(^|\/)(androidTest|test|tests|Tests|FBReactNativeSpec|node_modules|Pods)\//;

const sourcesIn = (folder: string, system: System): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => code[system].test(file) && !aside.test(file))
    .map((file) => readFileSync(join(folder, file), 'utf8'));

type Linked = {
  /** Expo's packages, with "resolve". */
  modules: {
    packageName: string;
    modules?: { class: string }[];
    projects?: { sourceDir: string; modules: { classifier: string }[] }[];
  }[];
  /** Those that are written for React Native, with "react-native-config". */
  dependencies: Record<string, { platforms: { android: { sourceDir: string } } }>;
};

export function autolinked(command: 'resolve' | 'react-native-config', system: System): Linked {
  const script = resolve('expo-modules-autolinking/bin/expo-modules-autolinking');
  const args = [script, command, '--platform', system, '--json'];
  return JSON.parse(execFileSync(process.execPath, args, { cwd: root, encoding: 'utf8' })) as Linked;
}

const naming = (text: string): Has => {
  let words: Set<string> | undefined;
  return (member) => (words ??= new Set(text.match(/\w+/g))).has(member);
};

/** What an Expo module holds, and the properties that its views take. */
type ExpoModule = { has: Has; props: string[] };

/** Expo's modules are classes that name themselves. */
function expoModules(system: System): [string, ExpoModule][] {
  return autolinked('resolve', system).modules.flatMap((given) => {
    const classes = given.modules?.map((module) => module.class) ?? [];
    for (const project of given.projects ?? [])
      classes.push(...project.modules.map(({ classifier }) => classifier.replace(/.*\./, '')));
    const sources = classes.length ? sourcesIn(join(packageFolder(given.packageName), system), system) : [];
    const all = sources.join('\n');
    return classes.map((name): [string, ExpoModule] => {
      const source = sources.find((text) => new RegExp(`class ${name}\\b`).test(text)) ?? '';
      // Written out, or a constant.
      const [, own, constant] = /\bName\((?:"(\w+)"|[\w.]*?(\w+))\)/.exec(source) ?? [];
      const value = constant && new RegExp(`\\b${constant} = "(\\w+)"`).exec(all)?.[1];
      return [own ?? value ?? name, { has: naming(all), props: allIn(all, /\bProp\("(\w+)"/g) }];
    });
  });
}

/** By which name the app asks for a module of React Native that implements the given interface. */
const specified = new Map(
  [
    ...readFileSync(
      join(packageFolder('react-native'), 'React/FBReactNativeSpec/FBReactNativeSpecJSI.h'),
      'utf8',
    ).matchAll(/class JSI_EXPORT (\w+?)(?:Cxx)?Spec .*\n[^"]*kModuleName = "(\w+)"/g),
  ].map(([, spec, name]) => [spec!, name!]),
);

const allIn = (source: string, pattern: RegExp) => [...source.matchAll(pattern)].map(([, found]) => found!);

function namesIn(source: string, system: System): string[] {
  const names = allIn(source, /\b(\w+?)(?:Cxx)?Spec\b/g).flatMap((spec) => specified.get(spec) ?? []);
  if (system === 'android') {
    if (/ReactModule|getName\b|NAME\b/.test(source)) names.push(...allIn(source, /"(\w+)"/g));
    return names;
  }
  names.push(...allIn(source, /RCT_EX\w+_MODULE\((\w+)/g));
  if (source.includes('RCT_EXPORT_MODULE()')) names.push(...allIn(source, /@implementation (?:RCT)?(\w+)/g));
  return names;
}

type Codegen = { codegenConfig?: { ios?: { modulesProvider?: object } } };

/** The modules of React Native itself, and of the packages that are written for it. */
function reactModules(system: System): [string, Has][] {
  const core = packageFolder('react-native');
  const parts = { android: ['ReactAndroid/src/main'], ios: ['React', 'Libraries'] }[system];
  const own = [...parts, 'ReactCommon/react/nativemodule'].flatMap((part) =>
    sourcesIn(join(core, part), system).map((source) => ({
      names: namesIn(source, system),
      has: naming(source),
    })),
  );
  const packages = Object.keys(autolinked('react-native-config', system).dependencies);
  const others = packages.map((name) => {
    const folder = packageFolder(name);
    const { codegenConfig } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8')) as Codegen;
    const sources = readdirSync(folder)
      .filter((part) => (system === 'android' ? /^android$/ : /^(ios|apple)$/).test(part))
      .flatMap((part) => sourcesIn(join(folder, part), system));
    const names = sources.flatMap((source) => namesIn(source, system));
    if (system === 'ios') names.push(...Object.keys(codegenConfig?.ios?.modulesProvider ?? {}));
    return { names, has: naming(sources.join('\n')) };
  });
  return [...own, ...others].flatMap(({ names, has }) => names.map((name): [string, Has] => [name, has]));
}

function read(system: System) {
  const expo = expoModules(system);
  return {
    react: new Map(reactModules(system)),
    expo: new Map(expo.map(([name, { has }]) => [name, has])),
    viewProps: new Map(expo.map(([name, { props }]) => [name, props])),
  };
}
const known = new Map<System, ReturnType<typeof read>>();

export function linkedModules(system: System): ReturnType<typeof read> {
  const linked = known.get(system) ?? read(system);
  known.set(system, linked);
  return linked;
}
