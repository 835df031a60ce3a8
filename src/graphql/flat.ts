import { Kind, type DocumentNode, type FragmentDefinitionNode, type SelectionSetNode } from 'graphql';

/**
 * A document with the fields of its fragments in their places. A fragment names a type, and most type names are the
 * server's own affair: one that it does not know makes it refuse the document.
 */
export function flat<Document extends DocumentNode>(document: Document): Document {
  const fragments = new Map<string, FragmentDefinitionNode>();
  for (const part of document.definitions)
    if (part.kind === Kind.FRAGMENT_DEFINITION) fragments.set(part.name.value, part);
  const operations = document.definitions.filter(({ kind }) => kind === Kind.OPERATION_DEFINITION);
  // Fragments alone are for reading the cache.
  if (!fragments.size || !operations.length) return document;
  const flatten = (set: SelectionSetNode): SelectionSetNode => ({
    ...set,
    selections: set.selections.flatMap((part) => {
      if (part.kind === Kind.FRAGMENT_SPREAD)
        return flatten(fragments.get(part.name.value)!.selectionSet).selections;
      return part.selectionSet ? [{ ...part, selectionSet: flatten(part.selectionSet) }] : [part];
    }),
  });
  const definitions = operations.map((part) =>
    'selectionSet' in part ? { ...part, selectionSet: flatten(part.selectionSet) } : part,
  );
  return { ...document, definitions };
}
