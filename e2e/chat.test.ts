import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { openRoute } from './harness';
import { shareWorld } from './world';

const world = await shareWorld();

const [leader, partner, customer] = ['9000000004', '9000000007', '9000000014'] as const;

const callFor = (Mobile: string) => {
  const { core } = world.platform;
  const user = core.db.find('User', { Mobile });
  assert(user);
  return core.callFor(user);
};

/** The partner's lead with the newest conversation. */
function newestTalk() {
  const { db } = world.platform.core;
  const own = new Set(
    db.where('Lead', { ReferrerId: db.find('User', { Mobile: partner })?.Id }).map(({ Id }) => Id),
  );
  const entries = db.all('ChatEntry').filter(({ TypeId }) => own.has(TypeId ?? ''));
  const [last] = entries.toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? ''));
  return last?.TypeId ?? '';
}

/** A phone whose home screen is there. */
async function signIn(as: string) {
  const page = await world.openPhone({ as });
  await page.getByRole('button', { name: /^Notifications/ }).waitFor();
  return page;
}

const write = async (page: Page, text: string) => {
  await page.getByRole('textbox', { name: 'Text message' }).fill(text);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
};

test('two people talk about a lead, with a file', async () => {
  const leadId = newestTalk();
  const [asha, nandini] = await Promise.all([partner, leader].map(signIn));
  assert(asha && nandini);
  for (const page of [asha, nandini]) {
    await openRoute(page, 'Chat', {
      type: 'lead',
      leadId,
      product: 'Loan',
      suggestions: ['asha', 'nandini'],
    });
  }
  await asha.getByRole('textbox', { name: 'Text message' }).fill('Please check @nan');
  await asha.getByRole('option', { name: 'nandini' }).click();
  await asha.getByRole('button', { name: 'Send', exact: true }).click();
  await nandini.getByText('Please check @nandini').waitFor();

  const picker = nandini.waitForEvent('filechooser');
  await nandini.getByRole('button', { name: 'Attach a file' }).click();
  const body = '%PDF-1.4 a small one';
  await (
    await picker
  ).setFiles({ name: 'Sanction & terms.pdf', mimeType: 'application/pdf', buffer: Buffer.from(body) });
  await nandini.getByRole('button', { name: 'Remove Sanction & terms.pdf' }).waitFor();
  await write(nandini, 'Here it is');
  await asha.getByText('Sanction terms.pdf').waitFor();
  const File = world.platform.core.db.find('ChatEntry', { Text: 'Here it is' })?.File;
  const stored = await fetch(
    `${world.platform.url}store/chat/lead/${leadId}/${encodeURIComponent(File ?? '')}`,
  );
  assert.equal(await stored.text(), body);
  await Promise.all([asha, nandini].map((page) => page.context().close()));
});

test('a live message reaches badge, inbox and conversation', async () => {
  const { db } = world.platform.core;
  const ReferrerId = db.find('User', { Mobile: customer })?.Id;
  const leadId = db.find('Lead', { ReferrerId })?.Id;
  const latha = await signIn(customer);
  const asha = await signIn(partner);
  await latha.getByRole('button', { name: 'Chats', exact: true }).waitFor();
  await openRoute(asha, 'Chat', { type: 'lead', leadId });
  await write(asha, 'Your card is approved');
  await latha.getByRole('button', { name: 'Chats, 1 unread' }).click();
  await latha.getByRole('button', { name: /Your card is approved.*unread/ }).click();
  await latha.getByRole('button', { name: 'Track' }).waitFor();
  await write(latha, 'Thank you!');
  await asha.getByText('Thank you!').waitFor();
  await latha.getByRole('button', { name: 'Back' }).last().click();
  await latha.getByRole('textbox', { name: 'Text message' }).waitFor({ state: 'detached' });
  await latha.getByRole('button', { name: 'Back' }).last().click();
  await latha.getByRole('button', { name: 'Chats', exact: true }).waitFor();
  await Promise.all([asha, latha].map((page) => page.context().close()));
});

test('a live alert reaches badge, inbox and the lead behind it', async () => {
  const leadId = newestTalk();
  const asha = await signIn(partner);
  const bell = asha.getByRole('button', { name: /^Notifications, \d+ unread/ });
  await bell.waitFor();
  const earlier = await bell.getAttribute('aria-label');
  const { db, graph } = world.platform.core;
  const name = db.get('Contact', db.get('Lead', leadId)?.ContactId)?.FullName ?? '';
  const query = 'mutation ($Input: Map) { UpdateMyLead(Input: $Input) { Id } }';
  await graph.run({ query, variables: { Input: { Id: leadId, Status: 'Disbursed' } } }, callFor(leader));
  const now = earlier?.replace(/\d+/, (count) => String(Number(count) + 1));
  await asha.getByRole('button', { name: now }).click();
  await asha.getByRole('button', { name: /is now "Disbursed", unread/ }).click();
  await asha.getByText(name).filter({ visible: true }).first().waitFor();
  await asha.context().close();
});

test('what is written without a connection arrives once, and nothing that came meanwhile is missing', async () => {
  const leadId = newestTalk();
  const { db } = world.platform.core;
  const asha = await signIn(partner);
  await openRoute(asha, 'Chat', { type: 'lead', leadId });
  await write(asha, 'Before the tunnel');
  await asha.getByLabel('Sent', { exact: true }).last().waitFor();

  await world.control('offline', { on: true });
  await write(asha, 'In the tunnel');
  await asha.getByLabel('Waiting').waitFor();
  await asha.getByText('Connecting…').waitFor();
  const SenderId = db.find('User', { Mobile: leader })?.Id;
  await world.control('record', {
    type: 'ChatEntry',
    values: { Type: 'lead', TypeId: leadId, SenderId, Text: 'Missed you', SentAt: new Date().toISOString() },
  });
  await world.control('offline', { on: false });

  await asha.getByText('Missed you').waitFor();
  await asha.getByLabel('Waiting').waitFor({ state: 'detached' });
  await asha.getByText('Connecting…').waitFor({ state: 'detached' });
  assert.equal(await asha.getByText('In the tunnel').count(), 1);
  assert.equal(db.where('ChatEntry', { Text: 'In the tunnel' }).length, 1);
  await asha.context().close();
});
