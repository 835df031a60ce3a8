import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Press } from '@/components/ui/Press';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { useMotor } from '../../shared/useMotor';
import { useSaveMotor } from '../desk/useSaveMotor';
import { Foot, look } from '../../shared/parts';
import { Ground } from './Ground';
import { changesOf, dataOfMotor, isComplete, noVehicle, pickerSteps, type VehicleData } from './vehicleData';
import { VehiclePop } from './VehiclePop';
import { VehicleRows } from './VehicleRows';

/** Checks and corrects the vehicle of a stored record. Nothing is saved before "Update". */
export default function VehicleDetails({ route: { params } }: ScreenProps<'VehicleDetails'>) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const nav = useNav();
  useHoldScreen();
  const { motor, loading, reload } = useMotor(params.Id);
  const [save] = useSaveMotor(params.Id, 'values');
  const [picked, setPicked] = useState<Partial<VehicleData>>({});
  const [step, setStep] = useState<number>();

  const data = { ...(motor ? dataOfMotor(motor) : noVehicle), ...picked };
  const isNew = Boolean(motor?.IsVehicleNew);
  const pickAll = () => setStep(pickerSteps.city);

  const update = async () => {
    if (!(await save(changesOf(data, motor)))) return;
    // With another number or city the cache takes the answer for another record.
    await reload();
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
      {loading ? (
        <ActivityInd />
      ) : (
        <>
          <ScrollView contentContainerStyle={look.content}>
            <VehicleRows
              regNo={motor?.RegNo}
              data={data}
              isNew={isNew}
              onPick={setStep}
              onEditNumber={pickAll}
            />
            <View style={[Layout.rowCenter, { flexWrap: 'wrap', columnGap: 4 }]}>
              <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('if, you make change to')}</Text>
              <Press role="link" label={t('vehicle here')} onPress={pickAll}>
                <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t('vehicle here')}</Text>
              </Press>
            </View>
          </ScrollView>
          <Foot text="Update" disabled={!isComplete(data, isNew)} onClick={update} />
        </>
      )}
    </Ground>
  );
}
