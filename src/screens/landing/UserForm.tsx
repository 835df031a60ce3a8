import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { Tile } from '@/screens/home/shared/Tile';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { loanTiles, openLoan } from './loans';

/** The four loans, each with the way to apply for it. */
export function UserForm() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const role = useMe()?.Role;
  return (
    <View style={styles.row}>
      {loanTiles.map(({ label, icon, type, testID }) => (
        <Tile key={type} label={t(label)} testID={testID} onPress={() => openLoan(nav, role, type)}>
          <MaterialCommunityIcons name={icon} size={32} color={Colors.white} />
        </Tile>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingHorizontal: 8 } });
