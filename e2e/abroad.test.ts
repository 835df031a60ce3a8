import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page, Request } from 'playwright-core';

import { mobileOf } from './rows';
import { by, openTool, press } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();

/** Each opens a stored record, corrects one text in it and saves it whole. */
const corrections: Record<string, { as: string; run: (page: Page, text: string) => Promise<unknown> }> = {
  'task plan': {
    as: 'tl',
    run: async (page, text) => {
      await openTool(page, /^Tasks/);
      await press(page, /^Task Plans$/, /^Partner meet,/, /^Edit$/);
      await by('textbox')(page, 'Notes').fill(text);
      await press(page, 'Submit');
    },
  },
  'site visit': {
    as: 'partner',
    run: async (page, text) => {
      await press(page, /^Site Visit,/, /^View All, See/);
      await page
        .getByRole('button', { name: /^Edit / })
        .first()
        .click();
      await by('textbox')(page, /^Customer Name/).fill(text);
      await press(page, 'Save Changes');
    },
  },
  profile: {
    as: 'partner',
    run: async (page, text) => {
      await page.getByRole('tab', { name: 'Profile' }).click();
      await press(page, /^Edit/);
      await page.getByTestId('Profile enter.Address').fill(text);
      await page.getByTestId('Profile tap.save').click();
    },
  },
};

for (const [record, { as, run }] of Object.entries(corrections))
  test(`a ${record} that is corrected abroad goes out with the days and hours that it has in India`, async () => {
    const sent: string[] = [];
    for (const zone of ['Asia/Kolkata', 'Asia/Dubai', 'America/New_York']) {
      const page = await world.openPhone({ as: mobileOf(as), size: 'small', zone });
      const text = `Seen from ${zone.replaceAll(/\W|_/g, ' ')}`;
      const isSave = (request: Request) => Boolean(request.postData()?.includes(text));
      const save = page.waitForRequest(isSave, { timeout: 60_000 });
      await run(page, text);
      const { variables } = (await save).postDataJSON() as { variables: object };
      sent.push(JSON.stringify(variables).replaceAll(text, ''));
      await page.context().close();
    }
    assert.deepEqual(sent, [sent[0], sent[0], sent[0]]);
  });
