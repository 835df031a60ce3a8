import { ScrollView, type ScrollViewProps } from 'react-native';

import { useFieldInSight } from '@/hooks/useFieldInSight';

/** Scrolls text fields that belong to no `FormScroll`, such as those of a sheet. */
export function FieldScroll(props: ScrollViewProps) {
  const { sight } = useFieldInSight();
  return <ScrollView keyboardShouldPersistTaps="handled" {...props} {...sight} />;
}
