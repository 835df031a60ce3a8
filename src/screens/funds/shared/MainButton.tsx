import type { ComponentProps } from 'react';

import { WideButton } from '@/components/ui/WideButton';

import { FootBar } from './cards';

/** The button that ends a form, on a bar of its own below it. */
export const MainButton = (button: ComponentProps<typeof WideButton>) => (
  <FootBar>
    <WideButton {...button} />
  </FootBar>
);
