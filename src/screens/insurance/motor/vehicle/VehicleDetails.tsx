import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { FootButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useNoteDecision } from '@/entries/useTyped';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { MYMOTORS } from '../../shared/documents';
import { layout } from '../../shared/layout';
import { ofLead } from '../../shared/ofLead';
import { useCorrectMotor } from '../desk/useSaveMotor';
import { following } from '../rules/following';
import { Ground } from './Ground';
import { changesOf, dataOfMotor, isComplete, noVehicle, pickerSteps, type VehicleData } from './vehicleData';
import { VehiclePop } from './VehiclePop';
import { VehicleRows } from './VehicleRows';

/** Checks and corrects the vehicle of a stored record. Nothing is saved before "Update". */
export default function VehicleDetails({ route: { params } }: ScreenProps<'VehicleDetails'>) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const nav = useNav();
  const read = useRead(MYMOTORS, ...ofLead(params.Id));
  const [motor] = read.rows;
  const [picked, setPicked] = useKept<Partial<VehicleData>>(() => ({}));
  const data = { ...(motor ? dataOfMotor(motor) : noVehicle), ...picked };
  const [save, saving] = useCorrectMotor({
    forms: [],
    readAgain: read.readAgain,
    variables: () => ({
      Input: { ...changesOf(data, motor), ...following(motor ?? {}, picked), Id: params.Id },
    }),
  });
  const [step, setStep] = useState<number>();
  useNoteDecision(Object.keys(picked).length > 0 && !saving, false);

  const isNew = Boolean(motor?.IsVehicleNew);
  const pickAll = () => setStep(pickerSteps.city);

  const update = async () => {
    if (!(await save())) return;
    // With another number or city the cache takes the answer for another record.
    await read.reload();
    nav.goBack();
  };

  if (step !== undefined) {
    return (
      <VehiclePop
        vehicleData={data}
        change={(part) => setPicked((before) => ({ ...before, ...part }))}
        motorType={motor?.Type ?? params.motorType ?? ''}
        isNew={isNew}
        step={step}
        onPopClose={() => setStep(undefined)}
      />
    );
  }
  return (
    <Ground header={{}}>
      <Loaded block read={read}>
        <ScrollView contentContainerStyle={layout.content}>
          <VehicleRows
            regNo={motor?.RegNo}
            data={data}
            isNew={isNew}
            onPick={setStep}
            onEditNumber={pickAll}
          />
          <View style={[Layout.rowCenter, { flexWrap: 'wrap', columnGap: 4 }]}>
            <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('if, you make change to')}</Text>
            <Press entry role="link" label={t('vehicle here')} onPress={pickAll}>
              <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t('vehicle here')}</Text>
            </Press>
          </View>
        </ScrollView>
        <FootButton text="Update" disabled={!isComplete(data, isNew)} onClick={update} />
      </Loaded>
    </Ground>
  );
}
