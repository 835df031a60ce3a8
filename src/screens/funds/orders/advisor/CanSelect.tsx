import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import { canDataOf, ClientLine, ClientSearch } from '../client/CanPicker';
import type { Step } from './steps';

export function CanSelect({ getState, saveState, next }: Step) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { canData } = getState();
  return (
    <>
      {canData ? (
        <View style={[layout.fill, layout.page]}>
          <Card icon="person-circle-outline" title={t('Select Client')}>
            <ClientLine client={canData} onClear={() => saveState({ canData: null, prefillFolioNo: null })} />
          </Card>
        </View>
      ) : (
        <View style={[layout.fill, { backgroundColor: Colors.white }]}>
          {/* A folio that came along belongs to somebody without a CAN: the order would be refused. */}
          <ClientSearch onChoose={(can) => saveState({ canData: canDataOf(can), prefillFolioNo: null })} />
        </View>
      )}
      <ScreenFoot bar>
        <WideButton text="Continue" disabled={!canData} onClick={next} />
      </ScreenFoot>
    </>
  );
}
