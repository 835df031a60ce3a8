import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { look } from '@/components/forms/fields/fieldStyles';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { layout } from '../shared/layout';
import { Picture } from '../shared/Picture';
import { UserFolioSelect, type InvestorOption } from '../shared/UserFolioSelect';
import { contentFor } from './contentFor';

/** Asks for a day and for whose holdings. Picking the investor is all it takes. */
export default function MfModal({ route: { params } }: ScreenProps<'MfModal'>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const [now] = useState(() => new Date());
  const { control, getValues } = usePlatformForm({ defaultValues: { DoB: now } });
  const isPl = params.optionId === 'pl';

  const open = (investor: InvestorOption) =>
    nav.push('MfContent', contentFor(investor, params.optionId, getValues('DoB')));

  return (
    <Page title="Select Date and Folio">
      <View style={layout.row}>
        <Picture name={isPl ? 'profit' : 'aum'} style={styles.picture} />
        <View style={styles.words}>
          <Text style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
            {t(isPl ? 'Profit and loss' : 'Assets under management')}
          </Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>
            {t('Choose a day, then an investor, a family or a group')}
          </Text>
        </View>
      </View>
      <Card style={styles.form}>
        <DatePicker control={control} name="DoB" label="Select Date" />
        <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t('Investor')}</Text>
        <UserFolioSelect args={params.inp} defaultValue={{ label: t('Select Folio') }} onChange={open} />
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({
  picture: { width: 64, height: 64 },
  words: { flex: 1 },
  form: { gap: 0, paddingBottom: 20 },
});
