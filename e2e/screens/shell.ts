import type { routes } from '../../src/screens/shell/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  WebView: { params: () => ({ url: 'about:blank', headerName: 'Privacy Policy' }) },
  // No address can carry a picker's functions: opened by name, it leaves at once.
  FormPicker: {
    params: () => ({ props: { itemKey: 'value', options: [] } }),
    leadsTo: 'CommonDashboard',
  },
  AdvisorToolkit: [{}, { as: 'tc' }],
  AnimatedMultiStep: {},
  Customalert: { noWayBack: 'nothing opens it' },
  t1: { noWayBack: 'nothing opens it' },
};
