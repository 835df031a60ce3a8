import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { LoadError } from '@/components/ui/LoadError';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';

import { money, sumOf } from '../../shared/figures';
import { look, wash } from '../../shared/look';
import { Action, Hint } from '../../shared/pieces';
import { useRows } from '../../shared/useRows';
import { PROFORMAS_FOR_ADVANCE } from '../documents';

type Props = { companyId?: string; customerId?: string; onSum: (advance: string) => void };

/** Sums an advance from what one customer has paid on proformas. Another customer wants another `key`. */
export function Proformas({ companyId, customerId, onSum }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [open, setOpen] = useState<boolean>();
  const [ticked, setTicked] = useState<string[]>([]);
  const { rows, loading, error, retry } = useRows(
    PROFORMAS_FOR_ADVANCE,
    {
      Conditions: [
        `CompanyId,=,${companyId}`,
        'and',
        `CompanyCustomerId,=,${customerId}`,
        'and',
        'AdvanceReceived,>,0',
      ],
      Sort: [{ Field: 'ProformaDate', Order: 'desc' }],
    },
    { skip: open === undefined, fetchPolicy: 'network-only' },
  );

  const toggle = () => {
    if (!companyId || !customerId)
      return showMessage({ message: t('Pick a company and customer first'), type: 'warning' });
    if (open === false && !rows.length) void retry();
    setOpen(!open);
  };
  const tick = (id: string, on: boolean) => {
    const ids = on ? [...ticked, id] : ticked.filter((one) => one !== id);
    setTicked(ids);
    onSum(sumOf(rows, (row) => ids.includes(row.Id) && row.AdvanceReceived).toFixed(2));
  };

  const none = loading ? (
    <Hint>{t('Loading…')}</Hint>
  ) : error ? (
    <LoadError block onRetry={retry} />
  ) : (
    <Hint>{t('No proformas with advance received for this customer.')}</Hint>
  );
  const list = rows.map(({ Id, ProformaNo, ProformaDate, Status, AdvanceReceived }) => {
    const name = [ProformaNo || t('Draft'), ProformaDate?.split('T')[0]].filter(Boolean).join(' · ');
    return (
      <CheckBox key={Id} label={name} checked={ticked.includes(Id)} onChange={(on) => tick(Id, on)}>
        <View style={look.fill}>
          <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textblue]}>{name}</Text>
          {Status ? <Hint>{t(Status)}</Hint> : null}
        </View>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{money(AdvanceReceived)}</Text>
      </CheckBox>
    );
  });
  return (
    <>
      <Action
        text={open ? 'Hide proformas' : 'Pick from proformas'}
        color={Colors.textLink}
        ground={wash(Colors.primary)}
        onPress={toggle}
      />
      {open ? (rows.length ? list : none) : null}
    </>
  );
}
