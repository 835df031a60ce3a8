import { getGenericUpdateMutation } from '@/graphql/described';
import { Model } from '@/graphql/model';

import { field, key, pages, related, thumbnail, tool } from '../describe';
import { BROCHURES, BROCHURE_TAGS, SAVE_BROCHURE_CONTENT } from '../documents';

export { BROCHURE_TAGS as TAGS } from '../documents';

// No screen uses what follows.

const categoryFields = { Id: key(), Name: field('string'), Text: field('string') };

const tagFields = { Id: key(), Name: field('string'), Slug: field('string') };

const contentFields = {
  Id: key(),
  BrochureId: field('string', { show: false }),
  Language: field('string'),
  ContentFileLink: field('string', { editable: false }),
  FileType: field('string', { editable: false }),
};

const brochureFields = {
  Id: key(),
  Name: field('string'),
  Title: field('string'),
  Description: field('string'),
  CategoryId: related(
    'BrochureCategory',
    categoryFields,
    { of: 'Brochure', by: 'CategoryId', pk: 'Id', shows: 'Name', queryName: 'Category' },
    { caption: 'Category' },
  ),
  Status: field('string'),
  CreatedAt: field('date'),
  UpdatedAt: field('date'),
  Thumbnail: thumbnail('brochure'),
  Contents: { type: 'relation', fields: contentFields, query: true },
  Tags: tool('multiselect', {
    key: 'Id',
    dataField: 'Tags',
    name: 'Tags',
    gquery: BROCHURE_TAGS,
    val: 'Id',
    disp: 'Name',
  }),
};

export const models = {
  Brochure: new Model('Brochure', brochureFields, {
    queries: { genFindQuery: BROCHURES },
    mutations: { updateMutation: getGenericUpdateMutation('Brochure', brochureFields) },
    pages: pages('def'),
  }),
  BrochureCategory: new Model('BrochureCategory', categoryFields, { pages: pages('def') }),
  BrochureLanguage: new Model(
    'BrochureLanguage',
    { Name: field('string', { unique: true }) },
    { pages: pages('def') },
  ),
  BrochureContent: new Model('BrochureContent', contentFields, {
    mutations: { insertMutation: SAVE_BROCHURE_CONTENT, updateMutation: SAVE_BROCHURE_CONTENT },
    pages: pages('def'),
  }),
  BrochureTag: new Model('BrochureTag', tagFields, { pages: pages('def') }),
  BrochureTagMapping: new Model('BrochureTagMapping', {
    Id: key(),
    TagId: related(
      'BrochureTag',
      tagFields,
      { by: 'TagId', shows: 'Name', queryName: 'Tag' },
      { caption: 'Tag' },
    ),
  }),
};
