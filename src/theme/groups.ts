import { Common } from './Common';
import { Fonts } from './Fonts';
import { Gutters } from './Gutters';
import { Images } from './Images';
import { Layout } from './Layout';
import type { Variables } from './variables';

export const buildGroups = (variables: Variables) => {
  const groups = {
    Fonts: Fonts(variables),
    Gutters: Gutters(variables),
    Layout: Layout(),
    Images: Images(),
  };
  return { ...groups, Common: Common({ ...variables, ...groups }) };
};

export type StyleGroups = ReturnType<typeof buildGroups>;
