import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode, Ref } from 'react';
import { useTranslation } from 'react-i18next';
import {
  StyleSheet,
  Text,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
} from 'react-native';

import { Press } from '@/components/ui/Press';
import { TapArea } from '@/components/ui/TapArea';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';

import { noOutline } from '../fields/fieldStyles';

type Props = Pick<
  TextInputProps,
  | 'value'
  | 'defaultValue'
  | 'onChangeText'
  | 'onFocus'
  | 'onBlur'
  | 'onKeyPress'
  | 'onSubmitEditing'
  | 'autoFocus'
> & {
  ref?: Ref<TextInput>;
  searchBoxText?: string;
  /** The placeholder's colour. */
  color?: string;
  searchBoxTextStyle?: StyleProp<TextStyle>;
  /** Shows the text alone; a press can lead to where the search really is. */
  disableTextInput?: boolean;
  searchBoxOnPress?: () => void;
  iconComponent?: () => ReactNode;
  iconName?: IconName;
  iconSize?: number;
  iconColor?: string;
  searchBorderColor?: string;
  searchBorderWidth?: number;
};

/** A white box with a search icon. What a change of the text does is its owner's business. */
export function SearchBox({
  searchBoxText: key = 'What are you looking for?',
  color = palette.grey500,
  searchBoxTextStyle,
  disableTextInput = false,
  searchBoxOnPress,
  iconComponent,
  iconName = 'search-outline',
  iconSize = 16,
  iconColor = palette.black,
  searchBorderColor = palette.white,
  searchBorderWidth = 0,
  ...input
}: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const searchBoxText = t(key);
  const box = [styles.box, { borderColor: searchBorderColor, borderWidth: searchBorderWidth }];
  const text = [Fonts.ltiny, Fonts.textblue, styles.text, noOutline, searchBoxTextStyle];
  const icon = iconComponent ? (
    iconComponent()
  ) : (
    <Ionicons name={iconName} size={iconSize} color={iconColor} style={styles.icon} />
  );

  if (disableTextInput) {
    return (
      <Press label={searchBoxText} onPress={searchBoxOnPress} style={box}>
        <View style={styles.row}>
          <Text style={text}>{searchBoxText}</Text>
          {icon}
        </View>
      </Press>
    );
  }
  return (
    <TapArea onPress={searchBoxOnPress} style={box}>
      <View style={styles.row}>
        <TextInput
          {...input}
          inputMode="search"
          accessibilityLabel={searchBoxText}
          placeholder={searchBoxText}
          placeholderTextColor={color}
          autoCorrect={false}
          returnKeyType="search"
          style={text}
        />
        {icon}
      </View>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    width: '98%',
    minHeight: 44,
    maxHeight: 54,
    borderRadius: 10,
    backgroundColor: palette.white,
  },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { flex: 1, paddingLeft: 14, paddingVertical: 10 },
  icon: { marginHorizontal: 12 },
});
