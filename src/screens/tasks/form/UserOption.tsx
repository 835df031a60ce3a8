import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, Text, View } from 'react-native';

import { chosenGround } from '@/components/forms/fields/fieldStyles';
import type { RowProps } from '@/components/forms/picker/settings';
import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import type { MYUSERS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { isIdNull, joined } from '@/utils/string';

import { layout } from '../layout';
import { UserBubble } from '../UserBubble';
import { nameOf } from '../wording';

type User = RowOf<ResultOf<typeof MYUSERS>>;

const tones = {
  employee: {
    border: palette.emerald800,
    ground: palette.emerald100,
    title: palette.emerald800,
    below: '#047857',
  },
  other: { border: palette.slate400, ground: 'transparent', title: '#111827', below: palette.grey500 },
};

/** Somebody to assign a plan to. Employees stand out in green. */
export function UserOption({ props, item, items, chosen, closeModal }: RowProps<User>) {
  const { Colors, Fonts } = useTheme();
  const isEmployee = !isIdNull(item.EmployeeId);
  const tone = isEmployee ? tones.employee : tones.other;
  const designation = isEmployee && item.Employee?.Designation?.Name;
  const name = nameOf(item);

  const toggle = () => {
    const others = items.current.filter(({ UserName }) => UserName !== item.UserName);
    props.onFormChange?.((others.length < items.current.length ? others : [...others, item]) as never);
    closeModal?.();
  };

  return (
    <Press
      role="checkbox"
      checked={chosen}
      label={name}
      onPress={toggle}
      style={[
        layout.row,
        layout.inset,
        styles.option,
        { borderColor: tone.border, backgroundColor: chosen ? chosenGround : tone.ground },
      ]}
    >
      <UserBubble userId={item.Id} name={name} size={36} />
      <View style={layout.fill}>
        <Text
          numberOfLines={1}
          style={[Fonts.ssmall, isEmployee ? Fonts.fw600 : Fonts.fw500, { color: tone.title }]}
        >
          {name}
        </Text>
        <Text numberOfLines={1} style={[Fonts.tiny, { color: tone.below }]}>
          {joined(' · ', item.UserName, item.Mobile, item.Role)}
        </Text>
      </View>
      {designation ? (
        <View style={[styles.badge, { backgroundColor: tone.border }]}>
          <Text numberOfLines={1} style={[Fonts.micro, Fonts.fw600]}>
            {designation}
          </Text>
        </View>
      ) : null}
      {chosen && <Ionicons name="checkmark-circle" size={22} color={Colors.success} aria-hidden />}
    </Press>
  );
}

const styles = StyleSheet.create({
  option: { padding: 10, borderWidth: 1, borderRadius: 14 },
  badge: { maxWidth: 130, paddingHorizontal: 8, paddingVertical: 3, borderRadius: 10 },
});
