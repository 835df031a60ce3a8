// `node scripts/run.mjs <script> …`: installs what is missing, then runs scripts/<script>.ts.
import { spawn } from 'node:child_process';
import { join } from 'node:path';

import { findChromium, installPackages, root } from './setup.mjs';

const [script, ...args] = process.argv.slice(2);
installPackages();
if (['test', 'look', 'bench'].includes(script)) process.env.CHROMIUM = findChromium({ install: true });

const child = spawn(process.execPath, ['--import', 'tsx', join(root, 'scripts', `${script}.ts`), ...args], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
child.on('exit', (code) => process.exit(code ?? 1));
