import { useState } from 'react';

import { ValueSlider } from '@/components/forms/fields/ValueSlider';
import { Dots } from '@/components/ui/Dots';
import { useTheme } from '@/theme';

import { Sample } from './Sample';

const slides = [1, 2, 3, 4, 5];

export function SliderPage() {
  const { Colors } = useTheme();
  const [slide, setSlide] = useState(2);
  const [rate, setRate] = useState(8.5);
  return (
    <>
      <Sample name={`ValueSlider, told on release: ${rate}`}>
        <ValueSlider label="Rate" value={rate} min={1} max={30} step={0.1} onRelease={setRate} />
      </Sample>
      <Sample name="ValueSlider, told while it moves, and Dots">
        <ValueSlider
          label="Slide"
          value={slide}
          min={0}
          max={4}
          onChange={setSlide}
          color={Colors.altprimary}
        />
        <Dots sliderData={slides} activeIndex={slide} />
      </Sample>
      <Sample name="A value beyond the end">
        <ValueSlider label="Months" value={60} min={1} max={36} />
      </Sample>
      <Sample name="No range">
        <ValueSlider label="Value" value={0} min={0} max={0} />
      </Sample>
    </>
  );
}
