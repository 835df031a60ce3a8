import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { termOf } from '@/graphql/filters';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { AvatarCircle } from './AvatarCircle';
import type { MFSEARCHUSERFOLIO } from './folios/documents';
import { SearchFace, SearchLine, SearchNote, SearchRow } from './SearchWindow';

/** An investor, a folio or a group. `Type` and `Search` name it to the server. */
export type InvestorOption = {
  value: string;
  label: string;
  Label: string;
  Search: string;
  Type: string | null;
  UserId: string | null;
};

/** A column of what the search answers. */
type Member = 'Label' | 'Search' | 'Type' | 'UserId';

type SearchProps = {
  query: typeof MFSEARCHUSERFOLIO;
  placeholder?: string;
  /** How many letters a search needs. */
  minThreshold?: number;
  valueMember?: Member;
  displayMember?: Member;
  filterArgs?: Record<string, unknown> | null;
};

type Props = SearchProps & {
  onChange?: (option: InvestorOption) => void;
  /** Shown until a choice is made. */
  defaultValue?: { label: string; value?: string };
  onInputFocus?: () => void;
  modalTitle?: string;
};

/** A field that opens a search among the investors, folios and groups of the fund business. */
export function AsyncSelect({
  placeholder = 'Select',
  onChange,
  defaultValue,
  onInputFocus,
  modalTitle = 'Search',
  ...search
}: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [chosen, setChosen] = useState(defaultValue);
  const [open, setOpen] = useState(false);

  const start = () => {
    setOpen(true);
    onInputFocus?.();
  };
  const choose = (option: InvestorOption) => {
    setChosen(option);
    setOpen(false);
    Keyboard.dismiss();
    onChange?.(option);
  };

  return (
    <>
      <SearchFace text={chosen?.label ?? t(placeholder)} chosen={Boolean(chosen?.value)} onPress={start} />
      <FullScreen open={open} close={() => setOpen(false)} title={modalTitle} color={Colors.white}>
        <Options {...search} placeholder={placeholder} onChoose={choose} />
      </FullScreen>
    </>
  );
}

function Options({
  query,
  placeholder = '',
  minThreshold = 3,
  valueMember = 'Search',
  displayMember = 'Label',
  filterArgs = null,
  onChoose,
}: SearchProps & { onChoose: (option: InvestorOption) => void }) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const enough = text.length >= minThreshold;
  const read = useRead(
    query,
    { Filters: { Conditions: [`${displayMember},ilike,${termOf(text)}%`], Args: filterArgs } },
    { fetchPolicy: 'no-cache', skip: !enough },
  );
  const options = read.rows.map((entry): InvestorOption => {
    const label = entry[displayMember] ?? '';
    const { Type, UserId } = entry;
    return { value: entry[valueMember] ?? '', label, Label: label, Search: entry.Search ?? '', Type, UserId };
  });

  return (
    <>
      <SearchLine hint={t(`Search ${placeholder.toLowerCase()}...`)} text={text} onChange={setText} />
      {!enough ? (
        <SearchNote text={t('Type at least {{count}} characters to search', { count: minThreshold })} />
      ) : (
        <Loaded block read={read} empty={<SearchNote text={t('No results found')} />}>
          <List
            data={options}
            keyExtractor={({ Type, Search }) => `${Type} ${Search}`}
            keyboardShouldPersistTaps="handled"
            renderItem={({ item }) => <InvestorRow option={item} onPress={() => onChoose(item)} />}
          />
        </Loaded>
      )}
    </>
  );
}

function InvestorRow({
  option: { Label, Type, UserId },
  onPress,
}: {
  option: InvestorOption;
  onPress: () => void;
}) {
  const { Colors, Fonts } = useTheme();
  const [name, second, third] = Label.split(' | ');
  const isFolio = Type === 'folio';
  const detail = (icon: IconName, text = '') => (
    <View style={styles.detail}>
      <Ionicons name={icon} size={13} color={Colors.shadowblue} />
      <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber, styles.shrinks]}>
        {text}
      </Text>
    </View>
  );
  const picture = isFolio ? (
    <View style={[styles.badge, { backgroundColor: Colors.primary }]}>
      <Ionicons name="book" size={18} color={Colors.white} />
    </View>
  ) : (
    <AvatarCircle userId={UserId} name={name} size={40} />
  );
  return (
    <SearchRow label={Label} onPress={onPress} picture={picture}>
      <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
        {name}
      </Text>
      <View style={styles.details}>
        {detail(isFolio ? 'person-outline' : 'id-card-outline', second)}
        {detail(isFolio ? 'id-card-outline' : 'call-outline', third)}
      </View>
    </SearchRow>
  );
}

const styles = StyleSheet.create({
  badge: { width: 40, height: 40, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  details: { flexDirection: 'row', gap: 14 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 1 },
  shrinks: { flexShrink: 1 },
});
