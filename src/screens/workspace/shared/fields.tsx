import { useEffect, useRef, useState, type ComponentProps, type ReactNode } from 'react';
import { StyleSheet, Text, type TextInput, View, type StyleProp, type ViewStyle } from 'react-native';

import { grey, noOutline } from '@/components/forms/fields/fieldStyles';
import { TextBox } from '@/components/forms/fields/TextBox';
import { useCaption } from '@/components/forms/fields/useCaption';
import { useChain } from '@/components/forms/FormScroll';
import { Picker } from '@/components/forms/picker/Picker';
import type { PickerSettings } from '@/components/forms/picker/settings';
import { Press } from '@/components/ui/Press';
import { useObstacle } from '@/hooks/obstacles';
import { useTheme } from '@/theme';
import { Animated, Icon, INK, layoutIn, NAVY, sectionIn, type IconName } from '@/theme/workspace';

import { IconTile } from './IconTile';
import { card, SLATE } from './styles';

type CardProps = { title: string; icon: IconName; color?: string; delay?: number; children: ReactNode };

export function FormCard({ title, icon, color = NAVY, delay, children }: CardProps) {
  const { Fonts } = useTheme();
  return (
    <Animated.View entering={sectionIn(delay)} layout={layoutIn()} style={[card, styles.card]}>
      <View style={styles.heading}>
        <IconTile icon={icon} color={color} size={30} />
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, styles.ink]}>
          {title}
        </Text>
      </View>
      {children}
    </Animated.View>
  );
}

type LabelProps = Pick<ComponentProps<typeof Text>, 'nativeID'> & { label: string; req?: boolean };

export function FieldLabel({ label, req, ...text }: LabelProps) {
  const { Fonts } = useTheme();
  return (
    <Text {...text} style={[Fonts.tiny, Fonts.fw600, styles.label]}>
      {label}
      {req && <Text style={styles.star}> *</Text>}
    </Text>
  );
}

type FieldProps = { label: string; /** The card's heading says it already. */ bare?: boolean };
type TextProps = FieldProps &
  Omit<ComponentProps<typeof TextBox>, 'style'> & { req?: boolean; style?: StyleProp<ViewStyle> };

export function TextField({ label, bare, req, style, multiline, ...input }: TextProps) {
  const { Fonts } = useTheme();
  const [focused, setFocused] = useState(false);
  const box = useRef<TextInput>(null);
  const { ofCaption, ofBox } = useCaption();
  const chain = useChain();
  const [problem, setProblem] = useState('');
  const isMissing = Boolean(req) && !input.value;
  useObstacle(
    () => isMissing,
    () => box.current?.focus(),
  );
  useEffect(() => (box.current ? chain?.add(box.current) : undefined), [chain]);
  return (
    <View style={style}>
      {!bare && <FieldLabel {...ofCaption} label={label} req={req} />}
      <TextBox
        {...(bare ? null : ofBox)}
        ref={box}
        accessibilityLabel={label}
        accessibilityHint={problem}
        onProblem={setProblem}
        placeholderTextColor={grey.hint}
        multiline={multiline}
        autoCorrect={Boolean(multiline)}
        {...(!multiline && {
          returnKeyType: 'next',
          submitBehavior: 'submit',
          onSubmitEditing: () => chain?.next(box.current),
        })}
        {...input}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          Fonts.ssmall,
          styles.box,
          styles.ink,
          multiline && styles.lines,
          focused && styles.focused,
          noOutline,
        ]}
      />
      {problem ? (
        <Text role="alert" style={[Fonts.tiny, Fonts.error]}>
          {problem}
        </Text>
      ) : null}
    </View>
  );
}

type FaceProps = { text?: string; placeholder: string; icon?: IconName };

function Face({ text, placeholder, icon = 'chevron-down' }: FaceProps) {
  const { Fonts } = useTheme();
  return (
    <View style={[styles.box, styles.face]}>
      <Text numberOfLines={1} style={[Fonts.ssmall, styles.fill, { color: text ? INK : grey.hint }]}>
        {text || placeholder}
      </Text>
      <Icon name={icon} color={grey.hint} />
    </View>
  );
}

type TapProps = FaceProps & { label: string; onPress: () => void; style?: StyleProp<ViewStyle> };

/** A field whose value comes from a chooser. */
export const TapField = ({ label, onPress, style, ...face }: TapProps) => (
  <View style={style}>
    <FieldLabel label={label} />
    <Press entry label={face.text ? `${label}, ${face.text}` : label} onPress={onPress}>
      <Face {...face} />
    </Press>
  </View>
);

type SelectProps<Row> = FieldProps &
  FaceProps &
  Omit<PickerSettings<Row>, 'icon'> & {
    /** Offers a cross beside the choice. */
    onClear?: () => void;
  };

/** Opens the server's records as a screen of their own. The page keeps the choice. */
export function SelectField<Row>({ label, bare, text, placeholder, onClear, ...settings }: SelectProps<Row>) {
  const clears = Boolean(onClear && text);
  const face = <Face text={text} placeholder={placeholder} icon={clears ? 'x' : undefined} />;
  return (
    <View>
      {!bare && <FieldLabel label={label} />}
      <View>
        <Picker<Row>
          props={{
            ...settings,
            icon: undefined,
            label,
            title: label,
            newScreen: true,
            CustomView: face,
            // Drawn by the page itself, and spoken with the label.
            defaultValue: text,
          }}
        />
        {clears && <Press entry label={`Clear ${label}`} onPress={onClear} style={styles.clear} />}
      </View>
    </View>
  );
}

export type Named = { Name?: string | null };
/** How a list of names is shown and searched. */
export const byName = { itemKey: 'Name', disp: 'Name' } as const;

type NameProps = FieldProps &
  Pick<PickerSettings, 'query'> & {
    value: string;
    placeholder: string;
    onChange: (name: string) => void;
    optional?: boolean;
  };

export const NameField = ({ onChange, optional, ...field }: NameProps) => (
  <SelectField<Named>
    {...field}
    {...byName}
    text={field.value}
    onFormChange={(row?: Named) => onChange(row?.Name ?? '')}
    onClear={optional ? () => onChange('') : undefined}
  />
);

export const { formContent, fieldRow } = StyleSheet.create({
  formContent: { gap: 14 },
  fieldRow: { flexDirection: 'row', gap: 10 },
});

const styles = StyleSheet.create({
  fill: { flex: 1 },
  ink: { color: INK },
  card: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { color: SLATE, marginBottom: 4 },
  star: { color: '#f87171' },
  box: {
    minHeight: 46,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: grey.line,
    backgroundColor: '#f9fafb',
  },
  focused: { borderColor: NAVY },
  lines: { minHeight: 92, textAlignVertical: 'top' },
  face: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  clear: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 46 },
});
