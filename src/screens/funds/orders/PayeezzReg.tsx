import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { reasonOf } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { openLink } from '@/platform/openLink';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import { joined } from '@/utils/string';

import { INSERTUSERPAYEEZZ, type CanRecord, type InvestorRecord } from '../shared/accounts/documents';
import { getMandates } from '../shared/codes';
import { layout } from '../shared/layout';
import { paymentAddress } from '../shared/orders/input';
import { useWorded } from '../shared/useWorded';
import { ClientLine } from './client/CanPicker';
import { AccountSelect } from './fields/Select';
import { useOnce } from './placing/useOnce';
import { signOf } from './placing/words';
import { useOwnInvestor, type Account } from './queries';

const LEAST = 50_000;
const limits = [LEAST, 100_000, 250_000, 500_000].map((value) => ({ value, label: writeAmount(value) }));

/** An e-mandate on the user's own CAN. Their bank approves it, on its own page. */
export default function PayeezzReg() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const own = useOwnInvestor();
  const investor = own.answer;
  const can = investor?.MfCan;
  return (
    <Page fixed title="Mandate Registration" read={own}>
      {investor && can ? (
        <MandateForm investor={investor} can={can} />
      ) : (
        <View style={layout.middle}>
          <Ionicons name="alert-circle-outline" size={56} color={Colors.error} aria-hidden />
          <Text style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>{t('CAN not found')}</Text>
          <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>
            {t('Please complete CAN registration before setting up a mandate.')}
          </Text>
        </View>
      )}
    </Page>
  );
}

type Entries = { account?: Account; RegMode?: string; limit?: number };

function MandateForm({ investor: { FullName, Pan }, can }: { investor: InvestorRecord; can: CanRecord }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const worded = useWorded();
  const nav = useNav();
  const once = useOnce();
  const [{ account, RegMode, limit }, setEntries] = useKept<Entries>(() => ({
    account: undefined,
    RegMode: undefined,
    limit: undefined,
  }));
  const enter = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));
  const [insert, registering] = useSave(INSERTUSERPAYEEZZ, { silent: true });

  const register = async () => {
    const MaxAmt = String(limit ?? LEAST);
    const Input = {
      BankId: account?.Id,
      MfCanId: can.Id,
      Can: can.CanId,
      CanName: FullName,
      MaxAmt,
      RegMode,
    };
    const bank = joined(' ', account?.BankName, account?.AccountNo);
    const label = joined(', ', t('Mandate of up to {{amount}}', { amount: writeAmount(MaxAmt) }), bank);
    const mandate = {
      label,
      order: bank,
      amount: Number(MaxAmt),
      kind: 'Mandate',
      parts: [joined(' ', 'Mandate', can.Id, account?.Id, MaxAmt)],
      outside: true,
    };
    const outcome = await once(mandate, () =>
      insert({ Input }, { label, hint: t(signOf(mandate.kind)), subject: can.Id }),
    );
    if (!outcome.ok)
      return showMessage({
        type: 'danger',
        message: reasonOf(outcome, 'Failed to register mandate'),
      });
    showMessage({ type: 'success', message: t('Mandate link sent successfully') });
    nav.goBack();
    const link = paymentAddress(outcome.data.InsertUserPayeezz);
    if (link) void openLink(link);
  };

  return (
    <>
      <ScrollView contentContainerStyle={layout.page}>
        <Card icon="person-circle-outline" title={t('Client')}>
          <ClientLine client={{ FullName, Pan: can.PrimaryHolder?.PanPekrnNo || Pan, MfCan: can }} />
        </Card>
        <Card icon="business-outline" title={t('Bank Account')}>
          <AccountSelect
            newScreen
            MfCanId={can.Id}
            label="Select Bank"
            title="Select Bank"
            placeholder="Select Bank"
            value={account}
            onPick={(row) => {
              // This bank may lack the mode that was chosen before.
              const modes = getMandates(row.AvailableEmandate);
              enter({ account: row, RegMode: modes.find(({ value }) => value === RegMode)?.value });
            }}
          />
          <Chips
            wrap
            caption="Authentication Mode"
            options={worded(getMandates(account?.AvailableEmandate))}
            value={RegMode}
            onChange={(mode) => enter({ RegMode: mode })}
          />
        </Card>
        <Card icon="lock-closed-outline" title={t('Maximum Debit Amount (₹)')}>
          <Text style={[Fonts.regular, Fonts.fw600, Fonts.textblue]}>
            {`₹${limit ?? LEAST}`}
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{` ${t('(min ₹50,000)')}`}</Text>
          </Text>
          <Chips even options={limits} value={limit} onChange={(most) => enter({ limit: most })} />
        </Card>
        <Notice tone="info">
          {t(
            "You'll be redirected to your bank's portal to authorise the e-NACH mandate. Once authorised, SIPs up to the maximum amount will auto-debit from this account.",
          )}
        </Notice>
      </ScrollView>
      <ScreenFoot bar>
        <WideButton
          text={registering ? 'Submitting…' : 'Register Mandate'}
          disabled={!account || !RegMode || registering}
          onClick={register}
        />
      </ScreenFoot>
    </>
  );
}
