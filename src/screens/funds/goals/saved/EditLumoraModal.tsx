import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Modal } from '@/components/ui/Modal';
import { WideButton } from '@/components/ui/WideButton';
import { useEntries } from '@/entries/useEntries';
import { useCorrection } from '@/hooks/useCorrection';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { amountOf, groupTyped } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';

import { layout } from '../../shared/layout';
import { useWorded } from '../../shared/useWorded';
import { MY_LUMORAS, newestFirst, UPDATE_LUMORA, type Lumora } from '../documents';
import { FieldText } from '../FieldText';

export const GOAL_STATUSES = [
  { value: 'Active', color: palette.primary },
  // The theme's lime, dark enough to be read.
  { value: 'Achieved', color: '#667a00' },
  { value: 'Cancelled', color: palette.red500 },
];

type Props = { lumora: Lumora; onClose: () => void; onSaved: () => void };

const entriesOf = ({ Title, Reason, TargetAmount, Status }: Lumora) => ({
  title: Title || Reason || '',
  target: String(TargetAmount || ''),
  Status: Status || 'Active',
});
type Entries = ReturnType<typeof entriesOf>;

/** Open as long as it is drawn. */
export const EditLumoraModal = (props: Props) => (
  <Modal transparent statusBarTranslucent animationType="fade" onRequestClose={props.onClose}>
    <Form {...props} />
  </Modal>
);

function Form({ lumora, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const worded = useWorded();
  const { Fonts } = useTheme();
  const { rows, readAgain } = useRead(MY_LUMORAS, newestFirst, { beside: true });
  const newest = rows.find(({ Id }) => Id === lumora.Id) ?? lumora;
  const [{ title, target, Status }, setEntries, form] = useEntries(newest, entriesOf, {
    target: { label: 'Target amount', write: (text) => groupTyped(text) },
  });
  const enter = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));
  const [save, saving] = useCorrection(UPDATE_LUMORA, {
    forms: [form],
    readAgain,
    variables: () => ({
      Input: { Id: lumora.Id, Title: title.trim(), TargetAmount: amountOf(target), Status },
    }),
  });

  const submit = async () => {
    const outcome = await save();
    if (outcome.ok) {
      showMessage({ type: 'success', message: t('Lumora updated') });
      onSaved();
    } else if (!outcome.unanswered) showMessage({ type: 'danger', message: t('Could not update') });
  };

  return (
    <View style={styles.dimmed}>
      <Card>
        <Text role="heading" style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>
          {t('Edit Lumora')}
        </Text>
        <View>
          <FieldText
            label="Title"
            placeholder="Title"
            value={title}
            onChangeText={(text) => enter({ title: text })}
          />
          <FieldText
            grouped
            label="Target amount"
            placeholder="0"
            inputMode="decimal"
            value={target}
            onChangeText={(text) => enter({ target: text })}
          />
          <Chips
            even
            caption="Status"
            options={worded(GOAL_STATUSES)}
            value={Status}
            onChange={(status) => enter({ Status: status })}
          />
        </View>
        <View style={layout.pair}>
          <WideButton paired outlined text="Cancel" onClick={onClose} />
          <WideButton paired text={saving ? 'Saving…' : 'Save'} disabled={saving} onClick={submit} />
        </View>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  dimmed: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 16,
    backgroundColor: palette.scrim,
  },
});
