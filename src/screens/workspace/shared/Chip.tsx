import { Pill } from '@/components/ui/Pill';
import { alpha, Icon, type IconName } from '@/theme/workspace';

type Props = { text: string; color: string; bg?: string; icon?: IconName };

/** A pill with an icon of the workspace, tinted in its own colour without `bg`. */
export const Chip = ({ text, color, bg = alpha(color, 0.12), icon }: Props) => (
  <Pill text={text} ink={color} ground={bg} icon={icon && <Icon name={icon} size={11} color={color} />} />
);
