import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Picker } from '@/components/forms/picker/Picker';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { Dialog } from '@/components/ui/Dialog';
import { WideButton } from '@/components/ui/WideButton';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { leadModels, type Template } from '../documents';
import { signed } from './record';

type Props = { open: boolean; close: () => void; send: (text: string) => void };

/** The choice of a prepared message. The templates are fetched before it is opened. */
export function TemplateForm({ open, close, send }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const sender = useMe()?.FullName;
  const read = useRead(
    leadModels.RuzuraroTemplate.queries.genFindQuery,
    { Filters: {} },
    { fetchPolicy: 'cache-first', silent: true },
  );
  // Without templates the dialog is of no use, so those that could not be fetched are asked for again.
  const retry = useEffectEvent(() => read.state === 'failed' && void read.reload());
  useEffect(() => {
    if (open) retry();
  }, [open]);
  const [picked, setPicked] = useState<Template>();
  const selected = picked ?? read.rows[0];
  const text = signed(selected?.Text, sender);

  const sendMsg = () => {
    close();
    send(text);
  };

  if (!open) return null;
  if (read.state === 'loading') return <ActivityInd />;
  return (
    <Dialog title={t('Choose template')} onClose={close} cancelable scrolls={false}>
      <Picker<Template>
        props={{
          label: 'Template',
          options: read.rows,
          itemKey: 'Name',
          disp: 'Name',
          type: 'bottom',
          value: selected?.Name,
          onFormChange: setPicked,
        }}
      />
      <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber]}>{t('Template Text:')}</Text>
      <Text style={[Fonts.ltiny, Fonts.textblue, styles.text, { backgroundColor: Colors.shadowmediumblue }]}>
        {text}
      </Text>
      <View style={styles.buttons}>
        <WideButton paired outlined text="Cancel" disabled={!selected} onClick={close} />
        <WideButton paired text="Choose" disabled={!selected} onClick={sendMsg} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  text: { minHeight: 72, padding: 12, borderRadius: 12, lineHeight: 20 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 8 },
});
