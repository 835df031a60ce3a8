import type { Page } from 'playwright-core';

import { button, openMenu } from './steps';

export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** From home into the advisor's workspace, and on to one of its tabs. */
export async function openWorkspace(page: Page, tabName?: string) {
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Advisor Workspace/).click();
  await tab(page, 'Performance').waitFor();
  if (tabName) await tab(page, tabName).click();
}
