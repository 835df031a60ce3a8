import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View, type ViewProps } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { statusTone } from './tones';
import { layout, Words } from './words';

export function StatusBadge({ status }: { status: string | null }) {
  const { t } = useTranslation();
  return status ? <Pill text={t(term(status))} {...statusTone(status)} /> : null;
}

type Props = {
  title: string | null;
  lines: string[];
  reason: string | null;
  reasonLines?: number;
  /** What the one who decided wrote. */
  note?: string | null;
  /** At the right. */
  side?: ReactNode;
  style?: ViewProps['style'];
  children?: ReactNode;
};

/** A request for leave or for an override, with what can be done about it. */
export function RequestCard({ title, lines, reason, reasonLines = 2, note, side, style, children }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Card role="group" accessibilityLabel={`${title ?? ''}, ${lines[0]}`} style={style}>
      <View style={layout.row}>
        <View style={layout.fill}>
          <Words kind="name">{title}</Words>
          {lines.map((line) => (
            <Words key={line}>{line}</Words>
          ))}
          <Words kind="body" numberOfLines={reasonLines}>
            {reason}
          </Words>
          <Words style={Fonts.italic}>{note && `${t('Note')}: ${note}`}</Words>
        </View>
        <View style={layout.end}>{side}</View>
      </View>
      {children}
    </Card>
  );
}
