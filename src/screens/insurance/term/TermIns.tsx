import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { LoadError } from '@/components/ui/LoadError';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';

import { DetailsPage, detailsTile, type PageProps } from '../shared/Details';
import { yesOrNo } from '../shared/parts';
import { useRecord } from '../shared/useRecord';
import { useSavingFields } from '../shared/useSavingFields';
import { MYTERMINSURANCES, UPDATEMYTERMINSURANCE } from './documents';

/** The term part of a lead. */
export default function TermIns(props: SectionProps) {
  return <TileMenu {...props} tiles={[detailsTile(props, 'term-life.png', TermView)]} />;
}

function TermView(props: PageProps) {
  const { Id } = props.lead;
  const { answer, loading, failed, reload } = useRecord(MYTERMINSURANCES, Id);
  const term = answer?.MyTermInsurances?.Terms?.[0];
  const { control, choose } = useSavingFields(UPDATEMYTERMINSURANCE, {
    Id,
    reload,
    choices: { Smoking: term?.Smoking ?? false },
  });

  return (
    <DetailsPage {...props} loading={loading}>
      {/* "No" is an answer that premiums depend on: it never stands for one that could not be read. */}
      {failed && !term ? (
        <LoadError block onRetry={reload} />
      ) : (
        <OptionSelect
          control={control}
          name="Smoking"
          label="Smoking or Chewing tobacco"
          options={yesOrNo}
          OnChange={(smokes) => void choose('Smoking', smokes)}
        />
      )}
    </DetailsPage>
  );
}
