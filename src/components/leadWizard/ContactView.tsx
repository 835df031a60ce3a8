import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { avatarColor } from '@/utils/avatar';
import { joined } from '@/utils/string';

import type { Customer } from './customer';

type Props = {
  contact: Customer;
  /** The search: where it stands in name or number, it is marked. */
  query: string;
  isSelected: boolean;
  onSelectContact: (contact: Customer) => void;
};

const shades = ['c3', 'c5', 'c6', 'c8', 'c9', 'c10', 'c12', 'c1', 'c2'] as const;

export const ContactView = memo(function ContactView({ contact, query, isSelected, onSelectContact }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, TouchableColors } = useTheme();
  const name = String(contact.FullName ?? '').trim();
  const initial = name.charAt(0).toUpperCase() || '?';
  const shade = TouchableColors[avatarColor(initial, shades)];
  const shownName = name.replace(/(^|\s)\S/g, (letter) => letter.toUpperCase()) || t('Unnamed');
  const mobile = String(contact.Mobile ?? '');
  const small = [Fonts.tiny, Fonts.textnumber];

  return (
    <Press
      label={joined(', ', shownName, mobile)}
      selected={isSelected}
      onPress={() => onSelectContact(contact)}
      style={[styles.row, { borderColor: Colors.skyblue }]}
    >
      <View style={[styles.avatar, { backgroundColor: shade.c }]}>
        <Text style={[Fonts.small, Fonts.fw600, { color: shade.t }]}>{initial}</Text>
      </View>
      <View style={styles.text}>
        <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
          <Marked text={shownName} query={query} />
        </Text>
        <View style={styles.facts}>
          {contact.Pan ? (
            <Fact
              icon={
                <MaterialCommunityIcons
                  name="card-account-details-outline"
                  size={13}
                  color={Colors.darkshadow}
                />
              }
            >
              <Text style={small}>{contact.Pan}</Text>
            </Fact>
          ) : null}
          <Fact icon={<Ionicons name="call-outline" size={12} color={Colors.darkshadow} />}>
            <Text style={small}>
              <Marked text={mobile} query={query} />
            </Text>
          </Fact>
        </View>
        {contact.District ? (
          <Fact icon={<Ionicons name="location-outline" size={13} color={Colors.darkshadow} />}>
            <Text style={small}>{contact.District}</Text>
          </Fact>
        ) : null}
      </View>
      <Ionicons
        name={isSelected ? 'checkmark-circle' : 'add-circle'}
        size={26}
        color={isSelected ? Colors.secondary : Colors.shadowlightblue}
      />
    </Press>
  );
});

const Fact = ({ icon, children }: { icon: ReactNode; children: ReactNode }) => (
  <View style={styles.fact}>
    {icon}
    {children}
  </View>
);

/** The text with the first place of the search marked, whatever its capitals. */
function Marked({ text, query }: { text: string; query: string }) {
  const { Colors, Fonts } = useTheme();
  const at = query ? text.toLowerCase().indexOf(query.toLowerCase()) : -1;
  if (at < 0) return text;
  const end = at + query.length;
  return (
    <>
      {text.slice(0, at)}
      <Text style={[Fonts.bold, Fonts.textblue, { backgroundColor: Colors.secondary }]}>
        {text.slice(at, end)}
      </Text>
      {text.slice(end)}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12, borderBottomWidth: 1 },
  avatar: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  text: { flex: 1, gap: 2 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
