import { useState } from 'react';

import { useNav } from '@/hooks/useNav';
import { useShown } from '@/hooks/useShown';

import { emiFigures, emiReportOf, emiRows, firstInputs } from '../catalogue/emiCalc';
import { ReportButton } from '../frame/buttons';
import { Frame, type CalculatorProps } from '../frame/Frame';
import { Rows } from '../frame/Rows';
import { emiReportHtml } from '../report/htmlView';
import { useReport } from '../report/useReport';

type Props = CalculatorProps & {
  /** The loan amount to start with. */
  amt?: number | string | null;
  /** A query that presets the inputs. With an amount in it, tenure and rate cannot be typed. */
  location?: { search?: string };
  /** Told `false` once the report is made, and by the back arrow when there is no `handleBackPress`. */
  setShowEmi?: (shown: boolean) => void;
};

/** The EMI calculator of loan work, by months. Its report opens on a screen of its own. */
export function EmiCalc({ amt, location, setShowEmi, handleBackPress }: Props) {
  const nav = useNav();
  const shown = useShown();
  const [presets] = useState(() => new URLSearchParams(location?.search));
  const [inputs, setInputs] = useState(() => firstInputs(presets, amt));
  const { generating, make } = useReport('EMIDetails');
  const report = emiReportOf(inputs);

  const showReport = async () => {
    const file = await make(() => emiReportHtml(report));
    // A user who has closed the calculator meanwhile is busy with something else.
    if (!file || !shown.current) return;
    nav.navigate('Emipdf', { file });
    setShowEmi?.(false);
  };

  return (
    <Frame
      title="Emi Calculator"
      handleBackPress={handleBackPress ?? (setShowEmi && (() => setShowEmi(false)))}
      figures={emiFigures(report)}
      button={<ReportButton generating={generating} onClick={showReport} />}
    >
      <Rows
        rows={emiRows(!!presets.get('loanAmt'))}
        texts={inputs}
        change={(changed) => setInputs((held) => ({ ...held, ...changed }))}
      />
    </Frame>
  );
}
