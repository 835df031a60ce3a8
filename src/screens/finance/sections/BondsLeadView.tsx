import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { look } from '@/components/forms/fields/fieldStyles';
import { Button } from '@/components/ui/Button';
import { DetailsPage, detailsTile, type PageProps } from '@/screens/leads/shared/Details';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange, useUnderway } from '@/screens/leads/shared/useChange';
import { useTheme } from '@/theme';

import { BondPickerModal } from '../shared/BondPickerModal';
import { bondLabel } from '../shared/bonds';
import { UPDATEMYBOND } from '../shared/documents';

/** The bond part of a lead. */
export default function BondsLeadView(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'lead-mf.png', BondsView)]} />;
}

function BondsView(props: PageProps) {
  const { lead, lrefetch } = props;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [picking, setPicking] = useState(false);
  const change = useChange(UPDATEMYBOND, lead.Id, { reload: lrefetch });
  const { TypeOfBond } = useUnderway(UPDATEMYBOND)({ ...lead.Finance?.Bonds, Id: lead.Id });
  return (
    <DetailsPage {...props}>
      <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t('Type of Bond')}</Text>
      <View style={[styles.box, { borderColor: Colors.primLightDarker, backgroundColor: Colors.lightblue }]}>
        <Text style={[Fonts.ssmall, Fonts.fw500, TypeOfBond ? Fonts.link : Fonts.light]}>
          {TypeOfBond || t('No bond selected')}
        </Text>
      </View>
      <Button
        text={TypeOfBond ? 'Change Bond' : 'Select Bond'}
        onClick={() => setPicking(true)}
        containerStyle={[styles.button, { borderColor: Colors.primary, backgroundColor: Colors.white }]}
        textStyle={Fonts.link}
      />
      <BondPickerModal
        visible={picking}
        onClose={() => setPicking(false)}
        onSelect={(bond) => void change.save({ TypeOfBond: bondLabel(bond) })}
      />
    </DetailsPage>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 60, justifyContent: 'center', padding: 14, borderWidth: 1, borderRadius: 12 },
  button: { marginTop: 16, borderWidth: 1.5, borderRadius: 14 },
});
