import { spawn } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export const root = join(import.meta.dirname, '..');

// `.env` is for releases. What is built here talks to the local platform, whatever server stands there.
process.env.EXPO_NO_DOTENV = '1';

type Env = Record<string, string>;

/** Runs a command of the project; its output is shown only when it fails. */
export function run(command: string, args: string[], env: Env = {}): Promise<string> {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, { cwd: root, env: { ...process.env, ...env } });
    let output = '';
    const keep = (chunk: Buffer) => {
      output += chunk;
    };
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', reject);
    child.on('exit', (code) =>
      code === 0 ? resolve(output) : reject(new Error(`${command} ${args.join(' ')} failed\n${output}`)),
    );
  });
}

const newest = (path: string): number => {
  if (!existsSync(path)) return 0;
  const stat = statSync(path);
  if (!stat.isDirectory()) return stat.mtimeMs;
  return Math.max(stat.mtimeMs, ...readdirSync(path).map((name) => newest(join(path, name))));
};

const sources = [
  'src',
  'public',
  'assets',
  'index.ts',
  'app.config.ts',
  'package-lock.json',
  'babel.config.js',
  'metro.config.js',
  'bundler',
];

type Phone = 'android' | 'ios';

/** Exports the app for one platform into `dist-…`, unless that is newer than every source. */
export async function exportApp(
  target: 'web' | Phone,
  env: Env,
  name: string,
  options: string[] = [],
): Promise<string> {
  const folder = join(root, `dist-${name}`);
  const stamp = join(folder, '.built');
  const key = JSON.stringify([env, options]);
  const changed = Math.max(...sources.map((path) => newest(join(root, path))));
  if (existsSync(stamp) && statSync(stamp).mtimeMs > changed && readFileSync(stamp, 'utf8') === key)
    return folder;
  console.error(`Building the app for ${name === 'test' ? 'the browser' : target} …`);
  rmSync(folder, { recursive: true, force: true });
  await run('npx', ['expo', 'export', '--platform', target, '--output-dir', `dist-${name}`, ...options], {
    ...env,
    CI: '1',
  });
  writeFileSync(stamp, key);
  return folder;
}

/** The web build that the walks and pictures use: it offers `openRoute(name, params)` to the page. */
export const exportForTests = () => exportApp('web', { EXPO_PUBLIC_TEST_HOOKS: 'true' }, 'test');

/** The script of a phone's app, with the names of its modules: what the walks run. */
export async function exportScript(system: Phone) {
  const names = join(root, `dist-${system}/modules.json`);
  const env = { MODULE_NAMES: names, EXPO_PUBLIC_TEST_HOOKS: 'true' };
  const dist = await exportApp(system, env, system, ['--no-bytecode', '--no-minify']);
  const folder = join(dist, '_expo/static/js', system);
  return {
    script: join(
      folder,
      readdirSync(folder).find((name) => name.endsWith('.js'))!,
    ),
    names,
  };
}

const compiler = `node_modules/hermes-compiler/hermesc/${process.platform === 'darwin' ? 'osx' : 'linux64'}-bin/hermesc`;

/** Shows that the phones' engine takes that script. */
export async function compileScript(system: Phone) {
  const { script } = await exportScript(system);
  await run(compiler, ['-emit-binary', '-O', '-out', `${script}.hbc`, script]);
}
