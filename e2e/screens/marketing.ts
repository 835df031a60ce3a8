import type { Db } from '../../local-platform/engine/store';
import type { routes } from '../../src/screens/marketing/routes';
import type { Rows } from '../rows';

const posters = (db: Db) => ({ id: db.all('PosterCategory')[0]!.Id, name: 'Insurance' });
const poster = (db: Db) => ({ posterId: db.all('Poster')[0]!.Id });
const tag = (db: Db) => ({ tagId: db.find('Ptag', { Name: 'Family' })!.Id, tagName: 'Family' });
const presentation = (at: number) => (db: Db) => ({ presentationId: db.all('Presentation')[at]!.Id });

export const rows: Rows<typeof routes> = {
  CollateralGroups: (['poster', 'presentation', 'brochure'] as const).map((kind) => ({
    params: () => ({ kind }),
  })),
  PostView: {},
  PresentationView: {},
  VideoPosterView: {},
  NewsLetterView: {},
  PosterGrid: { params: posters },
  PosterEditor: { params: poster, forgets: 'filter' },
  PosterDownload: { params: (db) => ({ posterId: db.all('Poster')[7]!.Id }) },
  PostersByTag: { params: tag },
  VideoPosterGrid: { params: posters },
  VideoPosterViewer: { params: (db) => ({ videoPosterId: db.all('VideoPoster')[0]!.Id }) },
  VideoPostersByTag: { params: tag },
  PresentationGrid: {
    params: (db) => ({ id: db.find('PresentationCategory', { Text: 'Insurance' })!.Id, name: 'Insurance' }),
  },
  PresentationForm: { params: presentation(2) },
  PresentationEditor: { params: presentation(0), forgets: 'filter' },
  BrochureView: {},
  BrochureGrid: { params: () => ({ filterField: 'Type', filterId: 'General', filterName: 'General' }) },
  BrochureDetail: { params: (db) => ({ brochureId: db.all('Brochure')[1]!.Id }) },
  LeadFormView: {},
  LeadFormGrid: { params: (db) => ({ id: db.all('LeadFormCategory')[0]!.Id, name: 'Real Estate' }) },
  LeadFormShare: { params: (db) => ({ leadFormId: db.all('LeadForm')[0]!.Id }) },
  LeadFormSubmissions: { params: () => ({ filterType: 'last30days' }) },
  LeadFormSubmissionDetail: {
    params: (db, me) => ({ submissionId: db.find('LeadFormSubmission', { SalesPersonId: me.Id })!.Id }),
  },
  VisitingCard: [{}, { as: 'newpartner' }],
  GreetingView: {},
};
