import { fireEvent, render, screen } from '@testing-library/react-native';

import { SliderTrack } from './slider';

/**
 * ReactSliderManager.java and RNCSliderComponentView.mm tell of a touch's start and end. A step that a screen reader or
 * a keyboard makes is only a change of value.
 */
test('a step made without a touch is a release', () => {
  const onRelease = jest.fn();
  render(
    <SliderTrack
      label="Tenure"
      value={5}
      min={1}
      max={30}
      step={1}
      disabled={false}
      colors={{ filled: 'blue', rest: 'grey', thumb: 'blue' }}
      onMove={() => {}}
      onRelease={onRelease}
    />,
  );
  const tell = (event: string, value: number) =>
    fireEvent(screen.getByLabelText('Tenure'), event, { nativeEvent: { value } });

  tell('RNCSliderValueChange', 8);
  expect(onRelease.mock.calls).toEqual([[8]]);

  tell('RNCSliderSlidingStart', 8);
  tell('RNCSliderValueChange', 12);
  expect(onRelease).toHaveBeenCalledTimes(1);
  tell('RNCSliderSlidingComplete', 12);
  expect(onRelease.mock.calls).toEqual([[8], [12]]);
});
