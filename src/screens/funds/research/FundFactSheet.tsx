import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Page } from '@/components/ui/Page';
import { WideButton } from '@/components/ui/WideButton';
import { showMessage } from '@/utils/flash';

import { FieldCard } from '../shared/FieldCard';
import { Hero } from '../shared/Hero';
import { PORTFOLIOSHEET } from './documents';
import { FundCard } from './FundCard';
import { FundDetailSelect } from './FundDetailSelect';
import { PdfButton } from './PdfButton';
import { choiceOf, type FundChoice } from './proposal/draft';
import { Title } from './Title';

/** The fact sheets of several schemes in one PDF. */
export default function FundFactSheet() {
  const { t } = useTranslation();
  const [funds, setFunds] = useState<FundChoice[]>([]);
  const [pending, setPending] = useState<FundChoice>();

  const add = () => {
    if (!pending) return showMessage({ message: t('Please select a fund') });
    if (funds.some(({ Id }) => Id === pending.Id)) return showMessage({ message: t('Fund already added!') });
    setFunds([...funds, pending]);
    setPending(undefined);
    showMessage({ message: t('Fund added!'), type: 'success' });
  };

  return (
    <Page
      title="Fund Details"
      foot={
        funds.length > 0 && (
          <PdfButton
            title="Factsheet PDF"
            query={PORTFOLIOSHEET}
            variables={() => ({ Input: { MfuSchemes: funds.map(({ Id }) => ({ Id })) } })}
            addressOf={(data) => data.MfFundPortfolioSheet?.PdfPath}
            failed="Failed to fetch PDF"
          />
        )
      }
    >
      <Hero
        title="Download Factsheet"
        text="Pick a scheme and download its factsheet PDF."
        picture="factsheet"
      />
      <FieldCard>
        <FundDetailSelect onChange={(scheme) => setPending(choiceOf(scheme))} />
        <WideButton text="Add Fund" onClick={add} containerStyle={styles.add} />
      </FieldCard>
      {funds.length > 0 && <Title text={t('Selected Funds')} />}
      {funds.map((fund) => (
        <FundCard
          key={fund.Id}
          fund={fund}
          onRemove={() => setFunds(funds.filter((other) => other !== fund))}
        />
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({ add: { marginBottom: 16 } });
