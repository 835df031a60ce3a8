import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Avatar } from '@/components/ui/Avatar';
import { Card } from '@/components/ui/Card';
import { CloseButton } from '@/components/ui/CloseButton';
import { EmptyState } from '@/components/ui/EmptyState';
import { Image } from '@/components/ui/Image';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { MYCONTACTS } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { diagonal } from '@/theme/palette';
import { colorOf, initialsOf } from '@/utils/avatar';

import { Band } from '../Band';
import type { Contact } from '../booking/useContactLookUp';
import { layout } from '../layout';
import { pictures } from '../pictures';
import { tints } from '../tints';

const existing = {
  icon: 'people',
  title: 'View Existing',
  text: 'Browse all saved customers',
  tagIcon: 'document-text-outline',
  tag: 'Search • Filter • Manage',
  colors: ['#4A9BF0', '#2F6FED'],
  ground: '#E6F1FC',
} as const;
const create = {
  icon: 'person-add',
  title: 'Create New',
  text: 'Add a new customer record',
  tagIcon: 'add-circle-outline',
  tag: 'Quick • Simple • Secure',
  colors: ['#C24BD8', '#901E9A'],
  ground: '#F5E9FB',
} as const;

const renderItem = ({ item }: { item: Contact }) => <ContactCard contact={item} />;

export default function CustomerHub() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const { bottom } = useSafeAreaInsets();
  const [listed, setListed] = useState(false);
  const asked = useRead(
    MYCONTACTS,
    { Filters: { Sort: [{ Field: 'FullName', Order: 'asc' }] } },
    { skip: !listed, fetchPolicy: 'cache-and-network' },
  );
  const contacts = listed ? asked.rows : [];

  return (
    <View style={layout.page}>
      <Band title={t('Customers')} subtitle={t('Manage your customer database')} />
      {!listed && <Image source={pictures.skyline} style={layout.skyline} accessible={false} />}
      <List
        data={contacts}
        keyExtractor={({ Id }) => Id}
        renderItem={renderItem}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ paddingBottom: bottom + 20 }}
        ListHeaderComponent={
          <>
            <View style={styles.options}>
              <OptionCard option={existing} onPress={() => setListed(true)} />
              <OptionCard option={create} onPress={() => nav.navigate('PosAddCustomer')} />
            </View>
            {listed && (
              <View style={[layout.row, styles.heading]}>
                <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>
                  {`${t('All Customers')} ${contacts.length ? `(${contacts.length})` : ''}`}
                </Text>
                <CloseButton onPress={() => setListed(false)} style={styles.close} />
              </View>
            )}
          </>
        }
        ListEmptyComponent={
          listed ? (
            <Loaded block read={asked}>
              <EmptyState icon="people-outline" message={t('No customers found')} />
            </Loaded>
          ) : null
        }
      />
    </View>
  );
}

function OptionCard({ option, onPress }: { option: typeof existing | typeof create; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { icon, title, text, tagIcon, tag, colors, ground } = option;
  return (
    <Press
      label={`${t(title)}, ${t(text)}`}
      onPress={onPress}
      style={[styles.option, { backgroundColor: ground }]}
    >
      <View style={styles.top}>
        <LinearGradient colors={colors} {...diagonal} style={styles.disc}>
          <Ionicons name={icon} size={22} color={Colors.white} />
        </LinearGradient>
        <Ionicons name="chevron-forward" size={18} color={colors[1]} />
      </View>
      <View style={styles.words}>
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
      </View>
      <Pill start icon={tagIcon} text={t(tag)} ink={colors[1]} ground={Colors.white} style={styles.tag} />
    </Press>
  );
}

function ContactCard({ contact: { FullName, Mobile, Email, State } }: { contact: Contact }) {
  const { Fonts } = useTheme();
  const name = FullName ?? '';
  return (
    <Card style={[layout.row, layout.listed]}>
      <Avatar letters={initialsOf(name)} ground={colorOf(name)} />
      <View style={layout.fill}>
        <View style={layout.row}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>{name}</Text>
          {State ? <Pill start text={State} {...tints.blue} style={styles.state} /> : null}
        </View>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{Mobile}</Text>
        {Email ? (
          <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>
            {Email}
          </Text>
        ) : null}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  options: { flexDirection: 'row', gap: 12, padding: 16, paddingBottom: 8 },
  option: { flex: 1, padding: 12, gap: 10, borderRadius: 20 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  disc: { width: 46, height: 46, borderRadius: 23, alignItems: 'center', justifyContent: 'center' },
  words: { flexGrow: 1 },
  tag: { alignSelf: 'stretch' },
  heading: { paddingHorizontal: 16 },
  close: { alignItems: 'flex-end' },
  state: { maxWidth: 110 },
});
