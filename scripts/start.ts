import { spawn } from 'node:child_process';
import { createServer } from 'node:net';

import { signIns, startPlatform } from '../local-platform/server';
import { root, run } from './build';

const freePort = (wanted: number): Promise<number> =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(freePort(wanted + 1)));
    probe.listen(wanted, '127.0.0.1', () => probe.close(() => resolve(wanted)));
  });

const platformPort = await freePort(4000);
const port = await freePort(8081);
const { CI: _, ...env } = process.env;
// Started without a shell between, so that it ends with this program.
const expo = ['node_modules/expo/bin/cli', 'start', '--port', String(port)];
const metro = spawn(process.execPath, expo, {
  cwd: root,
  stdio: ['ignore', 'pipe', 'inherit'],
  env: {
    ...env,
    EXPO_PUBLIC_BASE_URL: `http://127.0.0.1:${platformPort}/`,
    EXPO_PUBLIC_TEST_HOOKS: 'true',
    // All screens in one piece. One by one, each would be built when it is first opened, with a copy of what it shares.
    EXPO_NO_METRO_LAZY: '1',
  },
});
// What every page says as it loads: the one-time passwords would be lost among it.
const chatter = /^.*(Running application "[^]*?Performance.*|DevTools.*|Bundled \d+ms.*)\n/gm;
metro.stdout.on('data', (chunk: Buffer) => {
  const text = chunk.toString().replaceAll(chatter, '');
  if (/error|warn|\bLOG\b/i.test(text)) process.stdout.write(text);
});
metro.on('exit', (code) => process.exit(code ?? 0));
// It would finish what it is building before it listened.
process.on('exit', () => metro.kill('SIGKILL'));
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(0));

console.log('Building the app for the browser; the first time takes a minute …');
const [platform] = await Promise.all([
  startPlatform({ port: platformPort }),
  run('npx', ['tsx', 'scripts/schema.ts']),
]);
const address = `http://localhost:${port}`;
for (let ready = false; !ready;) {
  await new Promise((resolve) => setTimeout(resolve, 500));
  ready = await fetch(address).then(
    (answer) => answer.ok,
    () => false,
  );
}
// The app is built when its script is asked for: now, so that the browser does not wait for it.
const page = await (await fetch(address)).text();
const script = /src="(\/[^"]+\.bundle[^"]*)"/.exec(page)?.[1];
if (script) await fetch(address + script.replaceAll('&amp;', '&')).then((answer) => answer.arrayBuffer());

const people = signIns.map(({ mobile, key, title, name }) => [mobile, key, title, name]);
const widths = [0, 1, 2].map((column) => Math.max(...people.map((person) => person[column]!.length)));
const ports = [port, new URL(platform.url).port].map((own) => `adb reverse tcp:${own} tcp:${own}`);
console.log(`
The app:       ${address}
The platform:  ${platform.url}

An Android phone on a cable:
  ${ports.join(' && ')}
  npm run android -- --port ${port}

Sign in with one of these numbers; each one-time password is printed here as it is sent.
${people.map((person) => `  ${person.map((text, column) => text.padEnd(widths[column] ?? 0)).join('  ')}`).join('\n')}
`);
