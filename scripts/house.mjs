// The rules of the house, as a plug-in of the lint.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve, sep } from 'node:path';

const src = resolve(import.meta.dirname, '../src');

/** Folders of `src`, from the ground up. What is not named stands on top. */
const floors = [
  ['settings'],
  ['platform'],
  ['utils'],
  ['theme', 'translations'],
  ['entries'],
  ['graphql'],
  ['session'],
  ['hooks'],
  ['components'],
  ['screens'],
];

const floorOf = (folder) => {
  const floor = floors.findIndex((folders) => folders.includes(folder));
  return floor < 0 ? floors.length : floor;
};
const isTest = (file) => /\.test\.tsx?$|__fixtures__/.test(file);
const placeOf = (path) => relative(src, path).split(sep);

function targetOf(file, source) {
  if (source.startsWith('@/')) return source.slice(2).split('/');
  return source.startsWith('.') ? placeOf(resolve(dirname(file), source)) : undefined;
}

const taken = new Map();

/** The features that a feature takes something from. */
function takenBy(feature) {
  if (!taken.has(feature)) {
    const folder = join(src, 'screens', feature);
    const names = readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((name) => /\.tsx?$/.test(name) && !isTest(name))
      .flatMap((name) => [...readFileSync(join(folder, name), 'utf8').matchAll(/'@\/screens\/(\w+)\//g)]);
    taken.set(feature, new Set(names.map(([, name]) => name)));
  }
  return taken.get(feature);
}

function faultOf(file, source) {
  const [folder, feature] = placeOf(file);
  const [toFolder, toFeature, toRoom] = targetOf(file, source) ?? [];
  if (!toFolder || folder === '..') return undefined;
  if (floorOf(toFolder) > floorOf(folder)) return `"${toFolder}" stands on a higher floor than "${folder}".`;
  if (folder !== 'screens' || toFolder !== 'screens' || toFeature === feature) return undefined;
  if (toRoom !== 'shared' || !source.startsWith('@/'))
    return `Of another feature only "@/screens/${toFeature}/shared/…" may be taken.`;
  if (takenBy(toFeature).has(feature))
    return `"${feature}" and "${toFeature}" take from each other: move the common piece down a floor.`;
}

const imports = {
  create(context) {
    if (isTest(context.filename)) return {};
    const check = ({ source }) => {
      const message = typeof source?.value === 'string' && faultOf(context.filename, source.value);
      if (message) context.report({ node: source, message });
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    };
  },
};

/** What browsers and Node have, but not the phones' engine. */
const lacking =
  /\.toSorted$|^(Object|Map)\.groupBy$|^Array\.fromAsync$|^Intl\.(?!Collator$|NumberFormat$|DateTimeFormat$)/;

const hermes = {
  create(context) {
    if (isTest(context.filename) || placeOf(context.filename)[0] === '..') return {};
    return {
      MemberExpression(node) {
        const name = `${node.object.name ?? ''}.${node.property.name}`;
        if (lacking.test(name)) context.report({ node, message: `Phones have no ${name}.` });
      },
    };
  },
};

const plainColour = (text) =>
  text
    .toLowerCase()
    .replaceAll(' ', '')
    .replace(/^#(.)(.)(.)$/, '#$1$1$2$2$3$3');

/** The theme's colours with the first name of each. */
const named = new Map(
  [...readFileSync(join(src, 'theme/palette.ts'), 'utf8').matchAll(/(\w+): '(.+)'/g)]
    .map(([, name, value]) => [
      plainColour(value),
      /^-?\d/.test(value) ? `shadows.${name}` : `palette.${name}`,
    ])
    .toReversed(),
);

const colours = {
  create(context) {
    const [folder] = placeOf(context.filename);
    if (isTest(context.filename) || folder === '..' || floorOf(folder) <= floorOf('theme')) return {};
    return {
      Literal(node) {
        const name = typeof node.value === 'string' && named.get(plainColour(node.value));
        if (name) context.report({ node, message: `The theme has this: ${name}.` });
      },
    };
  },
};

const inOneLine = (text) => text.replace(/\s+/g, ' ').trim();

/** Every text that has a Tamil one. */
const translated = new Set(
  ['ta.ts', ...readdirSync(join(src, 'translations/tamil')).map((name) => `tamil/${name}`)]
    .flatMap((name) => [
      ...readFileSync(join(src, 'translations', name), 'utf8').matchAll(
        /^\s*(?:(\w+)|'((?:\\.|[^'\\])*)'|"((?:\\.|[^"\\])*)"):/gm,
      ),
    ])
    .map(([, ...forms]) => forms.find(Boolean).replace(/\\(.)/g, (_, sign) => (sign === 'n' ? ' ' : sign)))
    .map((text) => inOneLine(text.replace(/ \((short|term)\)$/, ''))),
);

/** Places whose texts the user reads, by their names. */
const shown =
  /^(sub)?(title|text|label|caption|placeholder|message|hint|empty|desc|description|txt|question|heading|words|note|tab|prompt|aria-label)$/;

/** Whether the user reads what stands here. */
function isShown(node) {
  const { parent } = node;
  switch (parent.type) {
    case 'ConditionalExpression':
      return parent.test !== node && isShown(parent);
    case 'LogicalExpression':
      return (parent.right === node || parent.operator !== '&&') && isShown(parent);
    case 'JSXExpressionContainer':
    case 'TSAsExpression':
      return isShown(parent);
    case 'CallExpression':
      return (
        parent.arguments[0] === node &&
        ['t', 'short', 'term'].includes(parent.callee.name ?? parent.callee.property?.name)
      );
    case 'JSXElement':
    case 'JSXFragment':
      return true;
    case 'JSXAttribute':
      return shown.test(parent.name.name);
    case 'Property':
      return parent.value === node && shown.test(parent.key.name);
    case 'VariableDeclarator':
      return shown.test(parent.id.name);
    case 'AssignmentPattern':
      return shown.test(parent.left.name);
    default:
      return false;
  }
}

/** Pieces that draw their texts as they are, also those of records: whoever writes a text for them translates it. */
const asItIs = {
  Card: ['title'],
  Chips: ['options'],
  ChoiceSheet: ['title', 'empty', 'options'],
  CustomAlert: ['title', 'message'],
  EmptyState: ['message', 'des'],
  Fact: ['text'],
  HeaderButton: ['text'],
  Notice: ['title'],
  Pill: ['text'],
  SectionHeader: ['title', 'subtitle'],
};

/** Whether nothing looks this text up in the translations. */
function isLeftAsItIs(node) {
  const { parent } = node;
  switch (parent.type) {
    case 'ConditionalExpression':
    case 'LogicalExpression':
      return parent.test !== node && isLeftAsItIs(parent);
    case 'JSXExpressionContainer':
    case 'TSAsExpression':
    case 'ArrayExpression':
    case 'ObjectExpression':
      return isLeftAsItIs(parent);
    case 'Property':
      return parent.key.name === 'label' && isLeftAsItIs(parent);
    case 'JSXElement':
    case 'JSXFragment':
      return true;
    case 'JSXAttribute':
      return Boolean(asItIs[parent.parent.name.name]?.includes(parent.name.name));
    default:
      return false;
  }
}

/** Whether it reads like a text for users, wherever it stands: a sentence, or on the upper floors some plain words. */
function isPhrase({ parent }, folder, text) {
  if (parent.callee?.object?.name === 'console') return false;
  if (/^[A-Z].* .*[.?!]$/.test(text)) return true;
  const isUpstairs = floorOf(folder) > floorOf('session') && parent.type !== 'NewExpression';
  return isUpstairs && /^[A-Z][a-z]*( [a-z]+)+$/.test(text);
}

const tamil = {
  meta: { schema: false },
  create(context) {
    const [folder] = placeOf(context.filename);
    if (isTest(context.filename) || ['..', 'settings', 'platform', 'translations'].includes(folder))
      return {};
    const check = (node, parts) => {
      const text = inOneLine(parts.join(' … '));
      if (!/\b[A-Za-z][a-z]+\b/.test(text) || context.options.includes(text)) return;
      if (isLeftAsItIs(node))
        return context.report({ node, message: `Nothing translates this here: t('${text}')` });
      if (translated.has(text)) return;
      if (!isShown(node) && !isPhrase(node, folder, text)) return;
      if (parts.length > 1) {
        // One of several texts is put together here. A text with a marker is no other's form.
        const escaped = parts.map((part) => part.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'));
        const form = new RegExp(`^${escaped.join('.+').replace(/\s+/g, ' ')}$`);
        if ([...translated].some((known) => form.test(known) && known.includes('{{') === text.includes('{{')))
          return;
      }
      context.report({ node, message: `No Tamil in src/translations/tamil: "${text}"` });
    };
    return {
      Literal: (node) => typeof node.value === 'string' && check(node, [node.value]),
      TemplateLiteral: (node) =>
        check(
          node,
          node.quasis.map(({ value }) => value.cooked),
        ),
      JSXText: (node) => check(node, [node.value]),
    };
  },
};

export default { meta: { name: 'house' }, rules: { imports, hermes, colours, tamil } };
