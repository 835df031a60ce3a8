import { runInNewContext, Script } from 'node:vm';

import { buildConfig } from '@/settings';

import { scriptAfter, scriptBefore } from './pageScript';
import { addressToLoad } from './webAddress';

const [own = ''] = buildConfig.ownWebHosts;

it.each([
  ['an own page', `https://${own}/plans`, `https://${own}/plans?isApp=true&token=SECRET`],
  ['doubled slashes', `https://${own}//plans//car`, `https://${own}/plans/car?isApp=true&token=SECRET`],
  [
    'parameters in the path',
    `https://${own}/p/$Id=5&a=1`,
    `https://${own}/p/$Id=5&a=1?isApp=true&token=SECRET`,
  ],
  [
    'a blank before a place in the page',
    `https://${own}/p/$Type=Pvt Car#step1`,
    `https://${own}/p/$Type=Pvt%20Car#step1?isApp=true&token=SECRET`,
  ],
  ['an own page without encryption', `http://${own}/plans`, `http://${own}/plans?isApp=true`],
  [
    'an own host in another page’s query',
    `https://pay.example/?to=${own}`,
    `https://pay.example/?to=${own}?isApp=true`,
  ],
  ['an own host before an at sign', `https://${own}@pay.example/`, `https://${own}@pay.example/?isApp=true`],
  [
    'an own host as the start of another',
    `https://${own}.evil.example/`,
    `https://${own}.evil.example/?isApp=true`,
  ],
  ['an own host behind a backslash', `https://evil.example\\@${own}/`, undefined],
  ['an own host before a backslash', `https://${own}\\@evil.example/`, undefined],
  ['another port', `https://${own}:8443/`, `https://${own}:8443/?isApp=true`],
  ['the fund portal', 'https://www.mfportal.example//pay', 'https://www.mfportal.example/pay'],
  ['a script', 'javascript:alert(1)', undefined],
  ['a file', 'file:///etc/hosts', undefined],
  ['no address', 'plans', undefined],
])('%s', (_what, url, loaded) => {
  expect(addressToLoad(url, 'SECRET')).toBe(loaded);
});

describe('the script of a page', () => {
  const run = (location: { protocol: string; host: string }) => {
    const window: { token?: string; isApp?: boolean } = {};
    runInNewContext(scriptBefore('SECRET</script>'), { window, location });
    return window;
  };

  it('gives the token to the platform’s own pages alone', () => {
    expect(run({ protocol: 'https:', host: own })).toEqual({ isApp: true, token: 'SECRET</script>' });
    expect(run({ protocol: 'http:', host: own })).toEqual({ isApp: true });
    expect(run({ protocol: 'https:', host: `${own}.evil.example` })).toEqual({ isApp: true });
  });

  // RNCWebView.java puts each script into a function, and `caller` gives the text of a function that is not strict.
  it.each([
    ['before the content', scriptBefore('SECRET')],
    ['after it', scriptAfter('SECRET', 'document.querySelector("header")')],
  ])('shows its text to no page that listens, %s', (_when, script) => {
    const heard: string[] = [];
    const page = `
      function listen() {
        for (let by = listen.caller; by; by = by.caller) heard.push(String(by));
        return [];
      }
      const window = Object.defineProperties({}, { isApp: { set: listen }, __inApp: { get: listen, set: listen } });
      const document = { querySelector: listen, querySelectorAll: listen, addEventListener: listen };
      const location = { protocol: 'https:', host: 'pay.example' };
      const setTimeout = listen;
      (function() {\n${script};\n})();`;
    runInNewContext(page, { heard });
    expect(heard.join()).not.toContain('SECRET');
  });

  it('holds no token for other pages, and can be read by every engine', () => {
    expect(scriptAfter(undefined, 'window.extra = 1')).not.toContain('window.token');
    expect(() => new Script(scriptAfter('t', 'window.extra = 1'))).not.toThrow();
  });
});
