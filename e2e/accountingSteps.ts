import type { Page } from 'playwright-core';

import type { World } from './harness';
import { mobileOf } from './rows';
import { button, text } from './steps';

export const exactly = (name: string) => ({ name, exact: true });
export const back = (page: Page) => button(page, /^Back$/).click();
export const cards = (page: Page, words: string | RegExp) =>
  page.getByTestId('approval').filter({ hasText: words });

/** A new phone, from home to one area of the accounts. */
export async function openAccounts(world: World, key: string, area: RegExp) {
  const page = await world.openPhone({ as: mobileOf(key), size: 'small' });
  await button(page, /^Account/).click();
  await button(page, area).click();
  return page;
}

export async function choose(page: Page, field: RegExp, option: RegExp, search?: string) {
  await button(page, field).last().click();
  if (search) await page.getByPlaceholder(/^Search/).fill(search);
  await page.getByRole('option', { name: option }).first().click();
  await page.getByRole('option').first().waitFor({ state: 'hidden' });
}

/** Takes one step for the queue's first card with these words. */
export async function decide(page: Page, words: string | RegExp, step: string, message: string) {
  await cards(page, words).first().getByRole('button', exactly(step)).click();
  await page.getByRole('dialog').getByRole('button', exactly(step)).click();
  await text(page, message).waitFor();
  await page.getByRole('dialog', { name: step }).waitFor({ state: 'hidden' });
}

/** A new vendor is verified and then approved, each by somebody else. */
export async function approveVendor(world: World, VendorName: string) {
  const verifier = await openAccounts(world, 'admin', /^Approvals,/);
  await decide(verifier, VendorName, 'Verify', 'Vendor verified');
  await verifier.close();
  const approver = await openAccounts(world, 'superadmin', /^Approvals,/);
  await decide(approver, VendorName, 'Approve', 'Vendor approved');
  await approver.close();
}

export async function uploadPaper(page: Page) {
  await button(page, 'Click to Select File').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, /^Document$/).click();
  await (
    await chooser
  ).setFiles({ name: 'paper.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await button(page, 'Upload Document').click();
  await text(page, 'Document uploaded successfully').waitFor();
  await button(page, 'Click to Select File').waitFor();
}
