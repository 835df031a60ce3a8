import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { FormScroll } from '@/components/forms/FormScroll';

import { layout } from '../../shared/layout';
import { TileGrid } from '../TileGrid';
import { Manufacturer, VehicleModel, VehicleVarient } from './catalogueSteps';
import { Ground } from './Ground';
import { SelectRto } from './SelectRto';
import type { PickerStepProps } from './step';
import { pickerSteps, registeredOn } from './vehicleData';

type Props = Omit<PickerStepProps, 'next'> & {
  isNew: boolean;
  /** Where a registered vehicle starts; a new one always begins with its city. */
  step?: number;
  onPopClose: () => void;
};

const titlesOf = (event: string) => [
  'Select your city',
  'Select your Manufacturer',
  'Select your Model',
  'Select your Variant',
  `Select year of ${event}`,
  `Select month of ${event}`,
  'Select date of Registration',
];

const numbers = (first: number, count: number) => Array.from({ length: count }, (_, index) => first + index);

/** States a vehicle in seven steps, in place of the screen that owns its data. Every pick counts at once. */
export function VehiclePop({ isNew, step = pickerSteps.city, onPopClose, ...host }: Props) {
  const { t } = useTranslation();
  const [at, setAt] = useState(isNew ? pickerSteps.city : step);
  const [year, setYear] = useState(0);
  const [month, setMonth] = useState<number>();
  const { vehicleData, change, motorType } = host;

  const next = () => setAt(at + 1);
  // A registered vehicle was opened at the one thing to correct: the steps before that were never seen.
  const back = () => (at > (isNew ? pickerSteps.city : pickerSteps.year) ? setAt(at - 1) : onPopClose());

  const pickYear = (chosen: number) => {
    setYear(chosen);
    next();
  };
  const pickMonth = (chosen: number) => {
    setMonth(chosen);
    if (!isNew) return next();
    change({ registeredYear: new Date(year, chosen, 1) });
    return onPopClose();
  };
  const pickDay = (day: number) => {
    change(registeredOn(new Date(year, month ?? 0, day), motorType));
    onPopClose();
  };
  const grid = (
    columns: number,
    values: number[],
    chosen: unknown,
    pick: (value: number) => void,
    write: (value: number) => string = String,
  ) => (
    <TileGrid
      columns={columns}
      tiles={values.map((value) => ({
        label: write(value),
        chosen: value === chosen,
        onPress: () => pick(value),
      }))}
    />
  );
  const monthName = (index: number) => t(dayjs(new Date(year, index)).format('MMMM'));

  return (
    <Ground
      header={{
        headerName: titlesOf(isNew ? 'Manufacturing' : 'Registration')[at],
        backicon: false,
        onPress: back,
        iconName: 'close',
        menuLabel: t('Close'),
        menuPress: onPopClose,
      }}
    >
      <FormScroll key={at} contentContainerStyle={layout.content}>
        {at === pickerSteps.city && <SelectRto {...host} next={next} />}
        {at === pickerSteps.manufacturer && <Manufacturer {...host} next={next} />}
        {at === pickerSteps.model && <VehicleModel {...host} next={next} />}
        {at === pickerSteps.variant && <VehicleVarient {...host} next={next} />}
        {at === pickerSteps.year && grid(3, numbers(dayjs().year() - 20, 21), year, pickYear)}
        {at === pickerSteps.month && grid(3, numbers(0, 12), month, pickMonth, monthName)}
        {at === pickerSteps.day &&
          grid(
            4,
            numbers(1, dayjs(new Date(year, month ?? 0)).daysInMonth()),
            vehicleData.registeredYear?.getDate(),
            pickDay,
          )}
      </FormScroll>
    </Ground>
  );
}
