/**
 * Every address, key and switch of a build. The values come from the build environment (`EXPO_PUBLIC_…`);
 * without any, the app talks to the local platform.
 */
import names from './names.json';

/** What the firm calls itself and its app. Translations take these as markers: "Unlock {{brand}}". */
export { names };

const pageOrigin =
  typeof window !== 'undefined' && window.location?.origin ? `${window.location.origin}/` : undefined;
const withSlash = (address: string) => (address.endsWith('/') ? address : `${address}/`);
const list = (text: string | undefined) =>
  (text ?? '')
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean);

/** The short name of the server deployment. */
const serverName = process.env.EXPO_PUBLIC_SERVER_NAME || 'talvo';
const baseUrl = withSlash(process.env.EXPO_PUBLIC_BASE_URL || pageOrigin || 'http://localhost:4000/');
const uploadUrl = withSlash(process.env.EXPO_PUBLIC_STORE_URL || `${baseUrl}store/`);
/** The local platform stands in for the store, the map and the blog too; no real server does. */
const isLocal = /^http:\/\/(localhost|127\.0\.0\.1)\b/.test(baseUrl);
const blogUrl = process.env.EXPO_PUBLIC_BLOG_URL || (isLocal ? `${baseUrl}blog/` : '');
const projectImages = list(process.env.EXPO_PUBLIC_PROJECT_IMAGE_URLS);
const webUrl = withSlash(process.env.EXPO_PUBLIC_WEB_URL || `${baseUrl}web/`);

export const siteConfig = {
  serverName,
  siteName: names.brand,
  siteIcon: 'ion-flash',
  footerText: `&copy; ${names.app}`,
};

/** This and the next two belong to every build's settings; nothing in the app reads them. */
export const themeConfig = {
  topbar: 'themedefault',
  sidebar: 'themedefault',
  layout: 'themedefault',
  theme: 'themedefault',
};
export const language = 'english';
export const environment = 'development';

export const app: 'user' | 'consumer' = process.env.EXPO_PUBLIC_FLAVOUR === 'consumer' ? 'consumer' : 'user';

export const serverConfig = {
  uploadUrl,
  baseUrl,
  /** Where the request cache of the state container asks. */
  apiUrl: withSlash(process.env.EXPO_PUBLIC_API_URL || baseUrl),
  imgBaseUrl: uploadUrl,
  insurerImages: `${uploadUrl}static/insurerimages/`,
  staticUrl: `${uploadUrl}static/`,
  webUrl,
  consumerUrl: withSlash(process.env.EXPO_PUBLIC_CONSUMER_URL || webUrl),
  userUrl: withSlash(process.env.EXPO_PUBLIC_USER_URL || webUrl),
  /** One more account that sees the quotes of every health lead it can open; empty means nobody. */
  healthQuotesUserName: process.env.EXPO_PUBLIC_HEALTH_QUOTES_USER || '',
  /** Key of the request scrambler; empty means plain JSON. */
  k: process.env.EXPO_PUBLIC_SCRAMBLER_KEY || '',
};

export const apolloConfig = { graphqlUrl: `${serverConfig.baseUrl}graphql` };
export const chatConfig = { baseUrl: `${serverConfig.baseUrl.replace('http', 'ws')}ws/` };
export const devConfig = { environment: process.env.EXPO_PUBLIC_DEV_ENVIRONMENT || 'production' };

/** The web settings of the push service's project. The browser's form of the app gets no push messages. */
export const firebaseConfig = {
  vapidKey: process.env.EXPO_PUBLIC_FIREBASE_VAPID_KEY || '',
  apiKey: process.env.EXPO_PUBLIC_FIREBASE_API_KEY || '',
  authDomain: process.env.EXPO_PUBLIC_FIREBASE_AUTH_DOMAIN || '',
  projectId: process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID || '',
  storageBucket: process.env.EXPO_PUBLIC_FIREBASE_STORAGE_BUCKET || '',
  messagingSenderId: process.env.EXPO_PUBLIC_FIREBASE_SENDER_ID || '',
  appId: process.env.EXPO_PUBLIC_FIREBASE_APP_ID || '',
};

/** What a branded build sets beside the addresses. */
export const buildConfig = {
  /** Bearer value of visitors in the "consumer" flavour. */
  visitorToken: process.env.EXPO_PUBLIC_VISITOR_TOKEN || '',
  /** Mobile numbers that sign in without a captcha. */
  captchaExemptMobiles: list(process.env.EXPO_PUBLIC_CAPTCHA_EXEMPT_MOBILES),
  /** The user name that sees credit cards in place of loans. */
  hideLoanUserName: process.env.EXPO_PUBLIC_HIDE_LOAN_USER || '',
  splashNameLeft: process.env.EXPO_PUBLIC_SPLASH_NAME_LEFT || names.app.split(' ')[0]!,
  splashNameRight: process.env.EXPO_PUBLIC_SPLASH_NAME_RIGHT || names.app.split(' ').slice(1).join(' '),
  splashSlogan: process.env.EXPO_PUBLIC_SPLASH_SLOGAN || 'Your growth, made personal',
  supportPhone: process.env.EXPO_PUBLIC_SUPPORT_PHONE || '+911800123456',
  supportMail: process.env.EXPO_PUBLIC_SUPPORT_MAIL || `support@${names.domain}`,
  /** The store that referral links lead to, and the app's name there. */
  appStoreUrl: withSlash(
    process.env.EXPO_PUBLIC_APP_STORE_URL || (isLocal ? `${baseUrl}market/` : 'https://play.google.com/'),
  ),
  appStorePackage: process.env.EXPO_PUBLIC_ANDROID_APP_ID || 'com.sennor.talvowealth',
  /** The broker's licence, as it follows "Licensed by". */
  insuranceLicence: process.env.EXPO_PUBLIC_INSURANCE_LICENCE || 'IRDAI, licence no. 000',
  /** Address of the blog whose latest entries the home screens show; empty means none. */
  blogUrl: blogUrl && withSlash(blogUrl),
  /** Shown where the picture of a blog entry does not load. */
  blogPictureUrl:
    process.env.EXPO_PUBLIC_BLOG_PICTURE_URL ||
    `${withSlash(blogUrl)}wp-content/uploads/2024/04/Prepaid-Cards-scaled.jpg`,
  /** Pictures of the real-estate projects on the partners' dashboard, in turn. */
  projectImageUrls: projectImages.length
    ? projectImages
    : ['township', 'lakeside', 'hillside'].map((name) => `${uploadUrl}realestate/${name}.png`),
  /** The web map service in which a project is looked up. */
  mapUrl: withSlash(process.env.EXPO_PUBLIC_MAP_URL || (isLocal ? baseUrl : 'https://www.google.com/')),
  /** Hosts of the platform's own web sites. Only their pages get the signed-in user's token. */
  ownWebHosts: list(
    process.env.EXPO_PUBLIC_OWN_WEB_HOSTS ||
      'user.talvo.example,testuser.talvo.example,partner.talvo.example,testpartner.talvo.example',
  ),
  /** A word of the host name of the outside mutual-fund portal, whose addresses are loaded unchanged. */
  mfPortalMarker: process.env.EXPO_PUBLIC_MF_PORTAL_MARKER || 'mfportal',
  /** The cities whose transport offices the vehicle picker offers without a search. */
  rtoCities: list(process.env.EXPO_PUBLIC_RTO_CITIES || 'Chennai,Coimbatore,Madurai,Bengaluru,Hyderabad'),
  registerSlogan: process.env.EXPO_PUBLIC_REGISTER_SLOGAN || 'Grow with people who trust you',
  /** Host labels that tell the users' web site from the partners'. */
  userHostLabels: list(process.env.EXPO_PUBLIC_USER_HOST_LABELS || 'testuser,user'),
  partnerHostLabels: list(process.env.EXPO_PUBLIC_PARTNER_HOST_LABELS || 'testpartner,partner'),
  /** The YouTube video of the courses' video sessions. Without one they play a film of the object store. */
  trainingVideoId: process.env.EXPO_PUBLIC_TRAINING_VIDEO_ID || '',
  /** Who signs the partners' appointment letter. */
  signatoryName: process.env.EXPO_PUBLIC_SIGNATORY_NAME || 'Meera Krishnan',
  signatoryTitle: process.env.EXPO_PUBLIC_SIGNATORY_TITLE || 'Principal Officer',
  /** The broking firm's head office in two lines: on a visiting card until a branch is chosen. */
  cardFallbackAddress:
    process.env.EXPO_PUBLIC_CARD_FALLBACK_ADDRESS ||
    '12, Cathedral Road, Gopalapuram,\nChennai, Tamil Nadu - 600086',
  /** Lets a test page open any screen by its route name (`openRoute`). */
  testHooks: process.env.EXPO_PUBLIC_TEST_HOOKS === 'true',
  /** Marks automated end-to-end runs of development builds. */
  e2e: process.env.EXPO_PUBLIC_E2E === 'true',
};
