import type { introspection } from '../../src/graphql/graphql-env';

type Types = introspection['types'];

/** Names of the schema's record types. */
export type TypeName = {
  [Name in keyof Types]: Types[Name] extends { kind: 'OBJECT' } ? Name : never;
}[keyof Types];

type FieldsOf<Name extends TypeName> = Types[Name] extends { fields: infer Fields } ? Fields : never;

interface Scalars {
  String: string;
  Int: number;
  Float: number;
  Boolean: boolean;
  Id: string;
  Map: unknown;
  Upload: unknown;
  Filters: unknown;
}

type Value<Type> = Type extends { kind: 'NON_NULL' | 'LIST'; ofType: infer Inner }
  ? Type extends { kind: 'LIST' }
    ? Value<Inner>[]
    : Value<Inner>
  : Type extends { name: infer Name }
    ? Name extends keyof Scalars
      ? Scalars[Name]
      : Name extends TypeName
        ? Partial<Columns<Name>>
        : unknown
    : unknown;

type Columns<Name extends TypeName> = {
  [Field in keyof FieldsOf<Name>]?: FieldsOf<Name>[Field] extends { type: infer Type }
    ? Value<Type> | null
    : never;
};

/**
 * A stored record: the columns of its type in the schema, and columns of its own that begin with "$", which no
 * document can read, write or filter by.
 */
export type Rec<Name extends TypeName> = Readonly<
  Omit<Columns<Name>, 'Id'> & { Id: string; [hidden: `$${string}`]: unknown }
>;

/** What a record is made from; without an `Id` it gets a new one. */
export type Draft<Name extends TypeName> = Partial<Rec<Name>>;

/** A record whose type is only known by name, as the engine handles it. */
export type Row = { Id: string } & Record<string, unknown>;
