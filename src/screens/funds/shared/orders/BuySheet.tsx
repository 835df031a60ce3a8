import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

import { layout } from '../layout';
import type { BuyKind } from './input';

const choices = {
  Sip: ['Monthly SIP', 'repeat'],
  Purchase: ['Lumpsum (One-Time)', 'flash-outline'],
} as const;

type Props = {
  open: boolean;
  setOpen: (open: boolean) => void;
  title: string;
  text: string;
  /** What is offered, in this order. */
  kinds: readonly BuyKind[];
  onChoose: (kind: BuyKind) => void;
};

/** Asks whether a scheme is to be bought once or every month. */
export function BuySheet({ open, setOpen, title, text, kinds, onChoose }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <Sheet open={open} setOpen={setOpen} label={title}>
      <View style={styles.sheet}>
        <View>
          <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
            {title}
          </Text>
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>{text}</Text>
        </View>
        {kinds.map((kind) => {
          const [label, icon] = choices[kind];
          return (
            <Press
              key={kind}
              label={t(label)}
              onPress={() => {
                setOpen(false);
                onChoose(kind);
              }}
              style={[layout.row, styles.choice, { borderColor: Colors.primary }]}
            >
              <Ionicons name={icon} size={22} color={Colors.primary} />
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Layout.fill]}>{t(label)}</Text>
              <Ionicons name="chevron-forward" size={18} color={Colors.primary} />
            </Press>
          );
        })}
        <Press label={t('Cancel')} onPress={() => setOpen(false)}>
          <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textnumber, Fonts.center]}>{t('Cancel')}</Text>
        </Press>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 12, paddingHorizontal: 16 },
  choice: { minHeight: 56, paddingHorizontal: 14, borderWidth: 1, borderRadius: 14 },
});
