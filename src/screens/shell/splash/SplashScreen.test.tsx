import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';

import { buildConfig } from '@/settings';

import { SplashScreen } from './SplashScreen';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const after = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

it('plays for 3.3 seconds, ends with name and slogan, and says so once', async () => {
  const onFinish = jest.fn();
  render(<SplashScreen onFinish={onFinish} />);
  await after(1000);
  expect(screen.queryByText(buildConfig.splashNameLeft)).toBeNull();
  await after(2200);
  expect(onFinish).not.toHaveBeenCalled();
  await after(200);
  expect(onFinish).toHaveBeenCalledTimes(1);
  screen.getByText(`"${buildConfig.splashSlogan}"`);
  await after(5000);
  expect(onFinish).toHaveBeenCalledTimes(1);
});

it('shows its last picture at once on phones set to reduced motion', async () => {
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValueOnce(true);
  const onFinish = jest.fn();
  render(<SplashScreen onFinish={onFinish} />);
  await after(0);
  screen.getByText(buildConfig.splashNameRight);
  await after(1000);
  expect(onFinish).toHaveBeenCalledTimes(1);
});
