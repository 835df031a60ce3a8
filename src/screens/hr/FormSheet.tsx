import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View, type TextProps } from 'react-native';

import { grey, look, noOutline } from '@/components/forms/fields/fieldStyles';
import { TextBox } from '@/components/forms/fields/TextBox';
import { useCaption } from '@/components/forms/fields/useCaption';
import { CloseButton } from '@/components/ui/CloseButton';
import { FieldScroll } from '@/components/ui/FieldScroll';
import { Sheet } from '@/components/ui/Sheet';
import { useStayOffline } from '@/entries/useStayOffline';
import { useTheme } from '@/theme';

import { layout, Words } from './words';

export type SheetProps = {
  visible: boolean;
  onClose: () => void;
  /** It has slid out: what was entered there is not wanted any more. */
  onClosed?: () => void;
};

type Props = SheetProps & {
  title: string;
  subtitle?: string;
  /** Stays in sight under the scrolling fields. */
  foot?: ReactNode;
  children: ReactNode;
};

/** A sheet that is filled in: a lost connection does not take its screen away. */
export function FormSheet({ visible, onClose, onClosed, title, subtitle, foot, children }: Props) {
  const { t } = useTranslation();
  useStayOffline(visible);
  return (
    <Sheet open={visible} setOpen={onClose} onClosed={onClosed} label={t(title)}>
      <View style={[layout.row, styles.head]}>
        <View style={layout.fill}>
          <Words kind="title" role="heading">
            {t(title)}
          </Words>
          <Words>{subtitle}</Words>
        </View>
        <CloseButton onPress={onClose} color={grey.caption} />
      </View>
      <FieldScroll contentContainerStyle={styles.body}>{children}</FieldScroll>
      {foot ? <View style={styles.foot}>{foot}</View> : null}
    </Sheet>
  );
}

type CaptionProps = Pick<TextProps, 'nativeID'> & { text: string; capitals?: boolean };

export function Caption({ text, capitals, ...rest }: CaptionProps) {
  const { t } = useTranslation();
  return (
    <Words {...rest} kind="label" style={capitals ? look.caption : styles.caption}>
      {t(text)}
    </Words>
  );
}

type FieldProps = ComponentProps<typeof TextBox> & { label: string; capitals?: boolean };

export function Field({ label, capitals, placeholder = '', ...input }: FieldProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { ofCaption, ofBox } = useCaption();
  return (
    <View>
      <Caption {...ofCaption} text={label} capitals={capitals} />
      <View style={look.box}>
        <TextBox
          {...ofBox}
          {...input}
          plain
          accessibilityLabel={t(label)}
          placeholder={t(placeholder)}
          placeholderTextColor={grey.hint}
          style={[
            Fonts.ssmall,
            Fonts.textblue,
            look.text,
            noOutline,
            input.multiline && [look.lines, styles.lines],
          ]}
        />
      </View>
    </View>
  );
}

/** Digits with the marks of a date or time. Android has no keyboard of this kind; its number keys have no colon. */
export const marked = Platform.OS === 'android' ? 'numeric' : 'numbers-and-punctuation';

const asTime = (text: string) => text.replace(/^(\d{1,2})[ .,-]/, '$1:').replace(/^(\d\d)(\d\d)$/, '$1:$2');

/** Two times as "HH:MM", side by side. */
export function TimeFields({ fields }: { fields: FieldProps[] }) {
  return (
    <View style={[layout.row, layout.end]}>
      {fields.map((field) => (
        <View key={field.label} style={layout.fill}>
          <Field
            maxLength={5}
            keyboardType={marked}
            {...field}
            onChangeText={(text) => field.onChangeText?.(asTime(text))}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 16 },
  body: { gap: 14, paddingHorizontal: 16, paddingVertical: 8 },
  foot: { gap: 8, paddingHorizontal: 16, paddingTop: 8 },
  caption: { marginBottom: 6 },
  lines: { minHeight: 68 },
});
