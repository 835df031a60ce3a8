import { StyleSheet, View } from 'react-native';

import { palette } from '@/theme/palette';

import { UserForm } from './UserForm';

/** The loan tiles alone. */
export default function Sell() {
  return (
    <View style={styles.page}>
      <UserForm />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingTop: 24, backgroundColor: palette.white } });
