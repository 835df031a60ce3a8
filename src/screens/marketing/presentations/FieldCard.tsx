import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { look as field, grey, noOutline } from '@/components/forms/fields/fieldStyles';
import { TextBox } from '@/components/forms/fields/TextBox';
import { MediaPickerSheet } from '@/components/forms/upload/MediaPickerSheet';
import { cardStyle } from '@/components/ui/Card';
import { ChoiceSheet } from '@/components/ui/ChoiceSheet';
import { Image } from '@/components/ui/Image';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useEntry } from '@/entries/useEntry';
import { isPdf, nameOf } from '@/hooks/checkPicked';
import { Alert } from '@/platform/alert';
import { readBytes, type PickResult } from '@/platform/files';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { layout } from '../layout';
import type { Field, Picture } from './inputs';
import { Rise } from './Rise';

export const indigo = '#4f46e5';
const green = '#22c55e';

const kinds = new Map<string | undefined, [badge: string, icon: IconName]>([
  ['img', ['Image', 'image-outline']],
  ['dropdown', ['Select', 'list']],
  ['number', ['Number', 'calculator-outline']],
]);

type Props = Field & {
  at: number;
  value: string | Picture;
  problem?: string;
  onChange: (name: string, value: string | Picture) => void;
};

export const FieldCard = memo(function FieldCard({
  name,
  type,
  options,
  at,
  value,
  problem: wrong,
  onChange,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [badge, icon] = kinds.get(type) ?? ['Text', 'text'];
  const [unread, setUnread] = useState('');
  const problem = unread || wrong;
  const done = value !== '' && !problem;
  const text = typeof value === 'string' ? value : '';
  const change = (next: string | Picture) => onChange(name, next);
  const enter = useEntry({ value, change, worth: 'text' });

  return (
    <Rise
      by={24}
      duration={400}
      delay={80 * at}
      style={[cardStyle, styles.card, done && styles.done, !!problem && { borderColor: Colors.error }]}
    >
      <View style={layout.row}>
        <View style={[layout.iconBox, styles.icon, { backgroundColor: done ? indigo : Colors.primLight }]}>
          <Ionicons name={icon} size={18} color={done ? Colors.white : indigo} />
        </View>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Layout.fill]}>{name}</Text>
        {done && <Ionicons name="checkmark-circle" size={18} color={green} />}
        <Pill text={t(badge).toUpperCase()} ink={indigo} ground={Colors.primLight} />
      </View>
      {type === 'img' ? (
        <PictureField picture={typeof value === 'string' ? undefined : value} onChange={enter} />
      ) : type === 'dropdown' && options ? (
        <Dropdown prompt={t('Select {{name}}', { name })} options={options} value={text} onChange={change} />
      ) : (
        <TextBox
          value={text}
          onChangeText={change}
          onProblem={setUnread}
          accessibilityLabel={name}
          placeholder={t('Enter {{name}}', { name })}
          placeholderTextColor={grey.hint}
          inputMode={type === 'number' ? 'decimal' : 'text'}
          style={[field.box, Fonts.ssmall, Fonts.textblue, noOutline]}
        />
      )}
      {problem ? (
        <Text role="alert" style={[Fonts.tiny, Fonts.error]}>
          {t(problem)}
        </Text>
      ) : null}
    </Rise>
  );
});

type DropdownProps = { prompt: string; options: string[]; value: string; onChange: (value: string) => void };

function Dropdown({ prompt, options, value, onChange }: DropdownProps) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Press
        label={value ? `${prompt}, ${value}` : prompt}
        expanded={open}
        onPress={() => setOpen(true)}
        style={field.box}
      >
        <Text style={[Fonts.ssmall, Layout.fill, value ? Fonts.textblue : { color: grey.hint }]}>
          {value ? t(value) : prompt}
        </Text>
        <Ionicons name="chevron-down" size={20} color={grey.caption} />
      </Press>
      <ChoiceSheet
        open={open}
        setOpen={setOpen}
        title={prompt}
        options={[...new Set(['', ...options])].map((option) => ({
          value: option,
          label: option ? t(option) : prompt,
        }))}
        value={value}
        onChange={onChange}
      />
    </>
  );
}

async function dataUrlOf(uri: string): Promise<string> {
  const bytes = await readBytes(uri);
  let binary = '';
  for (let at = 0; at < bytes.length; at += 8192)
    binary += String.fromCharCode(...bytes.subarray(at, at + 8192));
  return `data:image/${/\.png$/i.test(uri) ? 'png' : 'jpeg'};base64,${btoa(binary)}`;
}

function PictureField({ picture, onChange }: { picture?: Picture; onChange: (value: '' | Picture) => void }) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();

  // The sheet has turned away what is missing or too large.
  const take = async ({ assets }: PickResult) => {
    if (!assets?.[0]) return;
    const { uri, fileName, name, mimeType } = assets[0];
    if (isPdf({ mimeType, name: nameOf(assets[0]) }))
      return Alert.alert(t('Please choose a JPG or PNG picture.'));
    try {
      onChange({ fileName: fileName ?? name ?? 'image.jpg', base64: await dataUrlOf(uri), uri, local: true });
    } catch (error) {
      Alert.alert(`${t('Failed to read image file')}: ${(error as Error).message || t('Unknown error')}`);
    }
  };

  if (!picture) {
    return (
      <MediaPickerSheet
        label={t('Tap to upload photo')}
        callBack={(result) => void take(result)}
        style={styles.drop}
      >
        <Ionicons name="cloud-upload-outline" size={28} color={indigo} />
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t('Tap to upload photo')}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t('JPG or PNG · Max 3MB')}</Text>
      </MediaPickerSheet>
    );
  }
  return (
    <View style={layout.row}>
      <Image source={picture.uri} accessible={false} style={styles.preview} />
      <View style={Layout.fill}>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
          <Ionicons name="checkmark-circle" color={green} /> {t('Image uploaded')}
        </Text>
        <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>
          {picture.fileName}
        </Text>
      </View>
      <Press label={t('Remove')} onPress={() => onChange('')}>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.error]}>{t('Remove')}</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1.5, borderColor: 'transparent' },
  done: { borderColor: '#a5f3b4' },
  icon: { width: 32, height: 32, borderRadius: 10 },
  drop: {
    alignItems: 'center',
    padding: 14,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: indigo,
    borderRadius: 12,
  },
  preview: { width: 64, height: 64, borderRadius: 10 },
});
