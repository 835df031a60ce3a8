import { useQuery } from '@apollo/client/react';
import { useWindowDimensions } from 'react-native';

import { graphql, type ResultOf } from '@/graphql/tada';

import { Loader } from './Loader';
import { Slider } from './Slider';

export const GET_CAROUSEL_BANNER_ALL = graphql(`
  query GetCarouselBannerAll($CarouselName: String!) {
    GetCarouselBannerAll(CarouselName: $CarouselName) {
      Id
      Html
      HtmlList
      Name
      CarouselName
      Height
      Link
    }
  }
`);

export type Banner = ResultOf<typeof GET_CAROUSEL_BANNER_ALL>['GetCarouselBannerAll'];
export type Card = { key: string; Html: string; Height?: number | null; Link?: string | null };

/** One card for each piece of HTML that the banner holds. */
export function cardsOf(banner: Banner | undefined): Card[] {
  const pieces = banner?.HtmlList?.length ? banner.HtmlList : [banner?.Html];
  return pieces
    .filter((Html): Html is string => !!Html)
    .map((Html, index) => ({
      key: `${banner?.Id} ${index}`,
      Html,
      Height: banner?.Height,
      Link: banner?.Link,
    }));
}

type Props = { CarouselName: string; showDots?: boolean; LoaderHeight?: number; disableLink?: boolean };

/** The cards that the server holds under a name. Without any it draws nothing. */
export function Carousel({ CarouselName, showDots, LoaderHeight, disableLink }: Props) {
  const { width } = useWindowDimensions();
  const { data, loading } = useQuery(GET_CAROUSEL_BANNER_ALL, {
    variables: { CarouselName },
    fetchPolicy: 'cache-first',
    nextFetchPolicy: 'cache-first',
  });
  const cards = cardsOf(data?.GetCarouselBannerAll);
  if (loading) {
    return <Loader width={width * 0.95} height={cards[0]?.Height || LoaderHeight || 100} borderRadius={10} />;
  }
  return <Slider data={cards} showDots={showDots} disableLink={disableLink} />;
}
