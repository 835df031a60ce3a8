import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import Animated, { type useAnimatedScrollHandler } from 'react-native-reanimated';

import { useNav } from '@/hooks/useNav';
import { useTheme, type Theme } from '@/theme';
import type { Translate } from '@/utils/string';

import { Faq } from '../faq/Faq';
import type { ParsedCreditReport } from '../shared/report';
import {
  AggregateOnTimePayments,
  getAllActiveAccounts,
  retreiveAllAccounts,
  retrieveAllEnquires,
  totalCreditLimit,
} from './analysis';
import { CrTab, type Factor } from './CrTab';

function factorsOf(cr: ParsedCreditReport, t: Translate, { Images }: Theme): Factor[] {
  const { calender, pos, bank, card } = Images.screens.credit;
  const payments = AggregateOnTimePayments(cr);
  const cards = totalCreditLimit(cr);
  const accounts = retreiveAllAccounts(cr);
  const age = getAllActiveAccounts(cr);
  const enquiries = retrieveAllEnquires(cr);
  return [
    {
      heading: t('Payment_History'),
      text: t('impact_High'),
      sc: payments.paymentScore,
      perc: payments.paymentScore ? `${payments.correctPayments}%` : 'N/A',
      cColor: '#EEEFFB',
      img: calender,
      screenName: 'Payment',
    },
    {
      heading: t('Credit_Card_Utilisation'),
      text: t('impact_High'),
      sc: cards.creditUtilisationScore,
      perc: `${cards.percentOfSumOfAllSpends}%`,
      cColor: '#FAEEFB',
      img: pos,
      screenName: 'CcUtilisation',
    },
    {
      heading: t('Total_Accounts'),
      text: t('impact_Medium'),
      sc: accounts.TotalAccountsScore,
      perc: accounts.ActiveAccountsLength + accounts.ClosedAccountLength,
      cColor: '#EEFBF6',
      img: bank,
      screenName: 'TotalAcc',
    },
    {
      heading: t('Credit_Age'),
      text: t('impact_Medium'),
      sc: age.CreditHistoryAgeScore || undefined,
      perc: age.OldestDate,
      cColor: '#FBEEEF',
      img: card,
      screenName: 'CcHistorytab',
    },
    {
      heading: t('Credit_Enquiries'),
      text: t('impact_High'),
      perc:
        enquiries.CreditCardEnquiresLength + enquiries.LoanEnquiresLength + enquiries.OtherEnquiriesLength,
      cColor: '#EEEFFB',
      img: card,
      screenName: 'CcEnquiriestab',
    },
  ];
}

type Props = {
  props?: { cr?: ParsedCreditReport; headerHeight: number };
  scrollHandler?: ReturnType<typeof useAnimatedScrollHandler>;
};

/** The five credit factors of a report, and what people ask about them. */
export function CrTabs({ props, scrollHandler }: Props) {
  const { t } = useTranslation();
  const theme = useTheme();
  const nav = useNav();
  const cr = props?.cr;
  if (!cr) return null;
  return (
    <Animated.FlatList
      data={factorsOf(cr, t, theme)}
      keyExtractor={({ screenName }) => screenName}
      renderItem={({ item }) => <CrTab {...item} onPress={() => nav.navigate(item.screenName, { cr })} />}
      ListHeaderComponent={<View style={{ height: props.headerHeight + 16 }} />}
      ListFooterComponent={<Faq score />}
      onScroll={scrollHandler}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
    />
  );
}
