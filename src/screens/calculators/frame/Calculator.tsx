import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';

import { ProposalButton } from '../report/ProposalButton';
import { ReadMore } from './buttons';
import { numbersOf, say, withinRanges, type Description } from './description';
import { Frame, type CalculatorProps } from './Frame';
import { Rows } from './Rows';

/** Any calculator that a description tells. Its inputs last as long as it is shown. */
export function Calculator({ description, handleBackPress }: CalculatorProps & { description: Description }) {
  const { t } = useTranslation();
  const nav = useNav();
  const { name, initial, rows, figures, action } = description;
  const [texts, setTexts] = useState(initial);
  const numbers = numbersOf(texts);
  const title = `${say(t, name)} ${t('Calculator')}`;

  const button =
    'page' in action ? (
      <ReadMore title={title} {...action} />
    ) : 'route' in action ? (
      <WideButton text={action.text} onClick={() => nav.navigate(action.route)} />
    ) : (
      <ProposalButton proposal={() => action.proposal(numbers, texts)} />
    );

  return (
    <Frame title={title} handleBackPress={handleBackPress} figures={figures(numbers, texts)} button={button}>
      <Rows
        rows={rows(texts)}
        texts={texts}
        change={(changed) => setTexts((held) => withinRanges(description, { ...held, ...changed }))}
      />
    </Frame>
  );
}
