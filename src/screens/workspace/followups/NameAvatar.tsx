import { GradientAvatar, gradientOfName, type Stops } from '../shared/Gradient';

/** In the case in which the name is written. */
const lettersOf = (name: string) =>
  name
    .split(' ')
    .map((word) => word.charAt(0))
    .join('')
    .slice(0, 2);

export function NameAvatar({ name, colors }: { name: string | null; colors?: Stops }) {
  const text = name || '?';
  return <GradientAvatar initials={lettersOf(text)} colors={colors ?? gradientOfName(text)} radius={14} />;
}
