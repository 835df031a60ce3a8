import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useState, type ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Keyboard, StyleSheet, Text, View } from 'react-native';

import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { List } from '@/components/ui/List';
import { LoadError } from '@/components/ui/LoadError';
import { useTheme } from '@/theme';

import { AvatarCircle } from './AvatarCircle';
import { MFSEARCHUSERFOLIO } from './folios/documents';
import { SearchField, SearchLine, SearchNote, SearchRow } from './SearchWindow';

/** An investor, a folio or a group. `Type` and `Search` name it to the server. */
export type InvestorOption = {
  value: string;
  label: string;
  Label: string;
  Search: string;
  Type: string | null;
  UserId: string | null;
};

type Props = {
  onChange: (option: InvestorOption) => void;
  /** Shown until a choice is made. */
  defaultValue?: { label: string; value?: string };
  onInputFocus?: () => void;
  /** Without them the server offers investors alone; with any, groups too; with `Hierarchy`, folios as well. */
  args?: Record<string, unknown>;
};

export function UserFolioSelect({ onChange, defaultValue, onInputFocus, args }: Props) {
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
    onChange(option);
  };

  return (
    <>
      <SearchField
        text={chosen?.label ?? t('Select an Investor')}
        chosen={Boolean(chosen?.value)}
        onPress={start}
      />
      <FullScreen open={open} close={() => setOpen(false)} title="Search Investors" color={Colors.white}>
        <Investors args={args} onChoose={choose} />
      </FullScreen>
    </>
  );
}

function Investors({ args, onChoose }: Pick<Props, 'args'> & { onChoose: Props['onChange'] }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [text, setText] = useState('');
  const { data, error, refetch } = useQuery(MFSEARCHUSERFOLIO, {
    variables: { Filters: { Conditions: [`Label,ilike,${text}%`], Args: args ?? null } },
    fetchPolicy: 'no-cache',
  });
  const options = data?.MfSearchUserFolio?.MfUsers?.map(({ Type, UserId, ...entry }): InvestorOption => {
    const [Label, Search] = [entry.Label ?? '', entry.Search ?? ''];
    return { value: Search, label: Label, Label, Search, Type, UserId };
  });

  return (
    <>
      <SearchLine hint={t('Search select an investor...')} text={text} onChange={setText} />
      {error && !options ? (
        <LoadError block onRetry={() => refetch().catch(() => {})} />
      ) : data ? (
        <List
          data={options ?? []}
          keyExtractor={({ Type, Search }) => `${Type} ${Search}`}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<SearchNote text={t('No results found')} />}
          renderItem={({ item }) => <InvestorRow option={item} onPress={() => onChoose(item)} />}
        />
      ) : (
        <ActivityIndicator size="large" color={Colors.primary} style={styles.spinner} />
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
  const detail = (icon: ComponentProps<typeof Ionicons>['name'], text = '') => (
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
  spinner: { marginTop: 40 },
  badge: { width: 40, height: 40, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  details: { flexDirection: 'row', gap: 14 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 1 },
  shrinks: { flexShrink: 1 },
});
