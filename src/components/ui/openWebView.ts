type Page = {
  navigation: { navigate: (name: 'WebView', params: WebPage) => void };
  url: string;
  headerName: string;
  /** The session token, handed on to the page. */
  token?: string | null;
  /** Hides the page's own widget, breadcrumbs and sticky box, so that only its information shows. */
  injectInfoOnly?: boolean;
  selectorToHide?: string;
};
type WebPage = { url: string; headerName: string; token?: string | null; injectedScript: string };

/** Each look-up is guarded: a selector that the page cannot read hides nothing and stops nothing. */
const hidingScript = (selectors: readonly string[]) => `
${JSON.stringify(selectors.filter(Boolean))}.forEach(function (selector) {
  try {
    var element = document.querySelector(selector);
    if (element) element.style.display = 'none';
  } catch (error) {}
});
true;`;

/** Opens a page of the web site inside the app. */
export function openWebView({
  navigation,
  url,
  headerName,
  token,
  injectInfoOnly = false,
  selectorToHide = '.box-wrap',
}: Page) {
  const injectedScript = injectInfoOnly
    ? hidingScript([selectorToHide, '.breadcrumbs', '.bg-white.rounded-lg.p-4.sticky-top'])
    : '';
  navigation.navigate('WebView', { url, headerName, token, injectedScript });
}
