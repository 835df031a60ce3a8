import { useApolloClient } from '@apollo/client/react';
import { useNavigationState } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';

import { confirm } from '@/components/ui/confirm';
import { deleteQueryFromCache } from '@/graphql/builder';
import { reasonOf } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';

import { DELETE_LEAD, type LeadRecord } from '../shared/view/documents';

const isPlot = ({ Vertical, ProductType }: LeadRecord) =>
  Vertical === 'Real Estate' || ProductType === 'Plots';

/** Deletes a lead for good, after a question that names all that goes with it. */
export function useDeleteLead(Id: string) {
  const { t } = useTranslation();
  const nav = useNav();
  const client = useApolloClient();
  const [send, loading] = useSave(DELETE_LEAD);
  const cameFromList = useNavigationState(({ routes }) => routes.some(({ name }) => name === 'MyLeads'));

  const remove = async () => {
    const outcome = await send({ Input: { Id } });
    if (!outcome.ok)
      return showMessage({ message: reasonOf(outcome, 'Failed to delete lead.'), type: 'danger' });
    deleteQueryFromCache(/^(MyLeads|FinLeads)/, client.cache);
    client.cache.evict({ id: `_lead_${Id}` });
    client.cache.gc();
    showMessage({ message: t('Lead deleted successfully.'), type: 'success' });
    // The list stays as it was left. One that opens now is not to hide the others behind a filter of yesterday.
    nav.popTo('MyLeads', { refreshKey: Date.now(), resetFilter: !cameFromList });
  };

  const ask = (lead: LeadRecord) => {
    const lines = [
      'This will irreversibly remove:',
      '',
      '• The lead and all its product details (Loan / Insurance / etc.)',
      '• All Followups and Lead History',
      ...(isPlot(lead) ? ['• The plot booking (plot released back to Available)'] : []),
      '• The Contact record (if not shared with another lead)',
      '',
      'This action cannot be undone.',
    ];
    confirm(t('Permanently Delete Lead?'), lines.map((line) => line && t(line)).join('\n'), {
      text: 'Delete',
      style: 'destructive',
      onPress: remove,
    });
  };

  return { ask, deleting: loading };
}
