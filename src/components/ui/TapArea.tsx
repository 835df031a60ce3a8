import { Pressable, type ViewProps } from 'react-native';

import { usePressOnce } from '@/hooks/usePressOnce';

type Props = ViewProps & { onPress?: () => unknown };

/** A place for fingers only, deaf to a double tap like `Press`. Screen readers and keyboards reach what is inside it. */
export function TapArea({ onPress, ...view }: Props) {
  const press = usePressOnce(onPress);
  return <Pressable {...view} onPress={press.onPress} accessible={false} tabIndex={-1} />;
}
