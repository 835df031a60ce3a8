/** Writes the types of the platform's schema for gql.tada. Run it after each change in local-platform/schema. */
import fs from 'node:fs';
import path from 'node:path';

import { minifyIntrospection, outputIntrospectionFile } from '@gql.tada/internal';
import { buildASTSchema, introspectionFromSchema } from 'graphql';

import { readSchema, schemaFolder } from '../local-platform/engine/sdl';

const target = path.join(schemaFolder, '..', '..', 'src', 'graphql', 'graphql-env.d.ts');

const introspection = introspectionFromSchema(buildASTSchema(readSchema()), { descriptions: false });
const text = outputIntrospectionFile(minifyIntrospection(introspection), {
  fileType: '.d.ts',
  shouldPreprocess: true,
});
// The tail would set gql.tada up for the whole program; src/graphql/tada.ts does that with our scalars.
const types = text.slice(0, text.indexOf('import * as gqlTada'));

if (!fs.existsSync(target) || fs.readFileSync(target, 'utf8') !== types) fs.writeFileSync(target, types);
