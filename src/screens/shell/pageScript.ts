import { buildConfig } from '@/settings';

const hidden = [
  'header',
  'footer',
  '.sgpb-popup-dialog-main-div-wrapper',
  '.sgpb-background-image-67701',
  '.aioseo-breadcrumbs',
  '.sgpb-theme-6-overlay',
  '.sgpb-popup-overlay-67701',
  '.sgpb-popup-overlay',
].join(',');

const css = `${hidden}{display:none!important}
.page-wrapper.d-block{padding-top:0!important;margin-top:0!important}
.setMinHeight.card-body{min-height:100vh!important}
body{padding:16px!important;max-width:100%!important;box-sizing:border-box!important}
*{box-sizing:border-box!important}`;

/** JSON is nearly JavaScript; these characters would end a script or a line of it. */
const literal = (value: unknown) =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/**
 * Tells a page that it stands in the app and, on the platform's own sites, who its user is. The page's host is
 * compared letter by letter: a foreign page has nothing here that it could replace to get at the token. Android runs
 * this as a function, and what a page sets up for `isApp` is called by it: only a strict function hides its text.
 */
export function scriptBefore(token?: string | null): string {
  const own = buildConfig.ownWebHosts.map((host) => `location.host===${literal(host)}`).join('||') || 'false';
  const handOver = token ? `if(location.protocol==='https:'&&(${own}))window.token=${literal(token)};` : '';
  return `'use strict';${handOver}window.isApp=true;true;`;
}

/** Fits a loaded page into the app, once for each page, and listens for payments and questions. */
export const scriptAfter = (token?: string | null, injected = ''): string => `${scriptBefore(token)}
(function () {
  var first = !window.__inApp;
  window.__inApp = true;
  function post(type) {
    var app = window.ReactNativeWebView;
    if (app) app.postMessage(JSON.stringify({ type: type }));
  }
  if (first) {
    if (document.head) {
      var meta = document.createElement('meta');
      meta.name = 'viewport';
      meta.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no';
      document.head.appendChild(meta);
      var style = document.createElement('style');
      style.textContent = ${literal(css)};
      document.head.appendChild(style);
    }
    document.querySelectorAll('.gt_switcher_wrapper').forEach(function (element) {
      element.style.display = 'none';
    });
  }
  try {
    ${injected}
  } catch (error) {}
  if (!first) return;
  var paid = false;
  function checkPayment() {
    if (paid || !document.body) return;
    var address = location.href.toLowerCase();
    var text = document.body.innerText.toLowerCase();
    paid =
      address.indexOf('payment-success') >= 0 ||
      address.indexOf('paymentsuccess') >= 0 ||
      text.indexOf('payment successful') >= 0 ||
      text.indexOf('payment success') >= 0 ||
      text.indexOf('policy issued') >= 0;
    if (!paid) return;
    post('paymentSuccess');
    var home = document.createElement('button');
    home.textContent = '🏠 Home';
    home.style.cssText =
      'position:fixed;top:12px;right:12px;z-index:2147483647;padding:10px 16px;border:0;border-radius:20px;' +
      'background:#0d5b81;color:#fff;font-size:15px';
    home.onclick = function () { post('closeWebView'); };
    document.body.appendChild(home);
  }
  setTimeout(function () {
    checkPayment();
    if (document.body) new MutationObserver(checkPayment).observe(document.body, { childList: true, subtree: true });
  }, 1000);
  document.addEventListener('click', function (event) {
    var link = event.target && event.target.closest && event.target.closest('a');
    if (!link) return;
    var text = (link.textContent || '').toLowerCase();
    var address = (link.getAttribute('href') || '').toLowerCase();
    var asks =
      text.indexOf('contact support') >= 0 ||
      text.indexOf('contact us') >= 0 ||
      address.indexOf('contact') >= 0 ||
      address.indexOf('support') >= 0;
    if (!asks) return;
    event.preventDefault();
    event.stopPropagation();
    post('openChat');
  }, true);
})();
true;`;
