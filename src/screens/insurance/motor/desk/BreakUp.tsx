import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Dialog } from '@/components/ui/Dialog';
import { Pill } from '@/components/ui/Pill';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import type { Quote } from '../documents';
import { breakUpOf, exact } from './breakUpOf';

export function BreakUp({ quote, onClose }: { quote: Quote; onClose: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const groups = breakUpOf(quote);
  const points = quote.Lps ?? 0;
  const strong = [Fonts.ltiny, Fonts.fw600, Fonts.textblue];

  return (
    <Dialog title={t('Policy Details')} onClose={onClose}>
      {groups.length > 0 && (
        <>
          <View style={layout.row}>
            <Text style={[Fonts.ssmall, Fonts.textnumber, layout.fill]}>{t('Premium Break')}</Text>
            {points >= 0 && (
              <Pill
                text={`${t('Lps')}: ${Math.trunc(points)}`}
                ink={Colors.textGray800}
                ground={Colors.mediumorange}
              />
            )}
          </View>
          {groups.map(({ title, lines, saves }) => (
            <View key={title} style={[styles.group, { borderColor: Colors.skyblue }]}>
              <Text role="heading" style={strong}>
                {t(title)}
              </Text>
              {lines.map(({ label, rate = '', text }) => (
                <View key={label} style={layout.row}>
                  <Text style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>{`${t(label)}${rate}:`}</Text>
                  <Text
                    style={[
                      Fonts.tiny,
                      Fonts.fw500,
                      { color: saves ? Colors.darkGreen : Colors.textGray800 },
                    ]}
                  >
                    {t(text)}
                  </Text>
                </View>
              ))}
            </View>
          ))}
          <View style={[layout.row, styles.total, { backgroundColor: Colors.skyblue }]}>
            <Text style={[strong, layout.fill]}>{t('Final Premium (Inc GST)')}:</Text>
            <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{exact(quote.GrossPremium)}</Text>
          </View>
        </>
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  group: { gap: 4, paddingTop: 10, borderTopWidth: 1 },
  total: { padding: 12, borderRadius: 12 },
});
