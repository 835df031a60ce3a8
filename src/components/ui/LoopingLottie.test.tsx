import { NavigationContext } from '@react-navigation/native';
import { render } from '@testing-library/react-native';

import { LoopingLottie } from './LoopingLottie';

const mockMoves: string[] = [];
jest.mock('@/platform/lottie', () => ({
  LottieView: ({ ref }: { ref: { current: object } }) => {
    ref.current = { play: () => mockMoves.push('play'), pause: () => mockMoves.push('pause') };
    return null;
  },
}));

test('it rests under another screen and goes on afterwards', () => {
  const heard: Record<string, () => void> = {};
  const screen = {
    isFocused: () => true,
    addListener: (event: string, listener: () => void) => {
      heard[event] = listener;
      return () => undefined;
    },
  };
  render(
    <NavigationContext value={screen as never}>
      <LoopingLottie source={{ uri: 'tick.json' }} />
    </NavigationContext>,
  );
  heard.blur?.();
  expect(mockMoves).toEqual(['play', 'pause']);
  heard.focus?.();
  expect(mockMoves.at(-1)).toBe('play');
});
