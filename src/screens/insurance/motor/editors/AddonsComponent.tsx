import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { RadioButtons } from '@/components/forms/fields/RadioButtons';
import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { Dialog } from '@/components/ui/Dialog';
import { FootButton, WideButton } from '@/components/ui/WideButton';
import { useEntries } from '@/entries/useEntries';
import { useKept } from '@/entries/useKept';
import { useTheme } from '@/theme';
import { writeNumber } from '@/utils/amounts';

import { layout } from '../../shared/layout';
import { yesOrNo } from '../../shared/yesOrNo';
import { policyTypeOf } from '../desk/desk';
import { useCorrectMotor } from '../desk/useSaveMotor';
import {
  choicesOf,
  entryOf,
  getAddons,
  getAllAddons,
  type Addon,
  type Choices,
  type Entry,
} from '../rules/addons';
import { TileGrid } from '../TileGrid';
import {
  addonChanges,
  amountProblem,
  choiceText,
  deductiblesOf,
  exclusionReasons,
  leastAmountOf,
  passengerSumsOf,
} from './choices';
import type { EditorProps } from './editor';

type Entered = {
  /** The amounts as they were typed in this visit, by accessory. */
  typed: Record<string, string | undefined>;
  /** Why a cover was given up. */
  reason?: string;
  /** What is chosen in the open question about it. */
  answer?: string;
};

const ANTI_THEFT = 'Is Vehicle fitted with ARAI approved anti-theft device?';
const forDrivers = new Set(['PaidDriver', 'LiabilityToPaidDriver']);

/** Add-ons, accessories, covers and discounts, as far as the vehicle and its policy type allow them. */
export function AddonsComponent({ motor, readAgain, close }: EditorProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { Type } = motor;
  const policyType = policyTypeOf(motor);
  const [chosen, setChosen, form] = useEntries(
    motor,
    choicesOf,
    Object.fromEntries(
      getAllAddons(policyType).map(({ name, slug }) => [name, { label: slug, write: choiceText }]),
    ),
  );
  const [{ typed, reason, answer }, setEntered] = useKept<Entered>(() => ({
    typed: {},
    reason: undefined,
    answer: undefined,
  }));
  const enter = (changes: Partial<Entered>) => setEntered((held) => ({ ...held, ...changes }));
  const [save, saving] = useCorrectMotor({
    forms: [form],
    readAgain,
    variables: () => ({ Input: { ...addonChanges(chosen, reason), Id: motor.Id } }),
  });
  const confirm = async () => {
    if (await save()) close();
  };

  const addons = getAddons('probableAddons', policyType);
  const accessories =
    Type === 'Pvt Car' ? getAddons('probableAccessories', policyType, motor.VehicleModel?.FuelType) : [];
  const covers = getAddons('additionalCovers', policyType).filter(
    ({ name }) => !forDrivers.has(name) || Type === 'Pvt Car' || Type === 'Two Wheeler',
  );

  const choose = (name: string, choice: Choices[string]) =>
    setChosen((before) => ({ ...before, [name]: choice }));
  const amend = (name: string, part: Entry) => choose(name, { ...entryOf(chosen[name]), ...part });
  const problemOf = (name: string) =>
    typed[name] === undefined ? '' : amountProblem(name, typed[name].trim());

  const tick = ({ name, slug }: Addon) => (
    <CheckBox
      key={name}
      label={slug}
      checked={chosen[name] === true}
      onChange={(checked) => {
        choose(name, checked);
        if (name === 'PersonalAccident' && !checked && choicesOf(motor)[name] === true)
          enter({ answer: exclusionReasons[0].value });
      }}
    />
  );

  /** A tick that asks for a sum: from a list for the passengers, typed for an accessory. */
  const entry = ({ name, slug, options, customValue }: Addon) => {
    const { Selection, Value, Type: kit } = entryOf(chosen[name]);
    const toggle = (checked: boolean) => {
      choose(name, { Selection: checked });
      enter({ typed: { ...typed, [name]: undefined } });
    };
    const type = (text: string) => {
      const amount = Number.parseInt(text, 10);
      amend(name, { Value: Number.isNaN(amount) ? null : amount });
      enter({ typed: { ...typed, [name]: text } });
    };
    return (
      <View key={name}>
        <CheckBox label={slug} checked={Selection} onChange={toggle} />
        {Selection && (
          <View style={styles.inside}>
            {options && (
              <RadioButtons
                hideLabel
                label={slug}
                options={options.map((value) => ({ label: value, value }))}
                value={kit}
                onChange={(value) => amend(name, { Type: value })}
              />
            )}
            {customValue ? (
              <RadioButtons
                hideLabel
                label={slug}
                options={passengerSumsOf(Type)}
                value={Value}
                onChange={(value) => amend(name, { Value: value })}
              />
            ) : (
              <FloatingLabelInput
                label={t('Amount')}
                placeholder={t('Enter amount (Min: {{least}} | Max: 50,000)', {
                  least: writeNumber(leastAmountOf(name)),
                })}
                keyboardType="number-pad"
                value={typed[name] ?? String(Value ?? '')}
                error={problemOf(name) && t(problemOf(name))}
                onChangeText={type}
              />
            )}
          </View>
        )}
      </View>
    );
  };

  return (
    <FormScroll
      contentContainerStyle={layout.content}
      footer={
        <FootButton
          text="Confirm"
          disabled={accessories.some(({ name }) => problemOf(name))}
          busy={saving}
          onClick={confirm}
        />
      }
    >
      {addons.length > 0 && (
        <Card>
          <View>{addons.map(tick)}</View>
        </Card>
      )}
      <Card title={t('Voluntary Insurer Discounts')}>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t('Choose a voluntary deductible')}</Text>
        <TileGrid
          columns={3}
          tiles={deductiblesOf(Type).map(({ label, value }) => ({
            label: t(label),
            chosen: chosen.VoluntaryDeductible === value,
            onPress: () => choose('VoluntaryDeductible', value),
          }))}
        />
      </Card>
      {accessories.length > 0 && (
        <Card title={t('Accessories')}>
          <View>{accessories.map(entry)}</View>
        </Card>
      )}
      <Card title={t('Additional Covers')}>
        <View>{covers.map((cover) => (cover.customValue ? entry(cover) : tick(cover)))}</View>
      </Card>
      {getAddons('antiTheftDiscounts', policyType).length > 0 && (
        <Card title={t(ANTI_THEFT)}>
          <RadioButtons
            hideLabel
            label={ANTI_THEFT}
            options={yesOrNo}
            value={chosen.IsAntiTheftDeviceFitted === true}
            onChange={(fitted) => choose('IsAntiTheftDeviceFitted', fitted)}
          />
        </Card>
      )}
      {answer && (
        <ExclusionDialog
          answer={answer}
          onChange={(other) => enter({ answer: other })}
          onConfirm={() => enter({ reason: answer, answer: undefined })}
          onClose={() => enter({ answer: undefined })}
        />
      )}
    </FormScroll>
  );
}

type ExclusionProps = {
  answer: string;
  onChange: (answer: string) => void;
  onConfirm: () => void;
  onClose: () => void;
};

function ExclusionDialog({ answer, onChange, onConfirm, onClose }: ExclusionProps) {
  const { t } = useTranslation();
  const title = 'Compulsory PA Cover Exclusion Reason';
  return (
    <Dialog title={t(title)} onClose={onClose}>
      <RadioButtons<string>
        hideLabel
        label={title}
        direction="column"
        options={exclusionReasons}
        value={answer}
        onChange={onChange}
      />
      <WideButton text="Update Reason" onClick={onConfirm} />
    </Dialog>
  );
}

const styles = StyleSheet.create({ inside: { marginLeft: 34 } });
