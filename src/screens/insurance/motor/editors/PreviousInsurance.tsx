import { useTranslation } from 'react-i18next';

import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { Card } from '@/components/ui/Card';
import { FootButton } from '@/components/ui/WideButton';
import { useEntries } from '@/entries/useEntries';

import type { Motor } from '../../shared/documents';
import { layout } from '../../shared/layout';
import { yesOrNo } from '../../shared/yesOrNo';
import { useCorrectMotor } from '../desk/useSaveMotor';
import { BUSINESSTYPES } from '../documents';
import { ageOf, ncbSteps } from '../rules/age';
import {
  COMPREHENSIVE,
  getPrevPolicyTypeOptions,
  shortLabelOf,
  THIRD_PARTY_ONLY,
} from '../rules/policyTypes';
import { TileGrid } from '../TileGrid';
import type { Band } from '../wizard/answers';
import type { EditorProps } from './editor';

const entriesOf = (motor: Motor) => ({
  PrevClaim: Boolean(motor.PrevClaim),
  PrevNcbPerc: motor.PrevNcbPerc ?? 0,
  PrevSubType: motor.PrevSubType || COMPREHENSIVE,
  band: motor.BusinType as Band | null | undefined,
});

const wordings = {
  PrevClaim: { label: 'Was there any claim last year?' },
  PrevNcbPerc: { label: 'What was the previous NCB?', write: (step: number) => `${step}%` },
  PrevSubType: { label: 'Previous Policy Type', write: shortLabelOf },
  band: { label: 'Prev. Policy Expiry', write: (band?: Band | null) => band?.Slug },
};

/** The answers that decide the no-claim bonus of the new policy. */
export function PreviousInsurance({ motor, readAgain, close }: EditorProps) {
  const { t } = useTranslation();
  const { control } = useForm<{ PrevSubType: string; BusinessType: unknown }>({ mode: 'all' });
  const [{ PrevClaim, PrevNcbPerc, PrevSubType, band }, setEntries, form, stored] = useEntries(
    motor,
    entriesOf,
    wordings,
  );
  // A stored band leaves the question about the bonus open.
  const chosen = band === stored.band ? undefined : band;

  const hadOwnDamage = PrevSubType !== THIRD_PARTY_ONLY;
  const options = getPrevPolicyTypeOptions(motor.Type).map(({ value, label }) => ({
    value,
    label: t(label),
  }));
  const enter = (changes: Partial<ReturnType<typeof entriesOf>>) =>
    setEntries((held) => ({ ...held, ...changes }));
  const [save, saving] = useCorrectMotor({
    forms: [form],
    readAgain,
    variables: () => ({
      Input: {
        Id: motor.Id,
        PrevNcbPerc: PrevClaim ? 0 : PrevNcbPerc,
        PrevSubType,
        PrevClaim,
        ...(chosen && { BusinessType: chosen.Name }),
      },
    }),
  });
  const confirm = async () => {
    if (await save()) close();
  };

  return (
    <FormScroll
      contentContainerStyle={layout.content}
      footer={<FootButton text="Confirm" busy={saving} onClick={confirm} />}
    >
      <Card title={t('Was there any claim last year?')}>
        <TileGrid
          columns={2}
          tiles={yesOrNo.map(({ label, value }) => ({
            label: t(label),
            chosen: value === PrevClaim,
            onPress: () => value !== PrevClaim && enter({ PrevClaim: value, PrevNcbPerc: 0 }),
          }))}
        />
      </Card>
      {!PrevClaim && (
        <Card>
          <FormSelect
            control={control}
            name="PrevSubType"
            label="Previous Policy Type"
            options={options}
            defaultValue={options.find(({ value }) => value === PrevSubType)?.value}
            required
            Customchange={({ value }) => enter({ PrevSubType: value })}
          />
          {hadOwnDamage && (
            <ASelect
              control={control}
              name="BusinessType"
              label="Select Prev. Policy Expiry"
              placeholder={t('Prev. Policy Expiry')}
              title="Prev. Policy Expiry"
              query={BUSINESSTYPES}
              conditions={['Name,!=,New']}
              itemKey="Name"
              disp="Slug"
              terms
              newScreen
              defaultValue={band?.Slug}
              required
              onChange={(row) =>
                enter({ band: row, ...(row?.Name === 'ExpiredMore90' && { PrevNcbPerc: 0 }) })
              }
            />
          )}
        </Card>
      )}
      {!PrevClaim && hadOwnDamage && chosen?.Name !== 'ExpiredMore90' && (
        <Card title={t('What was the previous NCB?')}>
          <TileGrid
            columns={3}
            tiles={ncbSteps((ageOf(motor.RegistrationDate) || 0) + 1).map((step) => ({
              label: `${step}%`,
              chosen: step === PrevNcbPerc,
              onPress: () => enter({ PrevNcbPerc: step }),
            }))}
          />
        </Card>
      )}
    </FormScroll>
  );
}
