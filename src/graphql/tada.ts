import { initGraphQLTada } from 'gql.tada';
import type { DocumentNode } from 'graphql';

import type { Filters } from './filters';
import { flat } from './flat';
import type { introspection } from './graphql-env';

export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';

/** What an upload transport sends as a file part: made by `generateRNFile`, or a file of the browser. */
type UploadFile = { uri: string; name: string; type: string } | Blob;

/**
 * Documents typed by the platform's schema (`npm run schema` after changing it). Fragments are not masked: a
 * document's result holds the fields of its fragments.
 */
const typed = initGraphQLTada<{
  introspection: introspection;
  disableMasking: true;
  scalars: {
    Id: string;
    Map: unknown;
    Upload: UploadFile;
    Filters: Filters;
  };
}>();

/** Documents go out without fragments: those name types, whose names the server may not share. */
export const graphql = ((...given: Parameters<typeof typed>) => {
  const document: DocumentNode = typed(...given);
  return flat(document);
}) as typeof typed;
