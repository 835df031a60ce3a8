import { useApolloClient } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { getAvatarUrl } from '@/components/shell/avatar';
import { Avatar } from '@/components/ui/Avatar';
import { List, type ListRenderItemInfo } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { termOf } from '@/graphql/filters';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { initialsOf, personColor } from '@/utils/avatar';
import { isIdNull, joined } from '@/utils/string';

import { MYCAN, type CanRecord } from '../../shared/accounts/documents';
import { layout } from '../../shared/layout';
import { MFSEARCHCAN } from '../../shared/orders/documents';
import { SearchFace, SearchLine, SearchNote, SearchRow } from '../../shared/SearchWindow';
import { where } from '../queries';

type Words = string | null;

/** The client of an order. */
export type CanData = {
  Pan?: Words;
  FullName?: Words;
  UserId?: Words;
  MfCan?: { Id: string; CanId?: Words } | null;
};

export const canDataOf = ({ Id, CanId, PrimaryHolder }: CanRecord): CanData => ({
  Pan: PrimaryHolder?.PanPekrnNo,
  FullName: PrimaryHolder?.HolderName,
  MfCan: { Id, CanId },
});

function CanAvatar({ name, userId, size = 40 }: { name: string; userId?: Words; size?: number }) {
  const uri = userId ? getAvatarUrl({ Id: userId }) : undefined;
  return <Avatar letters={initialsOf(name, 2)} ground={personColor(name)} uri={uri} size={size} />;
}

export function ClientLine({ client, onClear }: { client: CanData; onClear?: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={layout.row}>
      <CanAvatar name={client.FullName ?? ''} userId={client.UserId} />
      <View style={layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{client.FullName}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {`CAN: ${client.MfCan?.CanId ?? ''} · PAN:\u00A0${client.Pan ?? ''}`}
        </Text>
      </View>
      {onClear && (
        <Press entry label={t('Clear client')} onPress={onClear} style={styles.clear}>
          <Ionicons name="close-circle" size={24} color={Colors.error} />
        </Press>
      )}
    </View>
  );
}

type RowProps = { label: Words; can: Words; onChoose: (can: Words) => Promise<void> };

/** The next letter's answer brings many of the same clients again. */
const ClientRow = memo(function ClientRow({ label, can, onChoose }: RowProps) {
  const { Fonts } = useTheme();
  const [, holder, pan, mobile] = (label ?? '').split(' | ');
  const name = holder || label || '';
  const more = joined(' · ', pan && `PAN: ${pan}`, mobile && `Mob: ${mobile}`);
  return (
    <SearchRow
      label={`${name}, ${more}`}
      onPress={() => onChoose(can)}
      picture={<CanAvatar name={name} size={36} />}
    >
      <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
        {name}
      </Text>
      {more ? <Text style={[Fonts.tiny, Fonts.textnumber]}>{more}</Text> : null}
    </SearchRow>
  );
});

/** The CANs that the user may see, searched while they type. */
export function ClientSearch({ onChoose }: { onChoose: (can: CanRecord) => void }) {
  const { t } = useTranslation();
  const client = useApolloClient();
  const [text, setText] = useState('');
  const list = usePagedList(MFSEARCHCAN, {
    filters: { Conditions: [`Label,ilike,${termOf(text)}%`] },
    keys: ['Can'],
  });
  // The last rows stay while the next letter's are on their way.
  const [rows, setRows] = useState(list.rows);
  if (!list.loading && rows !== list.rows) setRows(list.rows);

  const [fetching, setFetching] = useState(false);
  const wanted = useRef<Words>(undefined);
  useEffect(
    () => () => {
      wanted.current = undefined;
    },
    [],
  );
  const choose = useCallback(
    async (Can: Words) => {
      Keyboard.dismiss();
      wanted.current = Can;
      setFetching(true);
      const answer = await client
        .query({ query: MYCAN, variables: where(`CanId,=,${Can}`), fetchPolicy: 'network-only' })
        .catch(() => undefined);
      if (wanted.current !== Can) return;
      setFetching(false);
      const can = answer?.data?.MyCan;
      if (can && !isIdNull(can.Id)) onChoose(can);
    },
    [client, onChoose],
  );

  // The same one at every letter, or all rows would be drawn again.
  const drawRow = useCallback(
    ({ item }: ListRenderItemInfo<(typeof rows)[number]>) => (
      <ClientRow label={item.Label} can={item.Can} onChoose={choose} />
    ),
    [choose],
  );

  return (
    <View style={layout.fill}>
      <View>
        <SearchLine hint={t('Search by name or CAN…')} text={text} onChange={setText} />
        <View style={styles.busy}>{(list.loading || fetching) && <Spinner small />}</View>
      </View>
      {list.error && !rows.length ? (
        <LoadError block onRetry={list.retry} />
      ) : (
        <List
          {...list.listProps}
          data={rows}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={list.loading ? null : <SearchNote text={t('No clients found')} />}
          ListFooterComponent={<ListFoot list={list} />}
          renderItem={drawRow}
        />
      )}
    </View>
  );
}

type Props = { value: CanRecord | null; onChange: (can: CanRecord | null) => void };

/** The chosen client, or the way to choose one. Without a client it starts with its search open. */
export function CanPicker({ value, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [open, setOpen] = useState(!value);
  return (
    <>
      {value ? (
        <ClientLine client={canDataOf(value)} onClear={() => onChange(null)} />
      ) : (
        <SearchFace
          text={t('Search client by name or CAN…')}
          chosen={false}
          lines={2}
          onPress={() => setOpen(true)}
        />
      )}
      <FullScreen open={open} close={() => setOpen(false)} title="Select Client" color={Colors.white}>
        <ClientSearch
          onChoose={(can) => {
            setOpen(false);
            onChange(can);
          }}
        />
      </FullScreen>
    </>
  );
}

const styles = StyleSheet.create({
  clear: { alignItems: 'flex-end' },
  busy: { position: 'absolute', top: 25, right: 58, pointerEvents: 'none' },
});
