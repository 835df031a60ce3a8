import type { RouteTable } from '@/utils/navigation';

const libraries = () => import('./library/libraries');
const byTag = () => import('./posters/ByTag');

export const routes = {
  CollateralGroups: { load: () => import('./CollateralGroups'), identity: ['kind'] },
  PostView: async () => ({ default: (await libraries()).PostView }),
  PresentationView: async () => ({ default: (await libraries()).PresentationView }),
  VideoPosterView: async () => ({ default: (await libraries()).VideoPosterView }),
  NewsLetterView: async () => ({ default: (await libraries()).NewsLetterView }),
  PosterGrid: () => import('./posters/PosterGrid'),
  PosterEditor: { load: () => import('./posters/PosterEditor'), identity: ['posterId'] },
  PosterDownload: { load: () => import('./posters/PosterEditor'), identity: ['posterId'] },
  PostersByTag: { load: async () => ({ default: (await byTag()).PostersByTag }), identity: ['tagId'] },
  VideoPosterGrid: () => import('./videos/VideoPosterGrid'),
  VideoPosterViewer: {
    load: () => import('./videos/VideoPosterViewer'),
    identity: ['videoPosterId'],
    instant: true,
  },
  VideoPostersByTag: {
    load: async () => ({ default: (await byTag()).VideoPostersByTag }),
    identity: ['tagId'],
  },
  PresentationGrid: () => import('./presentations/PresentationGrid'),
  PresentationForm: () => import('./presentations/PresentationForm'),
  PresentationEditor: () => import('./presentations/PresentationEditor'),
  BrochureView: () => import('./brochures/BrochureView'),
  BrochureGrid: () => import('./brochures/BrochureGrid'),
  BrochureDetail: () => import('./brochures/BrochureDetail'),
  LeadFormView: () => import('./leadForms/LeadFormView'),
  LeadFormGrid: () => import('./leadForms/LeadFormGrid'),
  LeadFormShare: { load: () => import('./leadForms/LeadFormShare'), instant: true },
  LeadFormSubmissions: () => import('./leadForms/LeadFormSubmissions'),
  LeadFormSubmissionDetail: {
    load: () => import('./leadForms/LeadFormSubmissionDetail'),
    identity: ['submissionId'],
  },
  VisitingCard: () => import('./card/VisitingCard'),
  GreetingView: () => import('./greetings/Greetings'),
} satisfies RouteTable;

export type Kind = 'poster' | 'videoposter' | 'presentation' | 'brochure' | 'leadform';
export type FilterType = 'last30days' | 'today' | 'pending';

type Category = { id: string; name?: string };
type Tag = { tagId: string; tagName?: string };
type Presentation = { presentationId?: string; id?: string };

declare module '@/utils/navigation' {
  interface Routes {
    CollateralGroups: { kind: Kind };
    PostView: undefined;
    PresentationView: undefined;
    VideoPosterView: undefined;
    NewsLetterView: undefined;
    BrochureView: undefined;
    LeadFormView: undefined;
    VisitingCard: undefined;
    GreetingView: undefined;
    PosterGrid: Category;
    PosterEditor: { posterId: string };
    PosterDownload: { posterId: string };
    PostersByTag: Tag;
    VideoPosterGrid: Category;
    VideoPosterViewer: { videoPosterId: string; name?: string | null };
    VideoPostersByTag: Tag;
    PresentationGrid: Category;
    PresentationForm: Presentation;
    PresentationEditor: Presentation & { formData?: string | Record<string, unknown> };
    BrochureGrid: { filterField: string; filterId: string; filterName?: string };
    BrochureDetail: { brochureId: string };
    LeadFormGrid: Category;
    LeadFormShare: { leadFormId: string };
    LeadFormSubmissions: { filterType?: FilterType };
    LeadFormSubmissionDetail: { submissionId: string };
  }
}
