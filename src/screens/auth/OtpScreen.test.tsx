import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import * as sms from '@/platform/sms';
import * as auth from '@/session/auth';
import '@/translations';

import { maskMobile, readOtp } from './otpCode';
import OtpScreen from './OtpScreen';

jest.mock('@/platform/sms');
jest.mock('@/session/auth');

it.each([
  ['Your OTP 4821 is valid for 10 minutes', '4821'],
  ['<#> #4821 uW87Uq6teXc', '4821'],
  ['Your OTP is 4821', undefined],
  ['OTP  4821', undefined],
])('reads %j as %s', (message, code) => {
  expect(readOtp(message)).toBe(code);
});

it('shows only the ends of a number', () => {
  expect(maskMobile('9876543210')).toBe('98******10');
});

describe('the screen', () => {
  let deliver: (message: string) => void;
  const stopped = jest.fn();
  const { otpLogin, sendOtp } = jest.mocked(auth);
  const Stack = createStackNavigator();

  beforeEach(() => {
    jest.useFakeTimers();
    jest.mocked(sms.listenForMessages).mockImplementation((listener) => {
      deliver = listener;
      return stopped;
    });
    otpLogin.mockReset().mockResolvedValue();
    sendOtp.mockReset().mockResolvedValue();
    render(
      <NavigationContainer initialState={{ index: 1, routes: [{ name: 'Login' }, { name: 'Otp' }] }}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Login">{() => <Text>The letters</Text>}</Stack.Screen>
          <Stack.Screen
            name="Otp"
            component={OtpScreen as React.ComponentType<object>}
            initialParams={{ mobile: '9876543210', referralMobile: '9000000006' }}
          />
        </Stack.Navigator>
      </NavigationContainer>,
    );
  });
  afterEach(() => jest.useRealTimers());
  const after = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const box = () => screen.getByTestId('otp.OtpInput');

  it('fills in the code of a message and signs in by itself, once', async () => {
    act(() => deliver('Your OTP 4821'));
    expect(box().props.value).toBe('4821');
    expect(stopped).toHaveBeenCalled();
    act(() => deliver('Your OTP 9999'));
    await after(1400);
    expect(otpLogin).not.toHaveBeenCalled();
    await after(200);
    expect(otpLogin).toHaveBeenCalledTimes(1);
    const [request, , , flow] = otpLogin.mock.calls[0] ?? [];
    expect(request).toMatchObject({ Mobile: '9876543210', Otp: '4821' });
    expect(flow).toEqual({ referralMobile: '9000000006' });
  });

  it('takes a pasted code with its blanks, and waits for all four digits', async () => {
    fireEvent.changeText(box(), ' 48 2');
    expect(screen.getByTestId('otp.SubmitButton')).toBeDisabled();
    fireEvent.changeText(box(), ' 48 21 ');
    fireEvent.press(screen.getByTestId('otp.SubmitButton'));
    await after(0);
    expect(otpLogin.mock.calls[0]?.[0]).toMatchObject({ Otp: '4821' });
  });

  it('offers a new code every 30 seconds, by the way the user picks', async () => {
    await after(29_000);
    expect(screen.queryByTestId('otp.ResendOtp')).toBeNull();
    await after(2000);
    fireEvent.press(screen.getByRole('link', { name: 'Resend via SMS' }));
    await after(0);
    expect(sendOtp.mock.calls[0]?.[0]).toEqual({ Mobile: '9876543210', Channel: 'sms' });
    expect(screen.queryByTestId('otp.ResendOtp')).toBeNull();
  });

  it('types over a code that was sent, and over no other', async () => {
    const type = (key: string) => fireEvent.changeText(box(), box().props.value + key);
    fireEvent.changeText(box(), '1234');
    type('9');
    expect(box().props.value).toBe('1234');
    fireEvent.press(screen.getByTestId('otp.SubmitButton'));
    await after(0);
    type('5');
    // A quick finger: the phone has not taken the old digits away yet.
    fireEvent.changeText(box(), '123456');
    expect(box().props.value).toBe('56');
    type('7');
    type('8');
    expect(box().props.value).toBe('5678');
  });

  it('leads back to the letters when the server asks for them again', async () => {
    await after(31_000);
    fireEvent.press(screen.getByRole('link', { name: 'Resend via WhatsApp' }));
    act(() => sendOtp.mock.calls[0]?.[4]?.refused?.({ reason: 'INVALID_CAPTCHA' }));
    await after(1000);
    expect(screen.queryByTestId('otp.OtpInput')).toBeNull();
    expect(screen.getByText('The letters')).toBeVisible();
  });
});
