import { View } from 'react-native';

import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { Card, layout } from '../../shared/blocks';
import { FootBar } from '../../shared/cards';
import { canDataOf, ClientLine, ClientSearch } from '../parts/CanPicker';
import type { Step } from './steps';

export function CanSelect({ getState, saveState, next }: Step) {
  const { Colors } = useTheme();
  const { canData } = getState();
  return (
    <>
      {canData ? (
        <View style={[layout.fill, layout.page]}>
          <Card icon="account-circle" title="Select Client">
            <ClientLine client={canData} onClear={() => saveState({ canData: null, prefillFolioNo: null })} />
          </Card>
        </View>
      ) : (
        <View style={[layout.fill, { backgroundColor: Colors.white }]}>
          {/* A folio that came along belongs to somebody without a CAN: the order would be refused. */}
          <ClientSearch onChoose={(can) => saveState({ canData: canDataOf(can), prefillFolioNo: null })} />
        </View>
      )}
      <FootBar>
        <WideButton text="Continue" disabled={!canData} onClick={next} />
      </FootBar>
    </>
  );
}
