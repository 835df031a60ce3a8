import { withoutText } from './render';

const TAGS: Record<string, string> = {
  g: 'G',
  path: 'Path',
  rect: 'Rect',
  circle: 'Circle',
  ellipse: 'Ellipse',
  linearGradient: 'LinearGradient',
  radialGradient: 'RadialGradient',
  stop: 'Stop',
};
/** `{turn}` in an attribute is a number that the component is given. */
const PARAMETER = /\{(\w+)\}/g;
const GRADIENT = /<(linear|radial)Gradient[^>]*>.*?<\/\1Gradient>/gs;

const property = (name: string, value: string) => {
  const own = name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase());
  if (own === 'id') return `id={\`\${id}${value}\`}`;
  const filled = value.replace(PARAMETER, '$${$1}');
  if (filled !== value) return `${own}={\`${filled}\`}`;
  const link = /^url\(#(\w+)\)$/.exec(value)?.[1];
  if (link) return `${own}={\`url(#\${id}${link})\`}`;
  return /^-?[\d.]+$/.test(value) ? `${own}={${Number(value)}}` : `${own}="${value}"`;
};

const translate = (drawing: string, used: Set<string>) =>
  drawing.replace(
    /<(\/?)(\w+)((?: [\w-]+="[^"]*")*)\s*(\/?)>/g,
    (_, close: string, tag: string, list: string, open: string) => {
      const element = TAGS[tag];
      if (!element) throw new Error(`a drawing for the app cannot hold <${tag}>`);
      used.add(element);
      if (close) return `</${element}>`;
      const properties = [...list.matchAll(/ ([\w-]+)="([^"]*)"/g)].map(([, name = '', value = '']) =>
        property(name, value),
      );
      return `<${[element, ...properties].join(' ')}${open ? ' /' : ''}>`;
    },
  );

/** One element a line, set in by its depth. */
const laidOut = (elements: string, depth: number) => {
  let level = depth;
  const lines = elements.replace(/></g, '>\n<').split('\n');
  return lines
    .map((line) => {
      if (line.startsWith('</')) level--;
      const indented = `${'  '.repeat(level)}${line}`;
      if (!line.startsWith('</') && !line.endsWith('/>')) level++;
      return indented;
    })
    .join('\n');
};

/** A drawing as a component of react-native-svg, whose gradients never meet those of another copy. */
export const component = (name: string, svg: string) => {
  const whole = withoutText(svg);
  const box = /viewBox="([^"]*)"/.exec(whole)?.[1];
  const inner = whole.replace(/^<svg[^>]*>|<\/svg>\s*$|<defs\/>|<\/?defs>/g, '');
  const used = new Set<string>();
  const gradients = translate([...inner.matchAll(GRADIENT)].map(([text]) => text).join(''), used);
  const shapes = translate(inner.replace(GRADIENT, ''), used);
  if (gradients) used.add('Defs');
  const imports = [...used].toSorted((a, b) => a.localeCompare(b)).join(', ');
  const parameters = [...new Set([...whole.matchAll(PARAMETER)].map(([, parameter]) => parameter))];
  const own = parameters.length
    ? `{ ${parameters.join(', ')}, ...props }: SvgProps & { ${parameters.map((each) => `${each}: number`).join('; ')} }`
    : 'props: SvgProps';
  const body = gradients ? `<Defs>${gradients}</Defs>${shapes}` : shapes;
  return `${gradients ? "import { useId } from 'react';\n" : ''}import Svg, { ${imports}, type SvgProps } from 'react-native-svg';

// Drawn by \`npm run art\`.
export default function ${name}(${own}) {
${gradients ? '  const id = useId();\n' : ''}  return (
    <Svg viewBox="${box}" {...props}>
${laidOut(body, 3)}
    </Svg>
  );
}
`;
};
