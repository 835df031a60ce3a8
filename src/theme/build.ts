import { DarkTheme, DefaultTheme } from '@react-navigation/native';

import { buildGroups } from './groups';
import { themes, type Variant } from './themes';
import { DefaultVariables, type Variables } from './variables';

/** Lays members over a group without reading them: a picture is loaded only when it is asked for. */
const lay = <Group extends object>(group: Group, members?: Partial<Group>): Group =>
  members
    ? (Object.defineProperties(
        {},
        { ...Object.getOwnPropertyDescriptors(group), ...Object.getOwnPropertyDescriptors(members) },
      ) as Group)
    : group;

const layAll = <Groups extends object>(
  groups: Groups,
  members: (name: keyof Groups) => object | undefined,
) => {
  const result = { ...groups };
  for (const name of Object.keys(groups) as (keyof Groups)[]) {
    result[name] = lay(groups[name] as object, members(name)) as Groups[typeof name];
  }
  return result;
};

export function buildTheme(name: string, darkMode: boolean, variants: Record<string, Variant> = themes) {
  const chosen = [
    name === 'default' ? undefined : variants[name],
    darkMode ? variants[`${name}_dark`] : undefined,
  ];
  const layers = chosen.filter((variant) => variant !== undefined);

  const variables = layers.reduce<Variables>(
    (merged, variant) => layAll(merged, (group) => variant.Variables?.[group]),
    DefaultVariables,
  );
  const groups = layers.reduce((merged, variant) => layAll(merged, (group) => variant[group]?.(variables)), {
    ...variables,
    ...buildGroups(variables),
  });
  const navigation = darkMode ? DarkTheme : DefaultTheme;

  return {
    ...groups,
    darkMode,
    NavigationTheme: { ...navigation, colors: { ...navigation.colors, ...variables.NavigationColors } },
  };
}

export type Theme = ReturnType<typeof buildTheme>;
