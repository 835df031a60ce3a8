import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ReactNode } from 'react';

import type { IconName, MaterialIconName } from '@/theme/icons';

import type { LeadRecord } from '../shared/view/documents';
import { detectProduct, type ProductKind } from './summary';

const looks: Record<
  ProductKind,
  { colour: string; bg: string } & ({ ion: IconName } | { mci: MaterialIconName })
> = {
  loan: { mci: 'cash-multiple', colour: '#0EA65B', bg: '#E6F6EC' },
  creditfix: { ion: 'trending-up', colour: '#E68D2E', bg: '#FDF0DF' },
  motor: { ion: 'car-sport', colour: '#3B5BDB', bg: '#E7ECFD' },
  health: { mci: 'heart-pulse', colour: '#E5484D', bg: '#FCE9EA' },
  life: { ion: 'shield-checkmark', colour: '#2F6FED', bg: '#E7EFFE' },
  travel: { ion: 'airplane', colour: '#0CA5B8', bg: '#E1F6F9' },
  generic: { ion: 'briefcase', colour: '#5B6BB5', bg: '#EAEDFB' },
};

/** The icon of a lead's product and the ground it stands on. */
export function getProductIcon(typed: LeadRecord, lead: LeadRecord): { icon: ReactNode; bg: string } {
  const look = looks[detectProduct(typed, lead)];
  const icon =
    'ion' in look ? (
      <Ionicons name={look.ion} size={19} color={look.colour} />
    ) : (
      <MaterialCommunityIcons name={look.mci} size={19} color={look.colour} />
    );
  return { icon, bg: look.bg };
}
