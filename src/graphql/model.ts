import type { DocumentNode } from 'graphql';

import {
  getFindQueryWithFilters,
  getGenericDeleteMutation,
  getGenericInsertMutation,
  getGenericUpdateMutation,
  type FieldDesc,
  type FieldMap,
} from './described';

type Documents = Record<string, DocumentNode>;
type Pattern = Readonly<Record<string, unknown>>;

export type ModelOptions = {
  /** The name that the generated documents use in place of the model's. */
  alias?: string;
  queries?: Documents;
  mutations?: Documents;
  pages?: Record<string, unknown>;
  hideFilter?: boolean;
  relation?: unknown;
  hierarchy?: unknown;
  [key: string]: unknown;
};

const matches = (field: FieldDesc, pattern: Pattern) => {
  const [flag] = Object.keys(pattern);
  return flag !== undefined && flag in field && field[flag] === pattern[flag];
};

/** The fields whose flag has the value of the pattern's first entry. */
export const filterByKeyObj = (fields: FieldMap, pattern: Pattern): Record<string, FieldDesc> =>
  Object.fromEntries(Object.entries(fields).filter(([, field]) => matches(field, pattern)));

/** The name of the first such field. */
const filterByKeyField = (fields: FieldMap, pattern: Pattern): string | undefined =>
  Object.keys(fields).find((name) => matches(fields[name] ?? {}, pattern));

/** Gives the options the four documents that every model has, unless the feature brought its own. */
function populateOptions(
  entity: string,
  fields: FieldMap,
  options: ModelOptions,
  keys: readonly string[] = ['queries', 'pages', 'mutations'],
): ModelOptions {
  for (const key of keys) options[key] ??= {};
  const queries = (options.queries ??= {});
  const mutations = (options.mutations ??= {});
  queries.genFindQuery ??= getFindQueryWithFilters(entity, '', fields);
  mutations.genUpdateMutation ??= getGenericUpdateMutation(entity, fields);
  mutations.genInsertMutation ??= getGenericInsertMutation(entity, fields);
  mutations.genDeleteMutation ??= getGenericDeleteMutation(entity, fields);
  return options;
}

/** What one kind of server record looks like, with the documents that follow from it. */
export class Model<Fields extends FieldMap = FieldMap> {
  readonly name: string;
  readonly fields: Fields;
  readonly alias?: string;
  readonly queries!: Documents;
  readonly mutations!: Documents;
  readonly pages!: Record<string, unknown>;
  readonly hideFilter?: boolean;
  readonly relation?: unknown;
  readonly hierarchy?: unknown;
  readonly [option: string]: unknown;

  constructor(name: string, fields: Fields, options: ModelOptions = {}) {
    Object.assign(this, populateOptions(options.alias || name, fields, options));
    this.name = name;
    this.fields = fields;
  }

  filterByKeyObj(pattern: Pattern) {
    return filterByKeyObj(this.fields, pattern);
  }

  getUniqueField() {
    return filterByKeyField(this.fields, { unique: true });
  }

  getBreadCrumbField() {
    return filterByKeyField(this.fields, { breadCrumb: true });
  }
}
