import { escapeHtml, html, type Reply } from './web';

/** HTML whose values were escaped. Only `markup` makes it. */
class Markup {
  constructor(readonly text: string) {}
}
export type { Markup };

type Value = Markup | string | number | false | null | undefined | readonly Value[];

function write(value: Value): string {
  if (value instanceof Markup) return value.text;
  if (value === false || value === null || value === undefined) return '';
  return typeof value === 'object' ? value.map(write).join('') : escapeHtml(String(value));
}

/** A template whose values are escaped, unless they are markup themselves. */
export const markup = (texts: TemplateStringsArray, ...values: Value[]) =>
  new Markup(texts.map((text, at) => text + write(values[at])).join(''));

/** What a page tells the app; a text stands for `{ type }`. */
type Message = string | Record<string, unknown>;

export interface PageField {
  name: string;
  label: string;
  type?: 'text' | 'tel' | 'email' | 'number' | 'date';
  value?: string;
  required?: boolean;
}

type PageButton = { label: string; quiet?: boolean } &
  /** Sends the fields by POST to the page's own address, with this value as `action`. */
  ({ action: string } | { tells: Message } | { link: string });

export interface Page {
  /** Whose page it is: the insurer, the bank, the store. */
  site: string;
  title: string;
  /** Puts a mark above the title. */
  outcome?: 'success' | 'failure';
  text?: string;
  /** Rupees, shown large. */
  amount?: number;
  /** Labels with their values; those without a value are left out. */
  facts?: Record<string, string | number | null | undefined>;
  content?: Markup;
  fields?: PageField[];
  buttons?: PageButton[];
  /** Told to the app as soon as the page shows. */
  tells?: Message[];
  status?: number;
}

const style = markup`<style>
  * { box-sizing: border-box; }
  body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #26263a; background: #f6f7fc; overflow-wrap: anywhere; }
  header { padding: 14px 20px; background: #3b3085; color: #fff; font-weight: 600; }
  main { max-width: 560px; margin: 0 auto; padding: 20px 16px 40px; }
  h1 { margin: 0 0 8px; font-size: 22px; line-height: 1.3; }
  p { margin: 8px 0; color: #55556d; }
  a { color: #4930d4; }
  img, video { width: 100%; border-radius: 12px; }
  section, article, dl { margin: 16px 0; padding: 16px; border-radius: 16px; background: #fff; }
  dl { padding-block: 4px; }
  dl div { display: flex; justify-content: space-between; gap: 16px; padding: 10px 0; font-size: 15px; }
  dl div + div { border-top: 1px solid #ececf5; }
  dt { flex: none; max-width: 50%; color: #55556d; }
  dd { margin: 0; font-weight: 600; text-align: right; }
  label { display: block; margin: 12px 0; font-size: 14px; color: #55556d; }
  input, button, .button { display: block; width: 100%; min-height: 48px; padding: 11px 14px; border-radius: 12px; font: 16px/1.5 system-ui, sans-serif; }
  input { margin-top: 4px; border: 1px solid #c9c9dd; }
  button, .button { margin-top: 12px; border: 1px solid #3b3085; background: #3b3085; color: #fff; font-weight: 600; text-align: center; text-decoration: none; cursor: pointer; }
  .quiet { background: none; color: #3b3085; }
  .amount { font-size: 32px; font-weight: 700; color: #3b3085; }
  .mark { width: 64px; margin: 16px auto; border-radius: 50%; font-size: 32px; line-height: 64px; color: #fff; text-align: center; }
  .mark ~ h1, .mark ~ p { text-align: center; }
  .success { background: #1d9a5b; }
  .failure { background: #d23c3c; }
</style>`;

/** A phone's web view has a bridge to the app; the browser's frame has its parent. */
const script = markup`<script>
  function tell(message) {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(message);
    else if (parent !== window) parent.postMessage(message, '*');
  }
  document.querySelectorAll('[data-tells]').forEach(function (element) {
    if (element.hidden) tell(element.dataset.tells);
    else element.onclick = function () { tell(element.dataset.tells); };
  });
</script>`;

const told = (message: Message) => JSON.stringify(typeof message === 'string' ? { type: message } : message);

function drawButton(button: PageButton): Markup {
  const { label, quiet } = button;
  const look = quiet ? 'quiet' : '';
  if ('tells' in button)
    return markup`<button type="button" class="${look}" data-tells="${told(button.tells)}">${label}</button>`;
  if ('action' in button)
    return markup`<button class="${look}" name="action" value="${button.action}" ${quiet && 'formnovalidate'}>${label}</button>`;
  const isSafe = /^(https?:|tel:|mailto:|\/)/i.test(button.link);
  return markup`<a class="button ${look}" href="${isSafe ? button.link : '#'}">${label}</a>`;
}

const drawField = ({ name, label, type = 'text', value, required }: PageField) =>
  markup`<label>${label}<input name="${name}" type="${type}" value="${value}" ${required && 'required'}></label>`;

const rupees = (amount: number) =>
  `₹${amount.toLocaleString('en-IN', { minimumFractionDigits: amount % 1 ? 2 : 0, maximumFractionDigits: 2 })}`;

/** A page that stands in for somebody else's site. It needs no storage: the browser's frame has none. */
export function page({ site, title, outcome, text, amount, content, status, ...lists }: Page): Reply {
  const facts = Object.entries(lists.facts ?? {}).filter(([, value]) => value || value === 0);
  const whole = markup`<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title>${style}</head>
<body><header>${site}</header><main>
${outcome && markup`<div class="mark ${outcome}" aria-hidden="true">${outcome === 'success' ? '✓' : '!'}</div>`}
<h1>${title}</h1>
${text && markup`<p>${text}</p>`}
${amount !== undefined && markup`<p class="amount">${rupees(amount)}</p>`}
${facts.length > 0 && markup`<dl>${facts.map(([label, value]) => markup`<div><dt>${label}</dt><dd>${value}</dd></div>`)}</dl>`}
${content}
<form method="post">${lists.fields?.map(drawField)}${lists.buttons?.map(drawButton)}</form>
${lists.tells?.map((message) => markup`<i hidden data-tells="${told(message)}"></i>`)}
</main>${script}</body>
</html>`;
  return html(whole.text, status);
}
