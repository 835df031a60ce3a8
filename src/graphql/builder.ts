import type { ApolloCache, OperationVariables, TypedDocumentNode } from '@apollo/client';
import {
  Kind,
  OperationTypeNode,
  parseType,
  type ArgumentNode,
  type FieldNode,
  type NameNode,
  type SelectionSetNode,
  type VariableNode,
} from 'graphql';

import { cache as appCache } from './cache';

/**
 * Which fields a document selects: true for a field, a record for a field with fields of its own. `__aliasFor`
 * names the server's field where the key is an alias.
 */
export type Selection = { readonly [field: string]: unknown };
/** The selection of plain fields. */
export const select = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, true])) as Record<Name, true>;

/** The types of a document's variables, as the schema spells them. */
type Declarations = Readonly<Record<string, string>>;

/** How one field of a record is described; features add descriptions of their own. */
export type FieldDesc = {
  type?: string;
  /** Part of the generated selections. */
  query?: boolean;
  /** Select a related record as a plain field. */
  skipFindQuery?: unknown;
  /** The related record's fields. */
  fields?: FieldMap;
  relation?: { queryName?: string; [key: string]: unknown };
  modelName?: string;
  editable?: boolean;
  unique?: boolean;
  breadCrumb?: boolean;
  [key: string]: unknown;
};
export type FieldMap = Readonly<Record<string, FieldDesc>>;
type ModelSet = Readonly<Record<string, { fields: FieldMap }>>;

const IGNORED: readonly string[] = ['__typename'];

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const nameOf = (value: string): NameNode => ({ kind: Kind.NAME, value });
const variableOf = (name: string): VariableNode => ({ kind: Kind.VARIABLE, name: nameOf(name) });

function selectionSetOf(
  selection: Selection,
  ignored: readonly string[],
  argumentsOf?: (key: string) => ArgumentNode[],
): SelectionSetNode | undefined {
  const selections: FieldNode[] = [];
  for (const [key, value] of Object.entries(selection)) {
    if (!value || key === '__aliasFor' || ignored.includes(key)) continue;
    const inner = isRecord(value) ? value : {};
    const { __aliasFor: aliased } = inner as { __aliasFor?: string };
    selections.push({
      kind: Kind.FIELD,
      alias: aliased === undefined ? undefined : nameOf(key),
      name: nameOf(aliased ?? key),
      arguments: argumentsOf?.(key),
      selectionSet: selectionSetOf(inner, ignored),
    });
  }
  return selections.length ? { kind: Kind.SELECTION_SET, selections } : undefined;
}

/** A document without a name. The root fields that `takesArguments` picks get every declared variable. */
function documentOf<Data, Variables extends OperationVariables>(
  operation: OperationTypeNode,
  selection: Selection,
  declarations: Declarations = {},
  ignored: readonly string[] = IGNORED,
  takesArguments: (key: string) => boolean = (key) => !key.startsWith('_'),
): TypedDocumentNode<Data, Variables> {
  const names = Object.keys(declarations);
  const bound = names.map((name): ArgumentNode => ({
    kind: Kind.ARGUMENT,
    name: nameOf(name),
    value: variableOf(name),
  }));
  const selectionSet = selectionSetOf(selection, ignored, (key) => (takesArguments(key) ? bound : []));
  if (!selectionSet) throw new Error('A document must select a field');
  return {
    kind: Kind.DOCUMENT,
    definitions: [
      {
        kind: Kind.OPERATION_DEFINITION,
        operation,
        variableDefinitions: names.map((name) => ({
          kind: Kind.VARIABLE_DEFINITION,
          variable: variableOf(name),
          type: parseType(declarations[name] ?? '', { noLocation: true }),
        })),
        selectionSet,
      },
    ],
  };
}

type FromObj = <Data = unknown, Variables extends OperationVariables = OperationVariables>(
  name: string,
  fields?: Selection | null,
  selection?: Selection | null,
  variables?: Declarations | null,
  ignored?: readonly string[] | null,
) => TypedDocumentNode<Data, Variables>;

const fromObj =
  (operation: OperationTypeNode): FromObj =>
  (name, fields, selection, variables, ignored) =>
    documentOf(operation, selection ?? { [name]: fields ?? true }, variables ?? {}, ignored ?? IGNORED);

/** A query from a selection; name its answer and its variables: `getQueryFromObj<Data, Variables>(…)`. */
export const getQueryFromObj: FromObj = fromObj(OperationTypeNode.QUERY);
/** The same for a mutation. */
export const getMutationFromObj: FromObj = fromObj(OperationTypeNode.MUTATION);

/** The fields to select of a described record; related records are selected under the name of their relation. */
export function getQueryFields(fields: FieldMap): Selection {
  const selection: Record<string, unknown> = {};
  for (const [name, field] of Object.entries(fields)) {
    if (field.query !== true) continue;
    if (field.type !== 'model' || field.skipFindQuery) selection[name] = true;
    else if (field.fields) {
      const queryName = field.relation?.queryName;
      if (!queryName) throw new Error(`${name}: a related record needs the name of its relation`);
      selection[queryName] = getQueryFields(field.fields);
    }
  }
  return selection;
}

/** The same, with related records described by the models of the same name. */
export function getQueryFieldsWithSubFields(
  fields: FieldMap,
  models: ModelSet = {},
): Record<string, unknown> {
  const selection: Record<string, unknown> = {};
  for (const [name, field] of Object.entries(fields)) {
    if (field.query !== true) continue;
    const model = field.type === 'model' && !field.skipFindQuery;
    if (model && !models[name]) throw new Error(`${name}: no model of that name`);
    selection[name] = model ? getQueryFieldsWithSubFields(models[name]?.fields ?? {}, models) : true;
  }
  return selection;
}

/** The list query of a described record: `Count` and the list, under `Filters`. */
export function getFindQueryWithFilters<Data = unknown>(
  entity: string,
  listName: string | null | undefined,
  fields: FieldMap,
  selection?: Selection | null,
  ignored?: readonly string[] | null,
  extra?: Selection | null,
): TypedDocumentNode<Data> {
  const list = { [`${listName || entity}s`]: { ...getQueryFields(fields), ...extra } };
  return documentOf(
    OperationTypeNode.QUERY,
    selection ?? { [`${entity}s`]: { Count: true, ...list } },
    { Filters: 'Filters!' },
    ignored ?? IGNORED,
  );
}

const genericMutation =
  (verb: 'Insert' | 'Update' | 'Delete') =>
  <Data = unknown>(
    entity: string,
    fields: FieldMap,
    selection?: Selection | null,
    ignored?: readonly string[] | null,
  ): TypedDocumentNode<Data> => {
    const selected = selection ?? { [verb + entity]: getQueryFields(fields) };
    const first = Object.keys(selected).find((key) => isRecord(selected[key]));
    return documentOf(
      OperationTypeNode.MUTATION,
      selected,
      { Input: 'Map!' },
      ignored ?? IGNORED,
      (key) => key === first,
    );
  };

export const getGenericInsertMutation = genericMutation('Insert');
export const getGenericUpdateMutation = genericMutation('Update');
export const getGenericDeleteMutation = genericMutation('Delete');

/** A query that takes any `Input` and answers a value without fields. */
export const getMapQuery = <Data = unknown>(
  name: string,
  _unused?: unknown,
  selection?: Selection | null,
  ignored?: readonly string[] | null,
): TypedDocumentNode<Data, { Input: unknown }> =>
  documentOf(OperationTypeNode.QUERY, selection ?? { [name]: true }, { Input: 'Map!' }, ignored ?? IGNORED);

type FoundList = { rows: unknown[]; count?: number };

/** The first list in an answer and the `Count` nearest to it. Totals and sums beside it are passed over. */
export function findList(data: unknown, outerCount?: number): FoundList | undefined {
  if (!isRecord(data)) return undefined;
  const count = typeof data.Count === 'number' ? data.Count : outerCount;
  for (const value of Object.values(data)) {
    const found = Array.isArray(value) ? { rows: value, count } : findList(value, count);
    if (found) return found;
  }
  return undefined;
}

/** Whether an answer has no record at all. */
export const holdsNothing = (data: unknown): boolean => {
  const list = findList(data);
  return list ? !list.rows.length : Object.values(data ?? {}).every((value) => value == null);
};

/** The total that a list query answers. */
export function getCountFromRes(data: unknown): number {
  if (!isRecord(data)) return 0;
  const list = findList(data);
  if (list?.count !== undefined) return list.count;
  const entries = Object.entries(data);
  for (const [key, value] of entries) {
    if (key === 'Count' && typeof value === 'number') return value;
    if ((isRecord(value) || value === null) && entries.length < 3) return getCountFromRes(value);
  }
  return 0;
}

type ListIn<T> = T extends readonly (infer Row)[]
  ? NonNullable<Row>
  : T extends object
    ? { [Key in keyof T]-?: ListIn<NonNullable<T[Key]>> }[keyof T]
    : never;
/** The record that a list query answers. */
export type RowOf<Data> = unknown extends Data ? unknown : ListIn<NonNullable<Data>>;

/** The first list in an answer. */
export const getModelsFromRes = <Data>(data: Data) => (findList(data)?.rows ?? []) as RowOf<Data>[];

/** Forgets every stored answer whose name, the root field with its arguments, matches. Its screens ask again. */
export function deleteQueryFromCache(pattern: RegExp, cache: ApolloCache = appCache): void {
  cache.modify({
    id: 'ROOT_QUERY',
    fields: (value: unknown, { storeFieldName, DELETE }) =>
      storeFieldName.search(pattern) === -1 ? value : DELETE,
  });
}

// No screen uses what follows.

/** Reads a selection from nested descriptions into `target`. */
export function recGetQueryFieldsFromObj(
  descriptions: Selection,
  target: Record<string, unknown> = {},
): Record<string, unknown> {
  for (const [name, value] of Object.entries(descriptions)) {
    const description = isRecord(value) ? value : {};
    if (description.query === true) target[name] = true;
    else if (value && !description.type) {
      const inner = recGetQueryFieldsFromObj(description);
      target[name] = Object.keys(inner).length ? inner : true;
    }
  }
  return target;
}

/** An empty record of a selection's shape, for a form to start from. */
export function getObjFieldsFromQueryFields(
  selection: Selection,
  target: Record<string, unknown> = {},
): Record<string, unknown> {
  for (const [name, value] of Object.entries(selection)) {
    target[name] = isRecord(value) ? getObjFieldsFromQueryFields(value) : '';
  }
  return target;
}

const namesWhere = (fields: FieldMap, test: (field: FieldDesc) => boolean): string[] =>
  Object.keys(fields).filter((name) => test(fields[name] ?? {}));

export const getNonEditableFields = (fields: FieldMap): string[] =>
  namesWhere(fields, ({ editable }) => editable !== true);

export const getNonQueryFields = (fields: FieldMap): string[] =>
  namesWhere(fields, ({ type, query }) => type === 'model' || query === false);

export const getFindAllWithRelationQuery = <Data = unknown>(
  name: string,
  model: { fields: FieldMap },
  selection?: Selection | null,
  ignored?: readonly string[] | null,
  extra?: Selection | null,
): TypedDocumentNode<Data> =>
  getFindQueryWithFilters(
    '',
    null,
    {},
    selection ?? {
      FindAllWithRelation: {
        Count: true,
        [name.endsWith('s') ? name : `${name}s`]: { ...getQueryFields(model.fields), ...extra },
      },
    },
    ignored,
  );

export function deleteObjFromCache(id: string, cache: ApolloCache = appCache): void {
  cache.evict({ id });
  cache.gc();
}
