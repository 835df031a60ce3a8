import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { View, type ScrollView } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { MYDESCENDANTS } from '@/graphql/queries';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { useMe } from '@/utils/me';
import { isPosHierarchy, isRoleGreaterOrEqual } from '@/utils/roles';
import { getSplitField } from '@/utils/string';

import { FixedText, SavedSelect } from '../shared/savedFields';
import { SavedText } from '../shared/SavedText';
import type { LeadViewProps } from '../shared/section';
import { StatusSelects } from '../shared/StatusSelects';
import { useChange } from '../shared/useChange';
import { UPDATEMYLEAD } from '../shared/view/documents';

const both = ['UserName', 'User.FullName'] as const;

/** How a lead stands and who works on it. Each change is saved at once, on its own. */
export function LeadCollapsible({
  model,
  lrefetch,
  setActiveView,
}: Pick<LeadViewProps, 'model' | 'lrefetch' | 'setActiveView'>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const me = useMe();
  const role = me?.Role;
  const { Id, Owner, Tcaller, Referrer, Description, ProductType } = model;
  const change = useChange(UPDATEMYLEAD, Id, { reload: lrefetch, message: 'Changes saved Successfully!!' });

  const isLoan = ProductType === 'Loan';
  // Whoever opens the editor came to change the status, which stands below the people.
  const scroll = useRef<ScrollView>(null);
  const reached = useRef(false);
  const reach = (y: number) => {
    if (!reached.current && !isLoan) scroll.current?.scrollTo({ y: Math.max(0, y - 120), animated: true });
    reached.current = true;
  };

  const isPartner = isPosHierarchy(me);
  const byTeam = ProductType === 'Motor Insurance' || ProductType === 'Travel Insurance';
  const showsOwner = !isPartner || !(byTeam || isLoan);
  const mayManage = isRoleGreaterOrEqual(role, 'POS') || role === 'MfAdmin';
  const mayAssignCaller = role !== 'TC' && !isPartner;
  const leads = isRoleGreaterOrEqual(role, 'TL');
  const referrer = Referrer?.Role === 'TC' ? 'Ruzuraroer' : 'Referrer';

  const person = (
    name: 'Owner' | 'Tcaller' | 'Referrer',
    label: string,
    editable: boolean,
    stored: string | null | undefined,
    rows: readonly (typeof both)[number][] = both,
    order = 'UserName',
  ) =>
    editable ? (
      <SavedSelect
        name={name}
        label={label}
        title={name === 'Referrer' ? 'Referrer' : label}
        stored={stored}
        query={MYDESCENDANTS}
        itemKey="UserId"
        disp={rows}
        sort={[{ Field: order, Order: 'asc' }]}
        matchSpaces
        skipCount={30}
        // A lead can do without a support executive alone.
        optional={name === 'Tcaller'}
        change={change}
        fields={(row) => ({ [`${name}Id`]: row?.UserId ?? null })}
      />
    ) : (
      <FixedText label={label} text={stored} />
    );

  return (
    <View style={{ flex: 1, backgroundColor: Colors.white }}>
      <ScreenHeader headerName="Lead Details" onPress={() => setActiveView('Main')} />
      <FormScroll ref={scroll}>
        {showsOwner && (
          <>
            {byTeam
              ? person('Owner', 'Service Executive', mayManage, Owner?.UserName)
              : person('Owner', 'Service Executive', mayManage, Owner?.UserName, ['UserName'], 'UserId')}
            <FixedText label="Service Executive Mobile" text={Owner?.Mobile} />
          </>
        )}
        {person('Tcaller', 'Support Executive', mayAssignCaller, Tcaller?.FullName)}
        <FixedText label="Support Executive Mobile" text={Tcaller?.Mobile} />
        {person('Referrer', referrer, leads, Referrer?.FullName)}
        <FixedText label={`${referrer} Mobile`} text={Referrer?.Mobile} />
        {leads && (
          <FixedText
            label="Team Leader"
            text={getSplitField(Referrer?.Hierarchy?.ParentPath ?? '', '.', -1)}
          />
        )}
        <FixedText label="Lead Type" text={t(term(ProductType))} />
        <View onLayout={({ nativeEvent }) => reach(nativeEvent.layout.y)}>
          {!isLoan && <StatusSelects lead={model} change={change} editable={mayManage} />}
        </View>
        <SavedText name="Description" label="Description" stored={Description} multiline change={change} />
      </FormScroll>
    </View>
  );
}
