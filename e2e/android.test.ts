import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openAndroid } from './android';

for (const [who, as, expected] of [
  ['nobody', undefined, 'Existing User'],
  ['a partner', '9000000007', 'Quick Actions'],
] as const) {
  test(`the Android release starts for ${who}`, async () => {
    const phone = await openAndroid({ as });
    try {
      assert.ok(phone.texts().includes(expected), phone.texts().join(' | '));
      assert.deepEqual(phone.errors, []);
    } finally {
      await phone.close();
    }
  });
}
