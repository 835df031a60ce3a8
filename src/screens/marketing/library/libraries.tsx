import { useNav } from '@/hooks/useNav';
import { palette } from '@/theme/palette';
import { getFileExtention } from '@/utils/uploads';

import {
  INSERT_NEWSLETTER,
  INSERT_POSTER,
  INSERT_PRESENTATION,
  INSERT_VIDEO,
  NEWSLETTERS,
  POSTER_LIBRARY,
  PRESENTATION_LIBRARY,
  VIDEO_LIBRARY,
} from '../documents';
import { newestFirst } from '../filters';
import { BrowseGroups } from '../GroupRow';
import { MediaLibraryView, type Item } from './MediaLibraryView';

export const PostView = () => (
  <MediaLibraryView
    title="Posters"
    fetchQuery={POSTER_LIBRARY}
    dataExtractor={(data) => data?.PostersWithImageURLs?.Posters ?? []}
    insertMutation={INSERT_POSTER}
    emptyIcon="image-outline"
  />
);

export const PresentationView = () => (
  <MediaLibraryView
    title="Presentations"
    fetchQuery={PRESENTATION_LIBRARY}
    dataExtractor={(data) => data?.PresentationsWithImageURLs?.Presentations ?? []}
    insertMutation={INSERT_PRESENTATION}
    emptyIcon="presentation"
  />
);

export function VideoPosterView() {
  const nav = useNav();
  return (
    <MediaLibraryView
      title="Video Posters"
      fetchQuery={VIDEO_LIBRARY}
      dataExtractor={(data) => data?.VideoPostersWithImageURLs?.VideoPosters ?? []}
      insertMutation={INSERT_VIDEO}
      emptyIcon="file-video-outline"
      header={<BrowseGroups kind="videoposter" />}
      onItemPress={({ Id, Title, Name }) =>
        nav.navigate('VideoPosterViewer', { videoPosterId: Id, name: Title || Name })
      }
    />
  );
}

const fileIcons = [
  [/^(jpe?g|png|gif|webp)$/i, { name: 'file-image', color: palette.grass }],
  [/^pdf$/i, { name: 'file-pdf-box', color: '#E53935' }],
  [/^docx?$/i, { name: 'file-word', color: '#1565C0' }],
] as const;

const fileIconOf = ({ ThumbnailUrl }: Item) =>
  fileIcons.find(([endings]) => endings.test(getFileExtention(ThumbnailUrl ?? '') ?? ''))?.[1] ??
  ({ name: 'file-document', color: '#757575' } as const);

export const NewsLetterView = () => (
  <MediaLibraryView
    title="Newsletter"
    plural="newsletters"
    fetchQuery={NEWSLETTERS}
    filters={{ Pagination: { Skip: 0, Count: 100 }, Sort: newestFirst }}
    dataExtractor={(data) =>
      data?.NewsLettersWithImageURLs?.NewsLetters?.map((letter) => ({
        ...letter,
        ThumbnailUrl: letter.Image,
      })) ?? []
    }
    insertMutation={INSERT_NEWSLETTER}
    variablesOf={(Image) => ({ Input: {}, Image })}
    emptyIcon="newspaper-variant-outline"
    iconOf={fileIconOf}
    viewerLabel="View and Download Newsletter"
  />
);
