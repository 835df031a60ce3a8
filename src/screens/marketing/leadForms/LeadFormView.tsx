import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { LEAD_FORMS } from '../documents';
import { activeWhere } from '../filters';
import { BrowseGroups } from '../GroupRow';
import { Tile, TileGrid } from '../Tiles';
import { LeadFormDashboard } from './LeadFormDashboard';

const STEP = 10;

/** The counters above the forms for plots. */
export default function LeadFormView() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const forms = useRead(LEAD_FORMS, { Filters: activeWhere('ProductType,=,Plots') });
  const [shown, setShown] = useState(STEP);

  return (
    <Page fixed title="Lead Forms">
      <TileGrid
        data={forms.rows.slice(0, shown)}
        keyExtractor={({ Id }) => Id}
        onEndReached={() => shown < forms.rows.length && setShown(shown + STEP)}
        onEndReachedThreshold={0.1}
        maintainVisibleContentPosition={{ disabled: true }}
        ListHeaderComponent={
          <>
            <LeadFormDashboard />
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textnumber, Fonts.center]}>{t('Share Today')}</Text>
            <Text style={[Fonts.lsmall, Fonts.bold, Fonts.textblue, Fonts.center]}>
              {t('Earn Big Tomorrow')}
            </Text>
            <BrowseGroups kind="leadform" />
          </>
        }
        ListEmptyComponent={<Loaded block read={forms} empty="No lead forms yet" />}
        tile={({ Id, Title, Name }) => (
          <Tile
            kind="leadform"
            id={Id}
            label={Title || Name}
            strip={t('Share')}
            caption={Title || Name}
            onPress={() => nav.navigate('LeadFormShare', { leadFormId: Id })}
          />
        )}
      />
    </Page>
  );
}
