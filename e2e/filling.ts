// Fills in whatever a screen lets its user fill in, and tells what stands there.
/* oxlint-disable no-await-in-loop -- a user fills one field after the other */
import type { Locator, Page } from 'playwright-core';

type Field = {
  kind: 'text' | 'tick' | 'choice' | 'select';
  /** Its caption; with a number where an earlier one has the same. */
  name: string;
  value: string;
  /** Finds it as long as it stands. */
  mark: string;
  isLocked: boolean;
  /** A text of nothing but digits. */
  digits: boolean;
  /** The longest text that it takes; -1 for any. */
  length: number;
};

/** Runs in the page. A search is no entry; files and secrets do not outlast the app. */
function readFields(): Field[] {
  const names = new Map<string, number>();
  const all = 'input, textarea, [role=checkbox], [role=radio], [aria-expanded]';
  return [...document.querySelectorAll<HTMLInputElement>(all)].flatMap((node, at) => {
    const isSeen = node.checkVisibility({ visibilityProperty: true });
    if (!isSeen || node.closest('[aria-hidden=true], [inert], [role=alert]')) return [];
    if (/^(password|file|search)$/.test(node.type)) return [];
    const role = node.role ?? node.type;
    // Choices side by side are one field: the first of them stands for all.
    const group = role === 'radio' ? (node.closest('[role=radiogroup]') ?? node.parentElement!) : undefined;
    if (group && group.querySelector('[role=radio]') !== node) return [];
    const ids = node.getAttribute('aria-labelledby')?.split(' ') ?? [];
    const words = ids.map((id) => document.getElementById(id)?.textContent).join(' ');
    const label = (group?.ariaLabel || node.ariaLabel || words || node.placeholder || '').trim();
    if (/search/i.test(label)) return [];
    // Of all that opens something, a select says its caption and then what it holds.
    const isOpener = node.ariaExpanded !== null;
    // Its box holds the cross that takes a choice back, too.
    const above = node.previousElementSibling ?? node.parentElement?.previousElementSibling;
    const caption = isOpener ? above?.textContent?.trim() : label;
    if (isOpener && !(caption && label.startsWith(`${caption}, `))) return [];

    const kind = isOpener ? 'select' : group ? 'choice' : /checkbox|switch/.test(role) ? 'tick' : 'text';
    const name = caption || kind;
    const before = names.get(name) ?? 0;
    names.set(name, before + 1);
    const held = {
      text: node.value,
      tick: String(node.matches('[aria-checked=true], :checked')),
      choice: group?.querySelector('[aria-checked=true]')?.ariaLabel ?? '',
      select: node.innerText.trim(),
    };
    const own = (group ?? node) as HTMLElement;
    own.dataset.mark ??= `${at} ${Math.random()}`;
    return {
      kind,
      name: before ? `${name} (${before + 1})` : name,
      value: held[kind],
      mark: own.dataset.mark,
      isLocked: node.disabled || node.readOnly || node.ariaDisabled === 'true',
      digits: /numeric|decimal|tel/.test(node.inputMode) || /number|tel|range/.test(node.type),
      length: node.maxLength,
    };
  });
}

export const fieldsOn = (page: Page) => page.evaluate(readFields);

const free = ':not([aria-selected=true], [aria-checked=true], [aria-disabled=true], [disabled])';
const fresh = ':not([data-mark], [data-mark] *)';
/** What a select brings: entries, the days of a calendar, or a time. What stood there before has a mark. */
const offered = [
  ...['option', 'radio', 'checkbox'].map((role) => `[role=${role}]${fresh}`),
  ...['[aria-selected]', '[type=time]'].map((part) => `[data-testid=dateTimePicker] ${part}`),
].join();

/** Wherever the page is scrolled to. */
const tap = (place: Locator) => place.dispatchEvent('click');

/** Takes the first entry that is not chosen yet. */
async function choose(page: Page, select: Locator, settle: () => Promise<void>) {
  await tap(select);
  await settle();
  const entries = page.locator(offered).and(page.locator(free)).filter({ visible: true });
  const [entry] = await entries.elementHandles();
  if ((await entry?.getAttribute('type')) === 'time') {
    await entry!.fill('10:30');
    await tap(page.getByRole('button', { name: 'Done' }).last());
  } else await entry?.dispatchEvent('click');
  if (entry && (await entry.getAttribute('role')) !== 'checkbox') return entry.waitForElementState('hidden');
  // What is empty stays open, and so does a list from which several can be taken.
  await page.keyboard.press('Escape');
  // It can be a screen of its own.
  if (!(await select.isVisible())) await tap(page.getByRole('button', { name: 'Go back' }).last());
  return settle();
}

function textFor({ digits, length }: Field, at: number) {
  if (!digits) return `Meenakshi Sundaralingam ${String.fromCodePoint(96 + at)}`;
  if (length > 0 && length < 5) return `${20 + at}`;
  return length > 6 ? `${9_876_501_200 + at}` : `${600_000 + at}`;
}

async function enter(page: Page, field: Field, at: number, settle: () => Promise<void>) {
  const own = page.locator(`[data-mark="${field.mark}"]`);
  if (field.kind === 'text') return own.fill(textFor(field, at));
  if (field.kind === 'select') return choose(page, own, settle);
  if (field.kind === 'tick') return tap(own);
  const other = own.locator(`[role=radio]${free}`).first();
  if (await other.count()) await tap(other);
}

/** Of many alike a few do. */
const MOST = 40;

/** Enters something into every field. Choices come first: they bring and take others. */
export async function fillIn(page: Page, settle: () => Promise<void>) {
  const dialogs = page.locator('[aria-modal=true]').filter({ visible: true });
  const open = await dialogs.count();
  const done = new Set<string>();
  for (let isQuiet = false; ;) {
    const left = (await fieldsOn(page)).filter(({ name, isLocked }) => !isLocked && !done.has(name));
    const field = done.size < MOST ? (left.find(({ kind }) => kind !== 'text') ?? left[0]) : undefined;
    if (field) {
      done.add(field.name);
      await enter(page, field, done.size, settle);
      // It may have led to a question.
      if ((await dialogs.count()) > open) await page.keyboard.press('Escape');
    } else {
      if (isQuiet) return;
      // A box that is left shows what counts, and a choice may bring the next page.
      await page.evaluate(() => (document.activeElement as HTMLElement | null)?.blur());
      await settle();
    }
    isQuiet = !field;
  }
}

/** Runs in the page, as a text: nothing is saved, so that no screen finds what another has left. */
export const refuseSaves = `{
  const send = fetch;
  fetch = (address, options) =>
    /"query":"mutation/.test(options?.body)
      ? Promise.resolve(Response.json({ data: null, errors: [{ message: 'ERR_SERVER' }] }))
      : send(address, options);
}`;
