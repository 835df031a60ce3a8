import Feather from '@expo/vector-icons/Feather';
import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ComponentType, ReactElement } from 'react';
import type { ColorValue } from 'react-native';

import { DefaultVariables, hexToRgbA } from '@/theme/variables';

const palette = DefaultVariables.TouchableColors;

type Draw = (color: string) => ReactElement;
type ByStatus<Entry> = Record<string, Entry> & { Default: Entry };
export type StatusTable = { icons: ByStatus<Draw>; colors: ByStatus<keyof typeof palette> };

function glyph<Name>(
  Font: ComponentType<{ name: Name; size?: number; color?: ColorValue }>,
  name: NoInfer<Name>,
  size = 28,
): Draw {
  return (color) => <Font name={name} size={size} color={color} />;
}

const phone = glyph(Ionicons, 'call-outline');
const happy = glyph(Ionicons, 'happy-outline');
const sad = glyph(Ionicons, 'sad-outline');
const barred = glyph(Ionicons, 'remove-circle-outline');
const handedIn = glyph(Ionicons, 'push-outline');
const unreached = glyph(MaterialIcons, 'location-disabled');
const callback = glyph(MaterialIcons, 'phone-callback', 18);
const unknown = glyph(FontAwesome5, 'question-circle', 18);

export const campaignStatuses: StatusTable = {
  icons: {
    Pending: phone,
    Skip: glyph(Ionicons, 'play-skip-forward-outline'),
    'Not Interested': sad,
    Callback: callback,
    Interested: happy,
    RNR: glyph(MaterialCommunityIcons, 'phone-missed-outline', 25),
    'Not Reachable': unreached,
    'Switch Off': glyph(Feather, 'phone-off'),
    'Not Eligible': barred,
    Followup: glyph(Ionicons, 'calendar-outline'),
    DND: glyph(Ionicons, 'close-outline'),
    'Line Busy': glyph(MaterialCommunityIcons, 'phone-off-outline'),
    Login: handedIn,
    Default: unknown,
  },
  colors: {
    Pending: 'c1',
    Skip: 'c2',
    'Not Interested': 'c3',
    Callback: 'c4',
    Interested: 'c5',
    RNR: 'c7',
    'Not Reachable': 'c8',
    'Switch Off': 'c9',
    'Not Eligible': 'c10',
    Followup: 'c11',
    DND: 'c6',
    'Line Busy': 'c12',
    Login: 'c13',
    Default: 'c11',
  },
};

export const leadStatuses: StatusTable = {
  icons: {
    ...campaignStatuses.icons,
    'Pending Documents': phone,
    Open: happy,
    New: phone,
    'Could Not Process': sad,
    Approved: happy,
    Disbursed: happy,
    'No Response': unreached,
    Rejected: barred,
    Declined: barred,
    'Received Documents': handedIn,
  },
  colors: {
    ...campaignStatuses.colors,
    'Pending Documents': 'c1',
    Open: 'c1',
    New: 'c1',
    'Could Not Process': 'c12',
    Approved: 'c5',
    Disbursed: 'c7',
    'No Response': 'c4',
    Rejected: 'c12',
    Declined: 'c6',
    Login: 'c11',
    Incomplete: 'c5',
    Completed: 'c3',
    'Query Raised': 'c7',
    'Query Submitted': 'c8',
    RCU: 'c11',
    Default: 'c3',
  },
};

const rowIcons: ByStatus<Draw> = {
  Pending: glyph(FontAwesome5, 'phone', 18),
  Skip: glyph(FontAwesome5, 'forward', 18),
  'Not Interested': glyph(FontAwesome5, 'frown', 18),
  Callback: callback,
  Interested: glyph(FontAwesome5, 'thumbs-up', 18),
  Missed: glyph(MaterialIcons, 'phone-missed', 18),
  RNR: glyph(MaterialIcons, 'phone-in-talk', 18),
  'Not Reachable': glyph(MaterialIcons, 'location-disabled', 18),
  'Switch Off': glyph(MaterialIcons, 'mobile-off', 18),
  'Not Eligible': glyph(MaterialIcons, 'stop', 18),
  Default: unknown,
};

type Status = string | null | undefined;

const entryOf = <Entry,>(table: ByStatus<Entry>, status: Status): Entry =>
  status && Object.hasOwn(table, status) ? (table[status] as Entry) : table.Default;

/** How a status looks on a coloured card. */
export function lookOf({ icons, colors }: StatusTable, status: Status) {
  const { c, t: tint } = palette[entryOf(colors, status)];
  return { ground: hexToRgbA(c, 0.8), tint, icon: entryOf(icons, status)(tint) };
}

export const ROW_INK = '#132877';

/** The icon of a campaign call on a white row. */
export const rowIconOf = (status: Status) => entryOf(rowIcons, status)(ROW_INK);
