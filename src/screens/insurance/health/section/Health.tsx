import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useShown } from '@/hooks/useShown';
import type { SectionProps } from '@/screens/leads/shared/section';
import { policyTile, TileMenu, type MenuTile } from '@/screens/leads/shared/TileMenu';
import { serverConfig } from '@/settings';
import { isAllowEdit, isSupport } from '@/utils/roles';

import { useInsureCustomer } from '../useCorrectYou';
import { useHealth } from '../useHealth';
import { MembersWizard } from './MembersWizard';

type Props = Pick<SectionProps, 'lead' | 'Me'> &
  Partial<Pick<SectionProps, 'setActiveView' | 'lrefetch'>> & {
    /** Outside the lead view: begins in the members wizard. */
    step?: boolean;
  };

const members = 'Member\nDetails';

/** The health part of a lead: its members, the quotes and the policy. */
export default function Health({ lead, Me, setActiveView, lrefetch, step }: Props) {
  const { Id } = lead;
  const nav = useNav();
  const read = useHealth(Id);
  // On the screens behind the tiles the policy is bought or recorded.
  useOnReturn(() => lrefetch?.());
  const shown = useShown();
  const [insure, insuring] = useInsureCustomer(read.rows[0], read.readAgain);

  const model = lead.Insurance?.Health;
  const { healthQuotesUserName } = serverConfig;
  const isNamed = Boolean(healthQuotesUserName) && Me?.UserName === healthQuotesUserName;
  const mayEdit = isAllowEdit(Me, lead.OwnerId);
  const open = (screen: 'HealthPolicyView' | 'AddHealthPolicy') => () => nav.navigate(screen, { Id });
  const tiles: (MenuTile | false)[] = [
    { txt: members, img: 'viewpolicy.png', page: (close) => <MembersWizard read={read} close={close} /> },
    (mayEdit || isSupport(Me) || isNamed) && {
      txt: 'View\nQuotes',
      img: 'addpolicy.png',
      onClick: async () => {
        // Who only looks changes nothing.
        if ((!mayEdit || (await insure())) && shown.current) nav.navigate('HealthQuotes', { Id, lead });
      },
    },
    policyTile(
      { lead, Me },
      {
        exists: Boolean(model?.HealthPolicy),
        view: open('HealthPolicyView'),
        add: open('AddHealthPolicy'),
      },
    ),
  ];

  return (
    <TileMenu
      setActiveView={(view) => setActiveView?.(view)}
      tiles={model ? tiles : []}
      personal={Boolean(model && setActiveView)}
      loading={read.state === 'loading' || insuring}
      {...(step && { opensWith: members, onBack: () => nav.navigate('MyLeads') })}
    />
  );
}
