import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import type { CanRecord } from '../../shared/accounts/documents';
import { layout } from '../../shared/layout';
import { canDataOf, ClientLine, ClientSearch } from '../client/CanPicker';
import type { Step } from './steps';

export function CanSelect({ getState, stateData, refresh, next }: Step) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { canData } = getState();
  const [searches, setSearches] = useState(!canData);

  const choose = (can: CanRecord) => {
    setSearches(false);
    if (can.CanId === canData?.MfCan?.CanId) return;
    // Another client's order begins anew. A folio that came along is not his.
    refresh({ ...stateData, canData: canDataOf(can), prefillFolioNo: null });
  };
  return (
    <>
      {canData && !searches ? (
        <View style={[layout.fill, layout.page]}>
          <Card icon="person-circle-outline" title={t('Select Client')}>
            <ClientLine client={canData} onClear={() => setSearches(true)} />
          </Card>
        </View>
      ) : (
        <View style={[layout.fill, { backgroundColor: Colors.white }]}>
          <ClientSearch onChoose={choose} />
        </View>
      )}
      <ScreenFoot bar>
        <WideButton text="Continue" disabled={!canData || searches} onClick={next} />
      </ScreenFoot>
    </>
  );
}
