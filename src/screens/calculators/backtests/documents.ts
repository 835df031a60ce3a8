import { graphql } from '@/graphql/tada';

export const MFNAV = graphql(`
  query ($MfNavInput: MfNavInput!) {
    MfNav(MfNavInput: $MfNavInput) {
      Isin
      Dates
      Navs
    }
  }
`);
