import fs from 'node:fs';
import path from 'node:path';

import {
  buildASTSchema,
  concatAST,
  Kind,
  parse,
  Source,
  type DocumentNode,
  type GraphQLSchema,
  type TypeNode,
} from 'graphql';

// An ES module that imports this file directly gives it no true `__dirname`.
export const schemaFolder = path.join(__filename, '..', '..', 'schema');

/** One schema from the features' files. One of them defines a type, the others extend it. */
export function readSchema(): DocumentNode {
  const names = fs.readdirSync(schemaFolder).filter((name) => name.endsWith('.graphql'));
  return concatAST(
    names
      .toSorted()
      .map((name) => parse(new Source(fs.readFileSync(path.join(schemaFolder, name), 'utf8'), name))),
  );
}

const nullable = (type: TypeNode): TypeNode => {
  if (type.kind === Kind.NON_NULL_TYPE) return nullable(type.type);
  return type.kind === Kind.LIST_TYPE ? { ...type, type: nullable(type.type) } : type;
};

/**
 * What the server runs. Records promise an `Id`, but the rows of a grouped list stand for no record and have none,
 * so an answer may leave out anything.
 */
export const servedSchema = (document: DocumentNode): GraphQLSchema =>
  buildASTSchema({
    ...document,
    definitions: document.definitions.map((node) =>
      node.kind === Kind.OBJECT_TYPE_DEFINITION || node.kind === Kind.OBJECT_TYPE_EXTENSION
        ? { ...node, fields: node.fields?.map((field) => ({ ...field, type: nullable(field.type) })) }
        : node,
    ),
  });
