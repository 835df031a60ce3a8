/*
 * Shows what a lookup by registration number found, lets the user correct it and asks how the
 * current policy stands. The answer of the lookup and the picks made by hand land in the same kept
 * entries, bound to the number and the new flag they were made for. The policy's state goes
 * straight to the wizard's answers instead. On continuing, both are joined by vehicleFields,
 * stored on the device and saved as answers for the next step. If the register knows the vehicle
 * under another type, the user has to agree first.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Dialog } from '@/components/ui/Dialog';
import { Loaded } from '@/components/ui/Loaded';
import { Spinner } from '@/components/ui/Spinner';
import { FootButton, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';
import { setItem } from '@/utils/storage';

import { layout } from '../../shared/layout';
import { BUSINESSTYPES, type Registration } from '../documents';
import { typeOfFound } from '../rules/vehicleTypes';
import { TileGrid } from '../TileGrid';
import { Ground } from '../vehicle/Ground';
import { isComplete, namesOf, noVehicle, registeredOn, type VehicleData } from '../vehicle/vehicleData';
import { VehiclePop } from '../vehicle/VehiclePop';
import { VehicleRows } from '../vehicle/VehicleRows';
import { vehicleFields, type MotorStepProps } from './answers';
import { CaptchaDialog } from './CaptchaDialog';
import { useVehicleLookup } from './useVehicleLookup';

/**
 * Keyed by the band's Name. A band without an entry is shown under its Name.
 */
const bandLabels = new Map([
  ['Rollover', 'Not\nExpired'],
  ['ExpiredLess90', 'Expired within\n90 days'],
  ['ExpiredMore90', 'Expired More\nthan 90 days'],
]);

type Entries = {
  data: VehicleData;
  /**
   * Set by the lookup alone, so its absence tells that the data was picked by hand.
   */
  found?: Registration;
  /**
   * Starts as the type the wizard was opened with and may become the one the register gives.
   */
  Type: MotorStepProps['SubType']['type'];
  /** The vehicle that all this is about. */
  about: { regNo: string; isNew: boolean };
};

/** The vehicle as the register knows it, for the user to correct, and how its policy stands. */
export function MotorModel({ getState, saveState, next, back, SubType: { type } }: MotorStepProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { regNo = '', new: isNew = false, PolicyExpiryLabel } = getState();
  const [{ data, found, Type, about }, setEntries] = useKept<Entries>(() => ({
    data: noVehicle,
    found: undefined,
    Type: type,
    about: { regNo, isNew },
  }));
  const [step, setStep] = useState<number>();
  const [asksType, setAsksType] = useState(false);
  const change = (part: Partial<VehicleData>) =>
    setEntries((before) => ({ ...before, data: { ...before.data, ...part } }));
  // What the register said of one number must not stand under another. What was picked by hand stays.
  if (about.regNo !== regNo || about.isNew !== isNew) {
    // With a Honda picked by hand for one number, a change of number keeps the Honda. Had the
    // register supplied it, or had the vehicle turned from new to used, the data would start
    // empty.
    const stays = !found && about.isNew === isNew;
    // Runs while rendering. Storing the new "about" makes the condition false on the next pass,
    // without which this would repeat endlessly.
    setEntries({ data: stays ? data : noVehicle, found: undefined, Type: type, about: { regNo, isNew } });
  }

  // The second argument is true just while neither a make nor a date is known, so data that is
  // already there is not taken for missing.
  const { looking, captcha } = useVehicleLookup(
    regNo,
    !data.manufacturer && !data.registeredYear,
    (answer) => {
      const foundType = typeOfFound(type, answer.VehicleModel?.VehicleType);
      // This and the change below both build on the entries before them, so neither update
      // overwrites the other.
      setEntries((before) => ({ ...before, found: answer, Type: foundType }));
      // The age rule in registeredOn gets the type that was found, not the one asked for.
      change({
        rto: regNo,
        ...namesOf(answer.VehicleModel),
        ...registeredOn(toDate(answer.RegistrationDate), foundType),
      });
    },
  );

  const bands = useRead(BUSINESSTYPES, { Filters: { Conditions: ['Name,!=,New'] } });
  // The answers hold the slug, so the band is looked up anew on each render, whatever the case of
  // its letters. Without a match it is undefined and a renewal cannot continue.
  const band = bands.rows.find(({ Slug }) => Slug?.toLowerCase() === PolicyExpiryLabel?.toLowerCase());

  const submit = async () => {
    setAsksType(false);
    const fields = vehicleFields({
      regNo,
      isNew,
      Type,
      data,
      found,
      band: band && { Name: band.Name, Slug: band.Slug },
    });
    // The time in milliseconds, as text, serves as the key of the stored copy and as its Id.
    const Id = String(Date.now());
    // Awaited first: if storing fails, the answers are not saved and the step does not change.
    await setItem(Id, { ...fields, Id });
    // The next step reads RegistrationDate to work out the policy types, so a vehicle with just a
    // date of manufacture passes that one on.
    saveState({ ...fields, RegistrationDate: fields.RegistrationDate ?? fields.ManufactureDate });
    next();
  };
  // Declining leads back to the number instead of going on with the type first asked for.
  const keepType = () => {
    setAsksType(false);
    back();
  };

  // Step 0 is the city, so the test is against undefined and not for a falsy value. It stands
  // after the hooks, which must run in the same order on each render.
  if (step !== undefined) {
    return (
      <VehiclePop
        vehicleData={data}
        change={change}
        motorType={Type}
        isNew={isNew}
        step={step}
        onPopClose={() => setStep(undefined)}
      />
    );
  }
  // The wizard draws no header for this step, so a commercial vehicle gets its own here.
  const hasHeader = type === 'Commercial Vehicle';
  return (
    <Ground header={hasHeader && { onPress: back }}>
      {looking ? (
        <Spinner />
      ) : (
        <>
          <ScrollView contentContainerStyle={[layout.content, hasHeader ? styles.below : styles.alone]}>
            <VehicleRows regNo={regNo} data={data} isNew={isNew} onPick={setStep} onEditNumber={back} />
            {!isNew && (
              <Card title={t('Has your current policy expired ?')}>
                <Loaded block read={bands} empty="Nothing was found">
                  <TileGrid
                    columns={3}
                    tiles={bands.rows.map(({ Name, Slug }) => ({
                      label: t(bandLabels.get(Name ?? '') ?? Name ?? ''),
                      chosen: Name === band?.Name,
                      // Despite its name, PolicyExpiryLabel takes the slug, by which the band is
                      // found again above.
                      onPress: () => saveState({ PolicyExpiry: Name, PolicyExpiryLabel: Slug }),
                    }))}
                  />
                </Loaded>
              </Card>
            )}
          </ScrollView>
          <FootButton
            text="Yes, let’s continue"
            disabled={isNew ? !isComplete(data, isNew) : !band}
            onClick={() => (Type === type ? submit() : setAsksType(true))}
          />
        </>
      )}
      {captcha && <CaptchaDialog {...captcha} />}
      {asksType && (
        <Dialog
          title={t('Would you like to continue with "{{found}}"?', { found: t(Type) })}
          onClose={() => setAsksType(false)}
        >
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>
            {t('This will change the vehicle type from "{{asked}}" to "{{found}}".', {
              asked: t(type),
              found: t(Type),
            })}
          </Text>
          <View style={layout.row}>
            <WideButton paired outlined text="No" onClick={keepType} />
            <WideButton paired text="Yes" onClick={submit} />
          </View>
        </Dialog>
      )}
    </Ground>
  );
}

const styles = StyleSheet.create({ below: { paddingTop: 0 }, alone: { paddingTop: 32 } });
