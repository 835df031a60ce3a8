import assert from 'node:assert/strict';
import { test } from 'node:test';

import { exportApp } from '../scripts/build';
import { openRoute, openWorld } from './harness';

test('a build with a scrambler key signs in, and nothing it sends can be read', async () => {
  const key = 'q9-Lm!x';
  const staticDir = await exportApp(
    'web',
    { EXPO_PUBLIC_TEST_HOOKS: 'true', EXPO_PUBLIC_SCRAMBLER_KEY: key },
    'scrambled',
  );
  const world = await openWorld({ key, staticDir });
  try {
    const page = await world.openPhone({ as: '9000000007', language: 'ta' });
    const sent: string[] = [];
    page.on('request', (request) => {
      if (request.url().endsWith('/graphql')) sent.push(request.postData() ?? '');
    });
    await openRoute(page, 'Profile');
    await page.getByRole('heading', { name: 'Asha Natarajan' }).waitFor();
    assert.ok(sent.length > 0);
    assert.ok(sent.every((body) => /^[A-Za-z0-9+/=]+$/.test(body)));
  } finally {
    await world.close();
  }
});
