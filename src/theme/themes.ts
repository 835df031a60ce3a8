import type { StyleGroups } from './groups';
import type { Variables } from './variables';

type PartialVariables = { [Group in keyof Variables]?: Partial<Variables[Group]> };
type Overridable = Variables & StyleGroups;

/** A variant changes single variables, then single styles of the groups that are built from them. */
export type Variant = { Variables?: PartialVariables } & {
  [Group in keyof Overridable]?: (variables: Variables) => Partial<Overridable[Group]>;
};

/** The screens are drawn in light colours of their own, so the dark variant changes none of the theme's. */
export const themes: Record<string, Variant> = { default_dark: {} };
