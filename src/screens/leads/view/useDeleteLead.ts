import { useMutation } from '@apollo/client/react';

import { deleteQueryFromCache } from '@/graphql/builder';
import { useNav } from '@/hooks/useNav';
import { Alert } from '@/platform/alert';
import { showMessage } from '@/utils/flash';

import { DELETE_LEAD, type LeadRecord } from '../shared/view/documents';

const isPlot = ({ Vertical, ProductType }: LeadRecord) =>
  Vertical === 'Real Estate' || ProductType === 'Plots';

/** Deletes a lead for good, after a question that names all that goes with it. */
export function useDeleteLead(Id: string) {
  const nav = useNav();
  const [send, { loading, client }] = useMutation(DELETE_LEAD);

  const remove = async () => {
    try {
      await send({ variables: { Input: { Id } } });
    } catch (error) {
      const text = error instanceof Error ? error.message : '';
      showMessage({ message: text || 'Failed to delete lead.', type: 'danger' });
      return;
    }
    deleteQueryFromCache(/^(MyLeads|FinLeads)/, client.cache);
    client.cache.evict({ id: `_lead_${Id}` });
    client.cache.gc();
    showMessage({ message: 'Lead deleted successfully.', type: 'success' });
    nav.popTo('MyLeads', { refreshKey: Date.now() });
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
    Alert.alert('Permanently Delete Lead?', lines.join('\n'), [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: () => void remove() },
    ]);
  };

  return { ask, deleting: loading };
}
