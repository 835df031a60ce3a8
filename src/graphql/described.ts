import type { TypedDocumentNode } from '@apollo/client';
import { OperationTypeNode } from 'graphql';

import { isObject } from '@/utils/string';

import { documentOf, IGNORED, type Selection } from './builder';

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
    const first = Object.keys(selected).find((key) => isObject(selected[key]));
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

/** An empty record of a selection's shape, for a form to start from. */
export function getObjFieldsFromQueryFields(
  selection: Selection,
  target: Record<string, unknown> = {},
): Record<string, unknown> {
  for (const [name, value] of Object.entries(selection)) {
    target[name] = isObject(value) ? getObjFieldsFromQueryFields(value) : '';
  }
  return target;
}

// No screen uses what follows.

/** Reads a selection from nested descriptions into `target`. */
export function recGetQueryFieldsFromObj(
  descriptions: Selection,
  target: Record<string, unknown> = {},
): Record<string, unknown> {
  for (const [name, value] of Object.entries(descriptions)) {
    const description = isObject(value) ? value : {};
    if (description.query === true) target[name] = true;
    else if (value && !description.type) {
      const inner = recGetQueryFieldsFromObj(description);
      target[name] = Object.keys(inner).length ? inner : true;
    }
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
