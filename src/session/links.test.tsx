import { getPathFromState, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { forgetTyped, noteTyped } from '@/entries/typed';
import * as push from '@/platform/push';
import { hasRestarted } from '@/platform/restart';
import { serverConfig } from '@/settings';
import { getCurrentRoute, navigationRef } from '@/utils/navigation';
import { changeAuth } from '@/utils/store';

import { linking, navigateByPath, openApp, openFirstMessage } from './links';

jest.mock('@/platform/restart', () => ({ hasRestarted: jest.fn(async () => false) }));
const { deliver } = jest.requireMock<typeof import('@/platform/__mocks__/push')>('@/platform/push');
const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(null);
jest.useFakeTimers();

const own = 'quilmora://quilmora';
const Root = createStackNavigator();
const Main = createStackNavigator();
const Empty = () => null;
const names = [
  'Home',
  'LeadView',
  'Chat',
  'InvoiceDetail',
  'MyTask',
  'HrmsMyDashboard',
  'ApproveReferral',
  'PosTdsForms',
];

const MainStack = () => (
  <Main.Navigator>
    {names.map((name) => (
      <Main.Screen key={name} name={name} component={Empty} />
    ))}
  </Main.Navigator>
);

const start = async () => {
  render(
    <NavigationContainer ref={navigationRef} linking={linking}>
      <Root.Navigator>
        <Root.Screen name="Ruzuraroing" component={MainStack} />
      </Root.Navigator>
    </NavigationContainer>,
  );
  await act(() => jest.advanceTimersByTimeAsync(0));
};

const open = async (link: Parameters<typeof openApp>[0]) => {
  await act(async () => {
    void openApp(link);
    await jest.advanceTimersByTimeAsync(3200);
  });
  const { name, params } = getCurrentRoute() ?? {};
  return [name, params];
};

test.each([
  [`${own}/LMS/LeadView/123`, 'LeadView', { Id: '123' }],
  [`${own}/LMS/LeadView/$Id=55?token=secret`, 'LeadView', { Id: '55' }],
  [`${own}/chat/lead/77#top`, 'Chat', { type: 'lead', leadId: '77' }],
  [`${serverConfig.webUrl}invoice/9`, 'InvoiceDetail', { invoiceId: '9' }],
  ['Task/MyTasks/4', 'MyTask', { Id: '4' }],
  [`${own}/HRMS/MyDashboard`, 'HrmsMyDashboard', {}],
  [`${own}/ApproveReferral/8`, 'ApproveReferral', { userId: '8' }],
  [`${own}/Accounts/TdsForms`, 'PosTdsForms', undefined],
  [own, 'Home', undefined],
  [`${own}/`, 'Home', undefined],
  [`${own}/LMS/Other/1`, 'Home', undefined],
  [`${own}.example/invoice/9`, 'Home', undefined],
  ['https://example.com/invoice/9', 'Home', undefined],
  [serverConfig.webUrl.replace('http:', 'https:'), 'Home', undefined],
])('%s opens %s', async (link, name, params) => {
  await start();
  expect(await open(link)).toEqual([name, params]);
  expect(openURL).not.toHaveBeenCalled();
});

test('a tapped notification opens its Android link first', async () => {
  await start();
  expect(await open({ data: { Link: `${own}/invoice/1`, AndroidLink: `${own}/invoice/2` } })).toEqual([
    'InvoiceDetail',
    { invoiceId: '2' },
  ]);
  await act(async () => deliver('opened', { data: { Link: `${own}/chat/lead/3` } }));
  expect(getCurrentRoute()?.params).toEqual({ type: 'lead', leadId: '3' });
});

test('a tapped notification closes no form that lies over its screen', async () => {
  await start();
  await open(`${own}/LMS/LeadView/5`);
  await open(`${own}/invoice/9`);
  const { key = '' } = getCurrentRoute() ?? {};
  noteTyped(key, 'Notes', {
    place: '',
    worth: 'text',
    before: '',
    now: () => 'The customer asks for a second offer',
  });
  expect(await open(`${own}/LMS/LeadView/5`)).toEqual(['LeadView', { Id: '5' }]);
  act(() => navigationRef.goBack());
  expect(getCurrentRoute()?.key).toBe(key);
  forgetTyped(key);
});

test('the notification that started the app gives the first screen', async () => {
  jest
    .mocked(push.getInitialNotification)
    .mockResolvedValueOnce({ data: { Link: `${own}/LMS/LeadView/5/Motor` } });
  await start();
  expect(getCurrentRoute()).toMatchObject({ name: 'LeadView', params: { Id: '5', ProductType: 'Motor' } });
});

test('a restart after a crash does not open the same link again', async () => {
  jest.mocked(push.getInitialNotification).mockResolvedValueOnce({ data: { Link: `${own}/LMS/LeadView/5` } });
  jest.mocked(hasRestarted).mockResolvedValueOnce(true);
  await start();
  expect(getCurrentRoute()?.name).toBe('Home');
});

test.each([
  ['LMS/LeadView/5', false, 'Chat'],
  // No path of the navigator's own, so only the message opens it.
  ['HRMS/MyDashboard', false, 'HrmsMyDashboard'],
  ['HRMS/MyDashboard', true, 'Chat'],
])(
  'the message that started the app (%s, restarted: %s) leaves its user at %s',
  async (path, again, name) => {
    const reading = jest
      .mocked(push.getInitialNotification)
      .mockResolvedValue({ data: { Link: `${own}/${path}` } });
    jest.mocked(hasRestarted).mockResolvedValue(again);
    changeAuth({ token: 'token', me: null });
    await start();
    await open(`${own}/chat/lead/77`);
    await act(() => openFirstMessage());
    expect(getCurrentRoute()?.name).toBe(name);
    reading.mockResolvedValue(null);
    jest.mocked(hasRestarted).mockResolvedValue(false);
    changeAuth({ token: null, me: null });
  },
);

test('while no screen is drawn, only links of the app go to the system', async () => {
  await open('https://example.com/');
  expect(openURL).not.toHaveBeenCalled();
  await open(`${own}/invoice/9`);
  expect(openURL).toHaveBeenCalledWith(`${own}/invoice/9`);
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  openURL.mockImplementationOnce((url) => Promise.reject(new Error(`Could not open URL '${url}'`)));
  await open(`${own}/invoice/9?token=secret`);
  expect(logged.mock.calls).toEqual([['openApp error:', expect.not.stringContaining('secret')]]);
  expect(navigateByPath('')).toBe(false);
});

test.each([
  ['LeadView', { Id: 'a b', ProductType: 'Motor', token: 'secret' }, '/LMS/LeadView/a%20b/Motor'],
  ['MyTask', { Date: '2024-01-01' }, '/Task/MyTasks'],
  ['WebView', { url: 'https://example.com', token: 'secret' }, '/'],
])('the address bar shows %s as a link, never its other parameters', (name, params, address) => {
  const state = {
    routes: [{ name: 'Ruzuraroing', state: { routes: [{ name: 'Home' }, { name, params }] } }],
  };
  expect((linking.getPathFromState ?? getPathFromState)(state, linking.config)).toBe(address);
});

it('gives the address bar back the whole address of the link that opened a screen', () => {
  const state = linking.getStateFromPath?.('/LMS/LeadView/5?from=mail', linking.config);
  const lead = state?.routes[0]?.state?.routes.at(-1);
  expect(lead).toMatchObject({ name: 'LeadView', path: '/LMS/LeadView/5' });
});
