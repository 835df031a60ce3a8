import fs from 'node:fs';
import path from 'node:path';

import {
  buildASTSchema,
  Kind,
  parse,
  print,
  Source,
  type DefinitionNode,
  type DocumentNode,
  type FieldDefinitionNode,
  type GraphQLSchema,
  type ObjectTypeDefinitionNode,
  type TypeNode,
} from 'graphql';

// An ES module that imports this file directly gives it no true `__dirname`.
export const schemaFolder = path.join(__filename, '..', '..', 'schema');

const isObjectType = (node: DefinitionNode) =>
  node.kind === Kind.OBJECT_TYPE_DEFINITION || node.kind === Kind.OBJECT_TYPE_EXTENSION;

const signature = (field: FieldDefinitionNode) =>
  print({ ...field, description: undefined }).replace(/\s+/g, ' ');

/**
 * One schema from the features' files. Several files may describe one type, with or without `extend`, and may
 * repeat a field as long as they agree on it, so that features need not know of each other.
 */
export function mergeSchema(files: { name: string; text: string }[]): DocumentNode {
  const types = new Map<
    string,
    { node: ObjectTypeDefinitionNode; fields: Map<string, [FieldDefinitionNode, string]> }
  >();
  const others = new Map<string, DefinitionNode>();
  for (const file of files) {
    for (const node of parse(new Source(file.text, file.name), { noLocation: false }).definitions) {
      if (!('name' in node) || !node.name)
        throw new Error(`${file.name}: only named definitions belong in a schema`);
      const name = node.name.value;
      if (!isObjectType(node)) {
        others.set(`${node.kind} ${name}`, node);
        continue;
      }
      const source = node as ObjectTypeDefinitionNode;
      const type = types.get(name) ?? {
        node: { ...source, kind: Kind.OBJECT_TYPE_DEFINITION },
        fields: new Map(),
      };
      types.set(name, type);
      for (const field of source.fields ?? []) {
        const known = type.fields.get(field.name.value);
        if (known && signature(known[0]) !== signature(field)) {
          throw new Error(
            `${name}: "${signature(known[0])}" in ${known[1]} but "${signature(field)}" in ${file.name}`,
          );
        }
        if (!known) type.fields.set(field.name.value, [field, file.name]);
      }
    }
  }
  const objects = [...types.values()].map(({ node, fields }) => ({
    ...node,
    fields: [...fields.values()].map(([field]) => field),
  }));
  return { kind: Kind.DOCUMENT, definitions: [...others.values(), ...objects] };
}

export function readSchema(folder = schemaFolder): DocumentNode {
  const names = fs.readdirSync(folder).filter((name) => name.endsWith('.graphql'));
  return mergeSchema(
    names.toSorted().map((name) => ({ name, text: fs.readFileSync(path.join(folder, name), 'utf8') })),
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
      node.kind === Kind.OBJECT_TYPE_DEFINITION
        ? { ...node, fields: node.fields?.map((field) => ({ ...field, type: nullable(field.type) })) }
        : node,
    ),
  });
