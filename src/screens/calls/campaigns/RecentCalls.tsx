import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text } from 'react-native';

import { Dialog } from '@/components/ui/Dialog';
import { EmptyState } from '@/components/ui/EmptyState';
import { Press } from '@/components/ui/Press';
import type { CallEntry } from '@/platform/callLog';
import { useTheme } from '@/theme';

type Props = { entries: readonly CallEntry[]; onPick: (entry: CallEntry) => void; close: () => void };

/** The phone's latest calls, to take a number from. */
export function RecentCalls({ entries, onPick, close }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <Dialog
      title={t('Recent Call History')}
      onClose={close}
      style={{ height: 500 }}
      cancelable
      scrolls={false}
    >
      <FlatList
        data={entries}
        keyExtractor={({ timestamp }) => timestamp}
        ListEmptyComponent={<EmptyState message={t('No recent calls')} />}
        renderItem={({ item, index }) => (
          <Press
            label={`${item.phoneNumber}, ${item.dateTime}`}
            onPress={() => {
              onPick(item);
              close();
            }}
            style={[
              Layout.rowHCenter,
              styles.row,
              index % 2 === 0 && { backgroundColor: Colors.shadowmediumblue },
            ]}
          >
            {item.type === 'OUTGOING' ? (
              <MaterialIcons name="call-made" size={18} color={Colors.success} />
            ) : (
              <MaterialIcons name="call-received" size={18} color={Colors.textLink} />
            )}
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>{item.phoneNumber}</Text>
            <Text style={[Layout.fill, Fonts.tiny, Fonts.right, Fonts.textnumber]}>{item.dateTime}</Text>
          </Press>
        )}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({ row: { gap: 8, minHeight: 48, paddingHorizontal: 10, borderRadius: 10 } });
