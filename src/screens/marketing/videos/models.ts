import { getGenericUpdateMutation } from '@/graphql/described';
import { Model } from '@/graphql/model';

import { categoryOf, field, key, pages, shared, tagLink, tags, thumbnail } from '../describe';
import { VIDEO_POSTERS, VIDEO_POSTER_TAGS } from '../documents';

export { TAGS } from '../describe';

// No screen uses what follows.

const videoFields = {
  Id: key(),
  Name: field('string'),
  Title: field('string'),
  Text: field('string'),
  Duration: field('number', { caption: 'Duration (ms)' }),
  Width: field('number', { show: false }),
  Height: field('number', { show: false }),
  Status: field('string'),
  CategoryId: categoryOf('VideoPoster'),
  CreatedAt: field('date'),
  Thumbnail: thumbnail('videoposter'),
  Tags: tags(),
};

export const models = {
  ...shared,
  VideoPoster: new Model('VideoPoster', videoFields, {
    queries: { genFindQuery: VIDEO_POSTERS },
    mutations: { updateMutation: getGenericUpdateMutation('VideoPoster', videoFields) },
    pages: pages('def', 'grid', 'viewer'),
  }),
  VideoPosterTag: new Model(
    'VideoPosterTag',
    { Id: key(), PtagId: tagLink() },
    { queries: { genFindQuery: VIDEO_POSTER_TAGS } },
  ),
};
