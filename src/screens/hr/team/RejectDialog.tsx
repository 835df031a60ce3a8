import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Modal } from '@/components/ui/Modal';
import { SmallButton } from '@/components/ui/SmallButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { palette } from '@/theme/palette';

import { Field } from '../FormSheet';
import { accents, tones } from '../tones';
import { Heading, layout, Words } from '../words';
import type { ApprovalsProps, Rejection } from './useApprovals';

export function RejectDialog({ approvals }: ApprovalsProps) {
  const { rejection } = approvals;
  return rejection ? <Dialog approvals={approvals} rejection={rejection} /> : null;
}

function Dialog({
  approvals: { lists, reject, setRejection },
  rejection,
}: ApprovalsProps & { rejection: Rejection }) {
  const { t } = useTranslation();
  const [notes, setNotes] = useState('');
  useStayOffline();
  const close = () => setRejection(undefined);
  return (
    <Modal transparent statusBarTranslucent animationType="fade" onRequestClose={close}>
      <View style={styles.dim}>
        <Card role="dialog" aria-modal accessibilityLabel={t('Reject Leave')} style={styles.box}>
          <Heading title={t('Reject Leave')} />
          <Words kind="body">{rejection.about}</Words>
          <Field
            multiline
            label="Rejection notes (optional)"
            placeholder="Enter reason for rejection..."
            value={notes}
            onChangeText={setNotes}
          />
          <View style={layout.row}>
            <SmallButton beside quiet text="Cancel" color={tones.neutral.ink} onPress={close} />
            <SmallButton
              beside
              text="Reject"
              color={accents.red}
              busy={lists[rejection.kind].busy}
              onPress={() => reject(rejection, notes)}
            />
          </View>
        </Card>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, justifyContent: 'center', backgroundColor: palette.scrim },
  box: { margin: 24, padding: 20 },
});
