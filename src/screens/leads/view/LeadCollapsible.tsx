import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { View, type ScrollView } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { MYDESCENDANTS } from '@/graphql/queries';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { useMe } from '@/utils/me';
import { isPosHierarchy, isRoleGreaterOrEqual } from '@/utils/roles';
import { getSplitField } from '@/utils/string';

import { UPDATEMYLEAD } from '../shared/documents';
import { SavedText } from '../shared/SavedText';
import type { LeadViewProps } from '../shared/section';
import { choiceOf, StatusSelects, type Choice } from '../shared/StatusSelects';
import { useFieldSave } from '../shared/useFieldSave';
import { useStoredValues } from '../shared/useStoredValues';

type Values = {
  Owner: Choice;
  Tcaller: Choice;
  Referrer: Choice;
  OwnerName: string;
  TcallerName: string;
  ReferrerName: string;
  OwnerMobile: string;
  TcallerMobile: string;
  ReferrerMobile: string;
  TeamLeader: string;
  ProductType: string;
};
type Field = 'OwnerId' | 'TcallerId' | 'ReferrerId';

const search = { matchSpaces: true, minThreshold: 1, newScreen: true } as const;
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
  const { control } = useForm<Values>({ mode: 'all' });
  const { save, slow } = useFieldSave(UPDATEMYLEAD, { reload: lrefetch });
  const { Id, Owner, Tcaller, Referrer, Description, ProductType } = model;

  const keep = useStoredValues(control, {
    Owner: choiceOf(Owner?.UserName),
    Tcaller: choiceOf(Tcaller?.FullName),
    Referrer: choiceOf(Referrer?.FullName),
    OwnerName: Owner?.UserName ?? '',
    TcallerName: Tcaller?.FullName ?? '',
    ReferrerName: Referrer?.FullName ?? '',
    OwnerMobile: Owner?.Mobile ?? '',
    TcallerMobile: Tcaller?.Mobile ?? '',
    ReferrerMobile: Referrer?.Mobile ?? '',
    TeamLeader: getSplitField(Referrer?.Hierarchy?.ParentPath ?? '', '.', -1),
    ProductType: t(term(ProductType)),
  });

  /** Stores one column. */
  const change = (field: Field, value: string | null, shownAs: keyof Values) => {
    if (Id) void keep(shownAs, save({ Id, [field]: value }));
  };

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

  const fixed = (name: keyof Values, label: string) => (
    <Input control={control} name={name} label={label} placeholder="—" disableInput />
  );
  const person = (
    name: 'Owner' | 'Tcaller' | 'Referrer',
    label: string,
    editable: boolean,
    rows: readonly (typeof both)[number][] = both,
    order = 'UserName',
  ) =>
    editable ? (
      <ASelect
        {...search}
        control={control}
        name={name}
        label={label}
        title={name === 'Referrer' ? 'Referrer' : label}
        query={MYDESCENDANTS}
        itemKey="UserId"
        disp={rows}
        sort={[{ Field: order, Order: 'asc' }]}
        // A lead can do without a support executive alone.
        required={name !== 'Tcaller'}
        onChange={(row) => change(`${name}Id`, row?.UserId ?? null, name)}
      />
    ) : (
      fixed(`${name}Name`, label)
    );

  return (
    <View style={{ flex: 1, backgroundColor: Colors.white }}>
      <ScreenHeader headerName="Lead Details" onPress={() => setActiveView('Main')} />
      <FormScroll ref={scroll}>
        {showsOwner && (
          <>
            {byTeam
              ? person('Owner', 'Service Executive', mayManage)
              : person('Owner', 'Service Executive', mayManage, ['UserName'], 'UserId')}
            {fixed('OwnerMobile', 'Service Executive Mobile')}
          </>
        )}
        {person('Tcaller', 'Support Executive', mayAssignCaller)}
        {fixed('TcallerMobile', 'Support Executive Mobile')}
        {person('Referrer', referrer, leads)}
        {fixed('ReferrerMobile', `${referrer} Mobile`)}
        {leads && fixed('TeamLeader', 'Team Leader')}
        {fixed('ProductType', 'Lead Type')}
        <View onLayout={({ nativeEvent }) => reach(nativeEvent.layout.y)}>
          {!isLoan && <StatusSelects lead={model} save={save} editable={mayManage} />}
        </View>
        <SavedText
          name="Description"
          label="Description"
          stored={Description}
          multiline
          change={(text) => save({ Id, ...text })}
        />
      </FormScroll>
      {slow && <ActivityInd />}
    </View>
  );
}
