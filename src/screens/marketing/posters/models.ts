import { getGenericUpdateMutation } from '@/graphql/described';
import { Model } from '@/graphql/model';

import { categoryOf, field, key, pages, related, shared, tagLink, tags, thumbnail, tool } from '../describe';
import { POSTER_TAGS, POSTER_VERSIONS } from '../documents';

export { TAGS } from '../describe';

// No screen uses what follows.

const posterFields = {
  Id: key(),
  Name: field('string'),
  Title: field('string'),
  Text: field('string'),
  CategoryId: categoryOf('Poster'),
  FooterBgClr: field('string'),
  FooterTxtClr: field('string'),
  CreatedAt: field('date'),
  Edit: tool('link', { editable: false, key: 'Id', dataField: 'Edit', linkUrl: '/edit', name: 'Edit Html' }),
  Thumbnail: thumbnail('poster'),
  Tags: tags(),
};

export const models = {
  ...shared,
  Poster: new Model('Poster', posterFields, {
    mutations: { updateMutation: getGenericUpdateMutation('MyPoster', posterFields) },
    pages: pages('def', 'edit', 'editPoster', 'download', 'PosPoster', 'grid'),
  }),
  PosterLanguage: new Model(
    'PosterLanguage',
    { Name: field('string', { unique: true }) },
    { pages: pages('def') },
  ),
  PosterHtml: new Model(
    'PosterHtml',
    {
      Id: key(),
      PosterId: related(
        'Poster',
        posterFields,
        { of: 'PosterHtml', by: 'PosterId', pk: 'Id', shows: 'Name' },
        { caption: 'Poster' },
      ),
      Language: related(
        'PosterLanguage',
        undefined,
        { of: 'PosterHtml', by: 'Language', pk: 'Name', shows: 'Name' },
        { caption: 'Language', skipFindQuery: 'string' },
      ),
      Html: field('string'),
      Design: tool('link', {
        editable: false,
        key: 'Id',
        linkUrl: 'Resources/Poster/editPoster',
        name: 'Design',
      }),
    },
    { queries: { genFindQuery: POSTER_VERSIONS }, pages: pages('def', 'edit') },
  ),
  PosterTag: new Model(
    'PosterTag',
    { Id: key(), PtagId: tagLink() },
    { queries: { genFindQuery: POSTER_TAGS } },
  ),
};
