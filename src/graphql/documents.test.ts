import fs from 'node:fs';
import path from 'node:path';

import {
  buildASTSchema,
  Kind,
  NoUnusedFragmentsRule,
  print,
  specifiedRules,
  validate,
  visit,
  type DocumentNode,
} from 'graphql';

import { agreed } from '../../local-platform/engine/ownWords';
import { readSchema } from '../../local-platform/engine/sdl';
import { Model } from './model';

const source = path.join(__dirname, '..');
const schema = buildASTSchema(readSchema());
// Some fragments stand alone: the cache is read with them.
const rules = specifiedRules.filter((rule) => rule !== NoUnusedFragmentsRule);

/** Every module that holds documents: the shared ones here, and a feature's `documents.ts`. */
const modules = fs
  .readdirSync(source, { recursive: true, encoding: 'utf8' })
  .filter((file) =>
    /^graphql\/[^/]+(?<!\.test|\.d)\.ts$|^screens\/.*[dD]ocuments\.ts$/.test(file.replaceAll('\\', '/')),
  );

/** What variables may be, beside `…Input`. */
const kinds = new Set(['Id', 'Int', 'String', 'Boolean', 'Map', 'Filters', 'Upload']);

/** The types that a document names although their names are the server's own affair: it would refuse the document. */
function strangeTypesIn(document: DocumentNode) {
  const strange: string[] = [];
  const isSent = document.definitions.some(({ kind }) => kind === Kind.OPERATION_DEFINITION);
  visit(document, {
    NamedType({ name: { value } }) {
      if (isSent && !agreed.has(value) && !kinds.has(value) && !value.endsWith('Input')) strange.push(value);
    },
  });
  return strange;
}

const isDocument = (value: object): value is DocumentNode => 'kind' in value && value.kind === Kind.DOCUMENT;

/** The documents among a module's exports, those inside records included. */
function findDocuments(value: unknown, name: string, seen = new Set<unknown>()): [string, DocumentNode][] {
  if (typeof value !== 'object' || value === null || seen.has(value)) return [];
  seen.add(value);
  if (isDocument(value)) return [[name, value]];
  if (!(value instanceof Model) && Object.getPrototypeOf(value) !== Object.prototype) return [];
  return Object.entries(value)
    .filter(([key]) => !/^gen(Find|Update|Insert|Delete)/.test(key)) // every model has them, few are ever sent
    .flatMap(([key, inner]) => findDocuments(inner, `${name}.${key}`, seen));
}

test.each(modules)('the server can answer every document of %s', (file) => {
  const exported = require(path.join(source, file)) as Record<string, unknown>;
  const documents = Object.entries(exported).flatMap(([name, value]) => findDocuments(value, name));
  const problems = documents.flatMap(([name, document]) => [
    ...validate(schema, document, rules).map((error) => `${name}: ${error.message}\n${print(document)}`),
    ...strangeTypesIn(document).map((type) => `${name} names the type ${type}`),
  ]);
  expect(problems).toEqual([]);
});

test.each([
  ['posters', 'Poster'],
  ['videos', 'VideoPosterTag'],
  ['presentations', 'Presentation'],
  ['presentations', 'PresentationHtml'],
  ['brochures', 'Brochure'],
  ['leadForms', 'LeadForm'],
  ['leadForms', 'LeadFormHtml'],
])('the description of the %s finds every %s', (kind, name) => {
  const { models } = require(path.join(source, 'screens/marketing', kind, 'models')) as {
    models: Record<string, Model>;
  };
  expect(validate(schema, models[name]!.queries.genFindQuery!, rules)).toEqual([]);
});

test('the search for documents finds them', () => {
  expect(modules).toEqual(expect.arrayContaining(['graphql/queries.ts', 'graphql/me.ts']));
  const { models } = jest.requireActual<typeof import('./me')>('./me');
  models.User.queries.extra = models.User.queries.genFindQuery!;
  expect(findDocuments({ models }, 'x').map(([name]) => name)).toEqual(['x.models.User.queries.extra']);
});
