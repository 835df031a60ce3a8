import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { ASelect } from '@/components/forms/selects/ASelect';
import { Spinner } from '@/components/ui/Spinner';
import { useRead } from '@/hooks/useRead';
import type { LeadRecord, SectionProps } from '@/screens/leads/shared/section';
import { StatusPill } from '@/screens/leads/shared/StatusPill';
import { choiceOf } from '@/screens/leads/shared/StatusSelects';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { term } from '@/translations';
import { getMomentDate, toDate } from '@/utils/dates';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { isIdNull } from '@/utils/string';

import { DetailsPage, detailsTile, type PageProps } from '../shared/Details';
import { LIFEPURPOSES } from '../shared/lifeDocuments';
import { useSavingFields } from '../shared/useSavingFields';
import { MYPROPOSALFETCH, UPDATEMYLIFEINSURANCE } from './documents';
import { lifeProducts } from './products';

type Life = NonNullable<LeadRecord['Insurance']>['Life'] | undefined;

/** The life part of a lead. */
export default function LifeView(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'term-life.png', LifeForm)]} />;
}

function LifeForm(props: PageProps) {
  const { lead, Me, lrefetch } = props;
  const { t } = useTranslation();
  const life = lead.Insurance?.Life;
  const policy = life?.LifePolicy;
  const isMapped = !isIdNull(life?.LifeLogin?.Id);
  const mayEdit = !isMapped || isRoleGreaterOrEqual(Me?.Role, 'EnhSupport');
  const [PolicyStart, PolicyExpiry] = [policy?.PolicyStart, policy?.PolicyExpiry].map((day) =>
    getMomentDate(day),
  );

  const { text, date, select, choose } = useSavingFields(UPDATEMYLIFEINSURANCE, {
    Id: lead.Id,
    reload: lrefetch,
    message: 'Updated successfully',
    texts: {
      Premium: life?.Premium,
      PolicyTerm: life?.PolicyTerm,
      PremiumTerm: t(term(life?.PremiumTerm)),
      PremiumFrequency: t(term(life?.PremiumFrequency)),
      ApplicationNo: life?.ApplicationNo,
      PolicyNum: policy?.PolicyNum,
      Insurer: policy?.Insurer,
      PolicyStart,
      PolicyExpiry,
    },
    choices: {
      ProductName: choiceOf(life?.ProductName),
      Purpose: choiceOf(life?.Purpose),
      SurvivalBenefitDate: toDate(life?.SurvivalBenefitDate),
    },
  });

  return (
    <DetailsPage {...props}>
      {text('Premium', 'Affordable Premium', false)}
      {text('PolicyTerm', 'Policy Term', false)}
      {text('PremiumTerm', 'Premium Term', false)}
      {text('PremiumFrequency', 'Premium Frequency', false)}
      <ASelect
        {...select('ProductName', 'Product Name')}
        {...lifeProducts()}
        allowEdit={mayEdit}
        onChange={(row) => choose('ProductName', row?.Name)}
      />
      <ASelect
        {...select('Purpose', 'Purpose of Insurance Plan')}
        query={LIFEPURPOSES}
        itemKey="Name"
        disp="Slug"
        terms
        // The server takes a purpose's name here, and its slug with a new lead.
        onChange={(row) => choose('Purpose', row?.Name)}
      />
      {text('ApplicationNo', 'Application Number', mayEdit)}
      {life?.ApplicationNo ? (
        <View style={styles.badge}>
          <StatusPill
            status={t(isMapped ? 'Mapped' : 'Pending Approval')}
            like={isMapped ? 'approved' : 'pending'}
          />
        </View>
      ) : null}
      {text('PolicyNum', 'Policy Number', mayEdit)}
      {text('Insurer', 'Insurer', false)}
      {date('SurvivalBenefitDate', 'Survival Benefit Date')}
      {PolicyStart && PolicyExpiry ? (
        <>
          {text('PolicyStart', 'Policy Start Date', false)}
          {text('PolicyExpiry', 'Policy Expiry Date', false)}
        </>
      ) : null}
      <PlvcData model={life} />
    </DetailsPage>
  );
}

/** How the insurer's verification call stands. It is asked anew whenever the record has changed. */
function PlvcData({ model }: { model: Life }) {
  const { t } = useTranslation();
  const number = model?.ApplicationNo;
  const proposal = useRead(
    MYPROPOSALFETCH,
    { Filters: { Conditions: [`ApplicationNo,=,${number}`] } },
    { skip: !number, silent: true },
  );
  const { reload } = proposal;
  const asked = useRef(model);
  useEffect(() => {
    // Another number is another question, which goes out by itself.
    if (asked.current !== model && number === asked.current?.ApplicationNo) void reload();
    asked.current = model;
  }, [model, number, reload]);

  if (proposal.state === 'loading') return <Spinner />;
  const status = proposal.answer?.PlvcStatus || '-';
  return <FloatingLabelInput label={t('Plvc Status')} value={t(term(status))} disableInput />;
}

const styles = StyleSheet.create({ badge: { marginTop: -24, marginBottom: 20 } });
