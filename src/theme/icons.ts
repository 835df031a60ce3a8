import type Ionicons from '@expo/vector-icons/Ionicons';
import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';

/** The names of the app's main icon set. Take them with `import type`: nothing of the set is loaded then. */
export type IconName = ComponentProps<typeof Ionicons>['name'];
/** The second set, for what the first one lacks. */
export type MaterialIconName = ComponentProps<typeof MaterialCommunityIcons>['name'];
