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

export default { meta: { name: 'house' }, rules: { imports, hermes, colours } };
