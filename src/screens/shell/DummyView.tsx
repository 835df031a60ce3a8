import { View } from 'react-native';

/** The screen of a reserved route that nothing opens. */
export default function DummyView() {
  return <View />;
}
