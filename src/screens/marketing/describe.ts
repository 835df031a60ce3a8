// No screen uses this.
import { getQueryFromObj } from '@/graphql/builder';
import type { FieldDesc, FieldMap } from '@/graphql/described';
import { Model } from '@/graphql/model';
import { serverConfig } from '@/settings';

/** A field as most of the collateral's records have it: selected, shown and open to every filter. */
export const field = (type: string, more?: FieldDesc): FieldDesc => ({
  type,
  query: true,
  show: true,
  editable: true,
  filter: true,
  sort: true,
  ...more,
});

/** The field that tells a record apart. Nobody sees it. */
export const key = (): FieldDesc => field('string', { show: false, unique: true });

const unlisted = { query: false, filter: false, sort: undefined };

/** A tool of the web site's lists, which selects nothing. */
export const tool = (type: string, more: FieldDesc): FieldDesc => field(type, { ...unlisted, ...more });

/** The picture of a kind of collateral, below the address of its record. */
export const thumbnail = (kind: string): FieldDesc =>
  tool('dropZone', {
    dataField: 'Thumbnail',
    key: 'Id',
    caption: 'Thumbnail',
    url: `${serverConfig.imgBaseUrl}resources/${kind}/`,
    imgKey: 'Id',
    imgName: 'Thumbnail',
    imgWidth: 100,
  });

type Relation = {
  /** The described record and its field, and what is shown of the other one. */
  of?: string;
  by: string;
  pk?: string;
  shows: string;
  queryName?: string;
};

/** A field that names another record. */
export const related = (
  modelName: string,
  fields: FieldMap | undefined,
  { of, by, pk, shows, queryName = modelName }: Relation,
  more?: FieldDesc,
): FieldDesc =>
  field('model', {
    modelName,
    ...(fields && { fields }),
    relation: {
      queryName,
      type: 'hasOne',
      parent: { ...(of && { modelName: of }), relField: by, ...(pk && { pk }) },
      child: { disp: [shows] },
    },
    ...more,
  });

/** Places for the pages of a record, which the phone leaves empty. */
export const pages = (...names: string[]) => Object.fromEntries(names.map((name) => [name, '']));

/** The tags of posters and video posters. */
export const TAGS = getQueryFromObj('Ptags', { Count: true, Ptags: { Id: true, Name: true } }, null, {
  Filters: 'Filters',
});

/** Picks tags from the list that `gquery` reads. */
export const tags = (more?: FieldDesc): FieldDesc =>
  tool('multiselect', {
    key: 'Id',
    dataField: 'Edit',
    name: 'Tags',
    gquery: TAGS,
    val: 'Id',
    disp: 'Name',
    queryDisp: 'Name',
    ...more,
  });

const categoryFields = { Id: key(), Text: field('string') };
const tagFields = { Id: key(), Name: field('string') };

/** What posters and video posters are sorted by. */
export const shared = {
  PosterCategory: new Model('PosterCategory', categoryFields, { pages: pages('def') }),
  Ptag: new Model('Ptag', tagFields, { pages: pages('def') }),
};

export const categoryOf = (of: string) =>
  related(
    'PosterCategory',
    categoryFields,
    { of, by: 'CategoryId', pk: 'Id', shows: 'Text' },
    { caption: 'Category' },
  );

export const tagLink = (fields: FieldMap = tagFields) =>
  related('Ptag', fields, { by: 'PtagId', shows: 'Name' }, { caption: 'Tag' });
