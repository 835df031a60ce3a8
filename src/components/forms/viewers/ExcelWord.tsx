import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';

import { checkPermission } from './download';
import { FileIcon } from './FileIcon';
import { Tile } from './Tile';

/** The tile of a stored spreadsheet or text document; a tap downloads it. */
export function ExcelWord({ fileUrl, type }: { fileUrl: string; type: string }) {
  const { t } = useTranslation();
  const [busy, setBusy] = useState(false);
  const excel = type === 'excel';

  const download = async () => {
    setBusy(true);
    await checkPermission(fileUrl, (success, message) => {
      const usual = success ? 'File downloaded successfully' : 'Failed to download file';
      showMessage({ message: message || t(usual), type: success ? 'success' : 'danger' });
    });
    setBusy(false);
  };

  return (
    <Tile label={t(excel ? 'Download spreadsheet' : 'Download document')} onPress={download} busy={busy}>
      <View style={styles.box}>
        <FileIcon kind={excel ? 'excel' : 'word'} />
      </View>
    </Tile>
  );
}

const styles = StyleSheet.create({
  box: {
    backgroundColor: palette.white,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#A9CDEB',
    borderRadius: 6,
  },
});
