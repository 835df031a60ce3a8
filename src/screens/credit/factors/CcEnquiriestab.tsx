import { memo, useCallback, useMemo, useRef, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { List, type ListRef, type ListRenderItem } from '@/components/ui/List';
import { Page } from '@/components/ui/Page';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { short } from '@/translations';
import { camelSizeBankName } from '@/utils/lender';
import type { ScreenProps } from '@/utils/navigation';

import { enquiryCodeOf, retrieveAllEnquires } from '../report/analysis';
import { writeBureauDate } from '../report/dates';
import { trimAccountNumber, type Enquiry, type ParsedCreditReport } from '../shared/report';
import { useOpenRow } from '../shared/useOpenRow';
import { GroupTitle } from './FetchAccountDetails';
import { CollapseButton, DetailLines, LenderHead, RowCard } from './RowCard';
import { SummaryCard } from './SummaryCard';

type Kind = 'loan' | 'card' | 'other';
type Entry = { kind: Kind; at: number; enquiry: Enquiry };

/** Who has asked the bureau about the applicant. */
export default function CcEnquiriestab({ route }: ScreenProps<'CcEnquiriestab'>) {
  const { t } = useTranslation();
  const { cr } = route.params;
  const { LoanEnquiresLength, CreditCardEnquiresLength, OtherEnquiriesLength } = retrieveAllEnquires(cr);
  const total = LoanEnquiresLength + CreditCardEnquiresLength;
  return (
    <Page fixed title="Credit_Enquiries">
      <CcEnquiries
        cr={cr}
        header={
          <SummaryCard
            verdict={[t('You have {{count}} new credit enquiries', { count: total })]}
            figures={[
              { value: total, caption: 'Total Enquiries' },
              { value: LoanEnquiresLength, caption: 'for loan(s)' },
              { value: CreditCardEnquiresLength, caption: 'for credit card(s)' },
              { value: OtherEnquiriesLength, caption: 'for other(s)' },
            ]}
          />
        }
      />
    </Page>
  );
}

/** The loan enquiries, then those for cards, then the others. Of each kind one row can be open. */
function CcEnquiries({ cr, header }: { cr: ParsedCreditReport; header: ReactElement }) {
  const found = retrieveAllEnquires(cr);
  const list = useRef<ListRef<Entry>>(null);
  const prepare = useCallback(() => list.current?.prepareForLayoutAnimationRender(), []);
  const [loan, toggleLoan] = useOpenRow<number>(prepare);
  const [card, toggleCard] = useOpenRow<number>(prepare);
  const [other, toggleOther] = useOpenRow<number>(prepare);

  const entries = useMemo(() => {
    const of = (kind: Kind, enquiries: Enquiry[]) => enquiries.map((enquiry, at) => ({ kind, at, enquiry }));
    return [
      ...of('loan', found.LoanEnquires),
      ...of('card', found.CreditCardEnquires),
      ...of('other', found.OtherEnquiries),
    ];
  }, [found]);

  const renderItem: ListRenderItem<Entry> = useCallback(
    ({ item: { kind, at, enquiry } }) => {
      const open = { loan, card, other }[kind];
      const toggle = { loan: toggleLoan, card: toggleCard, other: toggleOther }[kind];
      return <EnquiryRow enquiry={enquiry} at={at} isOpen={at === open} onToggle={toggle} />;
    },
    [loan, card, other, toggleLoan, toggleCard, toggleOther],
  );

  return (
    <List
      ref={list}
      data={entries}
      renderItem={renderItem}
      keyExtractor={({ kind, at }) => `${kind} ${at}`}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <>
          {header}
          {entries.length > 0 && <GroupTitle title="Details" />}
        </>
      }
    />
  );
}

type RowProps = { enquiry: Enquiry; at: number; isOpen: boolean; onToggle: (at: number) => void };

const EnquiryRow = memo(function EnquiryRow({ enquiry, at, isOpen, onToggle }: RowProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { Subscriber_Name, Account_Number, Date_of_Request, Enquiry_Reason = '' } = enquiry;
  const date = writeBureauDate(Date_of_Request, 'DD MMM YYYY');
  const code = enquiryCodeOf(enquiry);
  return (
    <RowCard>
      <LenderHead lender={Subscriber_Name} number={trimAccountNumber(Account_Number)}>
        <View style={styles.date}>
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>{date}</Text>
          <Text style={[Fonts.lmicro, Fonts.fw300, styles.caption]}>{t('Date Of Enquiry')}</Text>
        </View>
      </LenderHead>
      {isOpen && (
        <DetailLines
          lines={[
            ['Date Of Enquiry', date],
            ['Type Of Enquiry', code ? t(short(code)) : Enquiry_Reason],
          ]}
        />
      )}
      <CollapseButton
        isOpen={isOpen}
        about={camelSizeBankName(Subscriber_Name)}
        onPress={() => onToggle(at)}
      />
    </RowCard>
  );
});

const styles = StyleSheet.create({
  list: { paddingBottom: 32 },
  date: { alignItems: 'flex-end' },
  caption: { color: palette.grey500 },
});
