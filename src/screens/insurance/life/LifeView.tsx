import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Spinner } from '@/components/ui/Spinner';
import { useRead } from '@/hooks/useRead';
import { DetailsPage, detailsTile, type PageProps } from '@/screens/leads/shared/Details';
import { fieldsOf, FixedText, SavedDate, SavedSelect } from '@/screens/leads/shared/savedFields';
import { SavedText } from '@/screens/leads/shared/SavedText';
import type { LeadRecord, SectionProps } from '@/screens/leads/shared/section';
import { StatusPill } from '@/screens/leads/shared/StatusPill';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useChange } from '@/screens/leads/shared/useChange';
import { term } from '@/translations';
import { getMomentDate } from '@/utils/dates';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { LIFEPURPOSES } from '../shared/lifeDocuments';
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
  const isMapped = Boolean(life?.LifeLogin);
  const mayEdit = !isMapped || isRoleGreaterOrEqual(Me?.Role, 'EnhSupport');
  const [PolicyStart, PolicyExpiry] = [policy?.PolicyStart, policy?.PolicyExpiry].map((day) =>
    getMomentDate(day),
  );

  const change = useChange(UPDATEMYLIFEINSURANCE, lead.Id, {
    reload: lrefetch,
    message: 'Updated successfully',
  });
  const of = fieldsOf(life, change);

  return (
    <DetailsPage {...props}>
      <FixedText label="Affordable Premium" text={life?.Premium} />
      <FixedText label="Policy Term" text={life?.PolicyTerm} />
      <FixedText label="Premium Term" text={t(term(life?.PremiumTerm))} />
      <FixedText label="Premium Frequency" text={t(term(life?.PremiumFrequency))} />
      <SavedSelect {...of('ProductName', 'Product Name')} {...lifeProducts()} allowEdit={mayEdit} />
      {/* The server takes a purpose's name here, and its slug with a new lead. */}
      <SavedSelect {...of('Purpose', 'Purpose of Insurance Plan')} query={LIFEPURPOSES} disp="Slug" terms />
      {mayEdit ? (
        <SavedText {...of('ApplicationNo', 'Application Number')} />
      ) : (
        <FixedText label="Application Number" text={life?.ApplicationNo} />
      )}
      {life?.ApplicationNo ? (
        <View style={styles.badge}>
          <StatusPill
            status={t(isMapped ? 'Mapped' : 'Pending Approval')}
            like={isMapped ? 'approved' : 'pending'}
          />
        </View>
      ) : null}
      {mayEdit ? (
        <SavedText name="PolicyNum" label="Policy Number" stored={policy?.PolicyNum} change={change} />
      ) : (
        <FixedText label="Policy Number" text={policy?.PolicyNum} />
      )}
      <FixedText label="Insurer" text={policy?.Insurer} />
      <SavedDate {...of('SurvivalBenefitDate', 'Survival Benefit Date')} />
      {PolicyStart && PolicyExpiry ? (
        <>
          <FixedText label="Policy Start Date" text={PolicyStart} />
          <FixedText label="Policy Expiry Date" text={PolicyExpiry} />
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
  return <FixedText label="Plvc Status" text={t(term(status))} />;
}

const styles = StyleSheet.create({ badge: { marginTop: -24, marginBottom: 20 } });
