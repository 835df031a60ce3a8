import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { Toggle } from '@/components/forms/fields/Toggle';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { FullName, Pan } from '@/components/forms/rules';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { Button } from '@/components/ui/Button';
import { ErrComponent } from '@/components/ui/ErrComponent';
import { Page } from '@/components/ui/Page';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { FootButton } from '@/components/ui/WideButton';
import { under } from '@/graphql/filters';
import { usePincode } from '@/hooks/usePincode';
import { isKnown, useRead, type ReadState } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { adultSince, toDate } from '@/utils/dates';
import { useMe } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { MYLEADS, type LeadContact } from '../shared/documents';
import { leadInput, requestFilters, resetInput, type Bureau, type LeadValues } from '../shared/input';
import { useReportRequest } from '../shared/useReportRequest';

type Props = {
  /** The lead, and its report. */
  Id: string;
  /** How the search for an earlier request stands. */
  earlier: ReadState;
  /** The bureau has taken the request and the customer has yet to confirm. */
  isWaiting: boolean;
  prefetch?: () => unknown;
  /** The server has answered a request: the latest one is to be read again. */
  onAnswer: () => void;
};

/** The request for a lead's credit report, filled in from the lead. */
export function AddCRform(props: Props) {
  const { rows, ...read } = useRead(
    MYLEADS,
    {
      Filters: { Hierarchy: under('OwnerId', 'ReferrerId', 'TcallerId'), Conditions: [`Id,=,${props.Id}`] },
    },
    { skip: !props.Id, fetchPolicy: 'cache-and-network' },
  );
  const [lead] = rows;
  const isKnownEarlier = isKnown({ state: props.earlier });
  if (lead && isKnownEarlier) return <RequestForm {...props} contact={lead.Contact ?? undefined} />;
  return (
    <Page
      title="Credit Report"
      read={isKnownEarlier ? read : { ...read, state: props.earlier }}
      empty="This lead could not be found."
    />
  );
}

type Values = LeadValues & { selectedBureau: Bureau; skipsOtp: boolean };

const bureaus = [
  { label: 'Experian', value: 'Experian' },
  { label: 'Equifax', value: 'Equifax' },
] as const;

function RequestForm({ Id, isWaiting, prefetch, onAnswer, contact }: Props & { contact?: LeadContact }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const role = useMe()?.Role;
  const mayChoose = isRoleGreaterOrEqual(role, 'TL') || role === 'CP';
  const [banner, setBanner] = useState<unknown>('');
  const [ask, loading] = useReportRequest({ silent: true });
  const { control, handleSubmit, watch } = useForm<Values>({
    mode: 'all',
    defaultValues: {
      FullName: contact?.FullName ?? '',
      Email: contact?.Email ?? '',
      DoB: toDate(contact?.DoB),
      Mobile: contact?.Mobile ?? '',
      Pan: contact?.Pan ?? '',
      Pincode: String(contact?.Pincode || ''),
      District: contact?.District ?? '',
      State: contact?.State ?? '',
      selectedBureau: mayChoose ? 'Experian' : 'Equifax',
      skipsOtp: false,
    },
  });
  const place = usePincode(control.getValues('Pincode'), contact);
  const { Pincode: asked, District, State } = place.values;
  // They follow the pincode, also to another one of the same district, and can be typed over where the directory does
  // not know it.
  useEffect(() => {
    if (!asked || !District) return;
    control.setValue('District', District);
    control.setValue('State', State);
  }, [control, asked, District, State]);
  const lookUp = (pincode: string) => {
    // A key too many changes nothing.
    if (pincode === control.getValues('Pincode')) return;
    control.setValue('District', '');
    control.setValue('State', '');
    place.lookUp(pincode);
  };

  async function send(input: Record<string, unknown>) {
    if (loading) return;
    const outcome = await ask({ Input: input, Filters: requestFilters });
    if (outcome.ok) {
      setBanner(outcome.data.ExpRequest?.ErrorString ?? '');
      prefetch?.();
      if (outcome.data.ExpRequest?.Id) onAnswer();
    } else if (!String(outcome.error).includes('ERR_OTP_MISSING')) {
      // That code only says that the customer's own is on its way.
      setBanner(outcome.error);
    }
  }
  const submit = handleSubmit((values) => {
    const { selectedBureau: Institution, skipsOtp: SkipOtp, ...applicant } = values as Values;
    return send(leadInput(applicant, { Id, Address: contact?.Address, Institution, SkipOtp }));
  });

  return (
    <>
      <ScreenHeader headerName="Credit Report" />
      {isWaiting && !banner ? (
        <View role="status" style={[styles.notice, styles.waiting, { backgroundColor: Colors.skyblue }]}>
          <Spinner small color={Colors.altprimary} />
          <Text style={[Fonts.ltiny, Fonts.textblue, styles.text]}>
            {t('The customer has to confirm the request. The report opens here as soon as it is ready.')}
          </Text>
        </View>
      ) : null}
      {banner ? (
        <View style={[styles.notice, styles.banner]}>
          <ErrComponent errMsg={banner} setErrMsg={setBanner} />
          <Button
            text="Reset"
            lesser
            onClick={() => Id && send(resetInput(Id))}
            disabled={loading}
            containerStyle={[styles.reset, { borderColor: Colors.altprimary }]}
            textStyle={{ color: Colors.altprimary }}
          />
        </View>
      ) : null}
      <FormScroll
        onDone={() => (place.looking ? undefined : submit())}
        footer={
          <FootButton
            text="Submit"
            color={Colors.altprimary}
            onClick={submit}
            busy={loading}
            disabled={place.looking}
          />
        }
      >
        <Input control={control} name="FullName" label="Full_Name" register={FullName(t)} />
        <Input control={control} name="Email" label="Email" type="email" />
        <DatePicker control={control} name="DoB" label="Date of Birth" maxDate={adultSince()} />
        <Input control={control} name="Mobile" label="Mobile" type="phone" />
        <Input control={control} name="Pan" label="Pan" register={Pan(t)} autoCapitalize="characters" />
        <Input
          control={control}
          name="Pincode"
          label="Pincode"
          type="digits"
          maxLength={6}
          onChange={lookUp}
        />
        <Input control={control} name="District" label="District" placeholder="District" />
        <Input control={control} name="State" label="State" placeholder="State" />
        {mayChoose && (
          <>
            <OptionSelect
              control={control}
              name="selectedBureau"
              label="Select Credit Bureau"
              options={bureaus}
            />
            <View style={styles.switch}>
              <Text style={[Fonts.ssmall, Fonts.textblue, styles.text]}>{t('Skip Otp')} *</Text>
              <Toggle
                label="Skip Otp"
                value={watch('skipsOtp')}
                onChange={(skips) => control.setValue('skipsOtp', skips)}
              />
            </View>
          </>
        )}
      </FormScroll>
    </>
  );
}

const styles = StyleSheet.create({
  waiting: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: 14,
  },
  text: { flex: 1, lineHeight: 20 },
  notice: { marginHorizontal: 16, marginTop: 16 },
  banner: { gap: 8 },
  reset: {
    alignSelf: 'flex-end',
    minWidth: 120,
    borderWidth: 1,
    borderRadius: 12,
    backgroundColor: palette.white,
  },
  switch: { flexDirection: 'row', alignItems: 'center', minHeight: 48, marginTop: 4 },
});
