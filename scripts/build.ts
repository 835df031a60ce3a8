import { spawn } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export const root = join(import.meta.dirname, '..');

// `.env` is for releases. What is built here talks to the local platform, whatever server stands there.
process.env.EXPO_NO_DOTENV = '1';

type Env = Record<string, string>;

/** Runs a command of the project; its output is shown only when it fails (or always, with `show`). */
export function run(command: string, args: string[], env: Env = {}, show = false): Promise<string> {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, { cwd: root, env: { ...process.env, ...env } });
    let output = '';
    const keep = (chunk: Buffer) => {
      output += chunk;
      if (show) process.stdout.write(chunk);
    };
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', reject);
    child.on('exit', (code) =>
      code === 0
        ? resolve(output)
        : reject(new Error(`${command} ${args.join(' ')} failed\n${show ? '' : output}`)),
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

export type Target = 'web' | 'android' | 'ios';

/** Exports the app for one platform into `dist-…`, unless that is newer than every source. */
export async function exportApp(
  target: Target,
  env: Env = {},
  name: string = target,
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
