import { graphql, type ResultOf } from '@/graphql/tada';

export const MY_DAILY_ACTION_HIGHLIGHTS = graphql(`
  query MyDailyActionHighlights {
    MyDailyActionHighlights {
      Key
      Count
      Title
      Subtitle
      Nav
    }
  }
`);

export type Highlight = NonNullable<
  ResultOf<typeof MY_DAILY_ACTION_HIGHLIGHTS>['MyDailyActionHighlights']
>[number];
