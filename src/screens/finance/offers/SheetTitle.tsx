import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

export function SheetTitle({ title, close }: { title: string; close: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <View style={Layout.rowHCenter}>
      <Text role="heading" style={[Layout.fill, Fonts.lsmall, Fonts.fw600, Fonts.textblue]}>
        {title}
      </Text>
      <Press label={t('Close')} onPress={close} style={Layout.alignItemsEnd}>
        <Ionicons name="close-circle" size={28} color={Colors.shadowlightblue} />
      </Press>
    </View>
  );
}
