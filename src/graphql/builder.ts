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

/** What no selection asks for by itself. */
export const IGNORED: readonly string[] = ['__typename'];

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
export function documentOf<Data, Variables extends OperationVariables>(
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
  if (list) return !list.rows.length;
  // A list without rows may come as null beside its count.
  return Object.values(data ?? {}).every((value) => value == null || (isRecord(value) && value.Count === 0));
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

export function deleteObjFromCache(id: string, cache: ApolloCache = appCache): void {
  cache.evict({ id });
  cache.gc();
}
