import { getQueryFromObj } from '@/graphql/builder';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql } from '@/graphql/tada';

// Libraries
const libraryOf = <const List extends string>(list: List) =>
  graphql(`
    query ${list}WithImageURLs($Filters: Filters) {
      ${list}WithImageURLs(Filters: $Filters) {
        Count
        ${list} {
          Id Name Title Text ThumbnailUrl CreatedAt
        }
      }
    }
  `);

const uploadOf = <const Kind extends string>(kind: Kind) =>
  graphql(`
    mutation InsertMy${kind}($Input: Map, $Thumbnail: Upload) {
      InsertMy${kind}(Input: $Input, Thumbnail: $Thumbnail) {
        Id Name Title ThumbnailUrl
      }
    }
  `);

export const POSTER_LIBRARY = libraryOf('Posters');
export const PRESENTATION_LIBRARY = libraryOf('Presentations');
export const VIDEO_LIBRARY = libraryOf('VideoPosters');
export const INSERT_POSTER = uploadOf('Poster');
export const INSERT_PRESENTATION = uploadOf('Presentation');

export const INSERT_VIDEO = graphql(`
  mutation InsertMyVideoPoster($Input: Map, $Thumbnail: Upload, $JsonTemplate: Upload) {
    InsertMyVideoPoster(Input: $Input, Thumbnail: $Thumbnail, JsonTemplate: $JsonTemplate) {
      Id
      Name
      Title
      ThumbnailUrl
    }
  }
`);
export const NEWSLETTERS = graphql(`
  query NewsLettersWithImageURLs($Filters: Filters) {
    NewsLettersWithImageURLs(Filters: $Filters) {
      Count
      NewsLetters {
        Id
        Image
        CreatedAt
      }
    }
  }
`);
export const INSERT_NEWSLETTER = graphql(`
  mutation InsertMyNewsLetter($Input: Map, $Image: Upload) {
    InsertMyNewsLetter(Input: $Input, Image: $Image) {
      Id
    }
  }
`);

// Posters and video posters
export const POSTER_CATEGORIES = recordsOf('PosterCategorys', 'Id Text', 'Filters!');
export const POSTERS = recordsOf(
  'Posters',
  'Id Name Title Text PosterCategory { Id Text } FooterBgClr FooterTxtClr CreatedAt',
  'Filters!',
);
export const POSTER_VERSIONS = recordsOf(
  'PosterHtmls',
  'Id PosterId Language Html Poster { Id Name Title Text CategoryId Tags { Id PtagId Ptag { Id Name } } }',
);
export const POSTER_TAGS = recordsOf(
  'PosterTags',
  'Id PtagId PosterId Poster { Id Name Title Text CategoryId }',
);
export const VIDEO_POSTERS = recordsOf(
  'VideoPosters',
  'Id Name Title Text Duration Width Height Status CategoryId CreatedAt Tags { Id PtagId Ptag { Id Name } }',
);
export const VIDEO_POSTER_TAGS = recordsOf(
  'VideoPosterTags',
  'Id PtagId VideoPosterId VideoPoster { Id Name Title Text Duration CategoryId }',
);

// Presentations
export const PRESENTATION_CATEGORIES = recordsOf('PresentationCategorys', 'Id Text', 'Filters!');
export const PRESENTATIONS = recordsOf(
  'Presentations',
  'Id Name Title Text Link MobileLink PresentationCategory { Id Text } CreatedAt',
  'Filters!',
);
export const PRESENTATION_VERSIONS = recordsOf(
  'PresentationHtmls',
  'Id Language UserInputs Presentation { Id Name Title Text PresentationCategory { Id Text } }',
  'Filters!',
);

// Brochures
export const BROCHURE_CATEGORIES = recordsOf('BrochureCategorys', 'Id Name Text', 'Filters!');
export const BROCHURE_TITLES = recordsOf(
  'Brochures',
  'Id Name Title Description CategoryId Type Insurer Status',
);
export const BROCHURES = graphql(`
  query Brochures($Filters: Filters) {
    Brochures(Filters: $Filters) {
      Count
      Brochures {
        Id
        Name
        Title
        Description
        CategoryId
        Insurer
        Type
        Status
        Thumbnail
        CreatedAt
        UpdatedAt
        Category {
          Id
          Name
          Text
        }
        InsurerRelation {
          Name
          Slug
        }
        Contents {
          Id
          BrochureId
          Language
          ContentFileLink
          FileType
        }
        Tags {
          Id
          TagId
          Tag {
            Id
            Name
            Slug
          }
        }
      }
    }
  }
`);
export const BROCHURES_BY_INSURER = recordsOf('Brochures', 'Insurer Count');
export const BROCHURES_BY_TYPE = recordsOf('Brochures', 'Type Count');

// Lead forms
export const LEAD_FORM_CATEGORIES = recordsOf('LeadFormCategorys', 'Id Name Text', 'Filters!');
export const LEAD_FORMS = recordsOf(
  'LeadForms',
  'Id Name Title Description LeadFormCategory { Id Name Text } Vertical ProductType ProductName Status CreatedAt UpdatedAt',
  'Filters!',
);
export const LEAD_FORM_VERSIONS = recordsOf('LeadFormHtmls', 'Id LeadFormId Language', 'Filters!');
export const GET_LEADFORM_SHARE_URL = graphql(`
  query GetLeadFormShareUrl($LeadFormId: String!, $Language: String) {
    GetLeadFormShareUrl(LeadFormId: $LeadFormId, Language: $Language)
  }
`);
export const SUBMISSIONS = graphql(`
  query MyLeadFormSubmissions($Filters: Filters) {
    MyLeadFormSubmissions(Filters: $Filters) {
      Count
      LeadFormSubmissions {
        Id
        LeadFormId
        LeadForm {
          Id
          Name
        }
        SalesPersonId
        SalesPerson {
          Id
          FullName
          UserName
        }
        Language
        Name
        Mobile
        Email
        FormData
        SubmittedAt
        Status
      }
    }
  }
`);
/** Where a visitor came from, asked by itself: a server may not keep it. */
export const SUBMISSION_ORIGIN = graphql(`
  query MyLeadFormSubmissions($Filters: Filters) {
    MyLeadFormSubmissions(Filters: $Filters) {
      Count
      LeadFormSubmissions {
        Id
        UtmSource
        UtmMedium
        UtmCampaign
        UtmTerm
        UtmContent
        IpAddress
        Location
        UserAgent
      }
    }
  }
`);
export const SUBMISSION_COUNTS = graphql(`
  query MyLeadFormSubmissions($Filters: Filters) {
    MyLeadFormSubmissions(Filters: $Filters) {
      Count
      LeadFormSubmissions {
        LastMonthCount
        TodayCount
        NewCount
      }
    }
  }
`);
export const UPDATE_SUBMISSION = graphql(`
  mutation UpdateLeadFormSubmission($Input: Map!) {
    UpdateLeadFormSubmission(Input: $Input) {
      Id
      Status
    }
  }
`);
export const REMOVE_SUBMISSION = graphql(`
  mutation RemoveLeadFormSubmission($Input: Map!) {
    RemoveLeadFormSubmission(Input: $Input) {
      Id
    }
  }
`);

// The visiting card and greetings
export const BRANCHES = recordsOf(
  'Branchs',
  'Id BranchName Address Pincode District State { Name } Company { CompanyName }',
  'Filters!',
);
export const EMAIL_TEMPLATES = recordsOf('EmailTemplates', 'Name Subject');
export const SEND_BIRTHDAY_EMAILS = graphql(`
  mutation SendBirthdayEmails($contactIds: [String], $templateName: String) {
    SendBirthdayEmails(contactIds: $contactIds, templateName: $templateName)
  }
`);

// No screen uses what follows.

export const BROCHURE_TAGS = getQueryFromObj(
  'BrochureTags',
  { Count: true, BrochureTags: { Id: true, Name: true, Slug: true } },
  null,
  { Filters: 'Filters' },
);

export const SAVE_BROCHURE_CONTENT = graphql(`
  mutation SaveBrochureContent($Input: Map!) {
    SaveBrochureContent(Input: $Input) {
      Id
      BrochureId
      Language
      ContentFileLink
      FileType
    }
  }
`);
