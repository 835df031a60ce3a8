import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openAndroid } from './android';

test('the Android release starts, and asks a visitor to sign in', async () => {
  const phone = await openAndroid();
  try {
    await phone.see('Existing User');
    assert.deepEqual(phone.scaled(), [], 'every text keeps its designed size');
    assert.deepEqual(phone.errors, []);
  } finally {
    await phone.close();
  }
});

test('the Android release opens a partner’s screens', async () => {
  const phone = await openAndroid({ as: '9000000007' });
  try {
    await phone.see('Quick Actions');
    for (const [route, text] of [
      ['MyLeads', 'View Lead'],
      ['Profile', 'Asha Natarajan'],
      ['Pos', 'My Leads'],
    ] as const) {
      phone.open(route);
      // oxlint-disable-next-line no-await-in-loop -- one screen after the other
      await phone.see(text);
    }
    assert.deepEqual(phone.errors, []);
  } finally {
    await phone.close();
  }
});
