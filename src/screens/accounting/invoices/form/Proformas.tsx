import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { Loaded } from '@/components/ui/Loaded';
import { SmallButton } from '@/components/ui/SmallButton';
import type { EntryStore } from '@/entries/useEntries';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { joined } from '@/utils/string';

import { money, sumOf } from '../../shared/figures';
import { Hint } from '../../shared/Hint';
import { layout } from '../../shared/layout';
import { PROFORMAS_FOR_ADVANCE } from '../documents';
import type { Entered } from './input';

type Props = {
  companyId?: string;
  customerId?: string;
  ticked: readonly string[];
  beside: EntryStore<Entered>;
};

/** Sums an advance from what one customer has paid on proformas. Another customer wants another `key`. */
export function Proformas({ companyId, customerId, ticked, beside }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [open, setOpen] = useState<boolean>();
  const read = useRead(
    PROFORMAS_FOR_ADVANCE,
    {
      Filters: {
        Conditions: [
          `CompanyId,=,${companyId}`,
          'and',
          `CompanyCustomerId,=,${customerId}`,
          'and',
          'AdvanceReceived,>,0',
        ],
        Sort: [{ Field: 'ProformaDate', Order: 'desc' }],
      },
    },
    { skip: open === undefined, fetchPolicy: 'network-only' },
  );

  const { rows } = read;

  const toggle = () => {
    if (!companyId || !customerId)
      return showMessage({ message: t('Pick a company and customer first'), type: 'warning' });
    if (open === false && !rows.length) void read.reload();
    setOpen(!open);
  };
  const tick = (id: string, on: boolean) => {
    const ids = on ? [...ticked, id] : ticked.filter((one) => one !== id);
    const sum = sumOf(rows, (row) => ids.includes(row.Id) && row.AdvanceReceived);
    // What was typed before gives way to the sum, and is no other customer's either.
    beside.change({
      advance: '0.00',
      ticked: { ...beside.now.ticked, [customerId ?? '']: { ids, advance: sum.toFixed(2) } },
    });
  };

  const list = rows.map(({ Id, ProformaNo, ProformaDate, Status, AdvanceReceived }) => {
    const name = joined(' · ', ProformaNo || t('Draft'), ProformaDate?.split('T')[0]);
    return (
      <CheckBox key={Id} label={name} checked={ticked.includes(Id)} onChange={(on) => tick(Id, on)}>
        <View style={layout.fill}>
          <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textblue]}>{name}</Text>
          {Status ? <Hint>{t(Status)}</Hint> : null}
        </View>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{money(AdvanceReceived)}</Text>
      </CheckBox>
    );
  });
  return (
    <>
      <SmallButton entry text={open ? 'Hide proformas' : 'Pick from proformas'} quiet onPress={toggle} />
      {open ? (
        <Loaded
          block
          read={read}
          waiting={<Hint>{t('Loading…')}</Hint>}
          empty={<Hint>{t('No proformas with advance received for this customer.')}</Hint>}
        >
          {list}
        </Loaded>
      ) : null}
    </>
  );
}
