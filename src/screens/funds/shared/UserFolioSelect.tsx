import type { ComponentProps } from 'react';

import { AsyncSelect } from './AsyncSelect';
import { MFSEARCHUSERFOLIO } from './folios/documents';

export type { InvestorOption } from './AsyncSelect';

type Props = Pick<ComponentProps<typeof AsyncSelect>, 'onChange' | 'defaultValue' | 'onInputFocus'> & {
  /** Without them the server offers investors alone; with any, groups too; with `Hierarchy`, folios as well. */
  args?: Record<string, unknown>;
};

/** Picks an investor, a folio or a group. */
export const UserFolioSelect = ({ args, ...props }: Props) => (
  <AsyncSelect
    {...props}
    query={MFSEARCHUSERFOLIO}
    placeholder="Select an Investor"
    valueMember="Search"
    displayMember="Label"
    minThreshold={0}
    filterArgs={args}
    modalTitle="Search Investors"
  />
);
