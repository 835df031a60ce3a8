import { memo, useCallback, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { List } from '@/components/ui/List';
import { Press } from '@/components/ui/Press';
import { Alert } from '@/platform/alert';
import { openLink } from '@/platform/openLink';
import { useTheme } from '@/theme';
import { Animated, GREEN, Icon, INK, NAVY, sectionIn, type IconName } from '@/theme/workspace';
import { getImage } from '@/utils/images';

import { useWorkspace } from '../frame/useWorkspace';
import { fieldRow } from '../shared/fields';
import { GradientAvatar, gradientOfName, GREENS } from '../shared/Gradient';
import { FootButton, GradientButton } from '../shared/GradientButton';
import { IconTile } from '../shared/IconTile';
import { SimpleHeader } from '../shared/PageHeader';
import { card, page, SLATE } from '../shared/styles';
import { summaryOf, type BookRow, type ImportResult } from './phoneBook';
import { syncPhoneContacts, useImport } from './useImport';

async function downloadTemplate() {
  if (!(await openLink(getImage('templates', 'contact_import_template.xlsx'))))
    Alert.alert('Could not open the template link.');
}

const keyOf = ({ id }: BookRow) => id;
const idsOf = (rows: readonly BookRow[]): ReadonlySet<string> => new Set(rows.map(keyOf));
const fromTop = { disabled: true };

export default function UploadContactsPage() {
  const { Colors, Fonts } = useTheme();
  const { importing, progress, result, importRows, pickAndUploadExcel } = useImport();
  const [syncing, setSyncing] = useState(false);
  const [rows, setRows] = useState<BookRow[]>([]);
  const [chosen, setChosen] = useState(() => idsOf([]));
  const allChosen = chosen.size === rows.length;

  const sync = async () => {
    setSyncing(true);
    const read = await syncPhoneContacts();
    setSyncing(false);
    if (!read) return;
    setRows(read);
    setChosen(idsOf(read));
  };
  const toggle = useCallback(
    (id: string) =>
      setChosen((before) => {
        const next = new Set(before);
        if (!next.delete(id)) next.add(id);
        return next;
      }),
    [],
  );

  if (result) return <Done result={result} />;

  const head = (
    <View style={styles.head}>
      <Way icon="phone" color={NAVY} title="Sync Phone Contacts" text="Import contacts from your phone">
        <GradientButton text={rows.length ? 'Re-sync' : 'Allow Permission'} busy={syncing} onPress={sync} />
      </Way>
      <View style={styles.line}>
        <View style={styles.rule} />
        <Text style={[Fonts.tiny, Fonts.fw600, { color: SLATE }]}>OR</Text>
        <View style={styles.rule} />
      </View>
      <Way icon="bar-chart-2" color={GREEN} title="Import Excel" text="Fill the template and upload">
        <GradientButton text="Choose File" colors={GREENS} busy={importing} onPress={pickAndUploadExcel} />
        <Press
          role="link"
          label="Download Template"
          onPress={downloadTemplate}
          style={[styles.line, styles.template]}
        >
          <Icon name="download" size={14} color={Colors.textLink} />
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>Download Template</Text>
        </Press>
      </Way>
      {rows.length > 0 && (
        <>
          <View style={fieldRow}>
            <Counter count={rows.length} caption={'Contacts\nFound'} color={NAVY} />
            <Counter count={chosen.size} caption={'Selected\nto Import'} color={GREEN} />
          </View>
          <View style={styles.line}>
            <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, styles.fill, { color: INK }]}>
              {`Select Contacts (${chosen.size}/${rows.length})`}
            </Text>
            <Press
              role="checkbox"
              label="Select All"
              checked={allChosen}
              onPress={() => setChosen(idsOf(allChosen ? [] : rows))}
              style={[styles.line, styles.all]}
            >
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.link]}>Select All</Text>
              <Tick checked={allChosen} />
            </Press>
          </View>
        </>
      )}
    </View>
  );

  return (
    <View style={page}>
      <SimpleHeader title="Upload Contacts" showNotif={false} />
      <List
        data={rows}
        extraData={chosen}
        keyExtractor={keyOf}
        maintainVisibleContentPosition={fromTop}
        renderItem={({ item }) => <BookLine row={item} checked={chosen.has(item.id)} toggle={toggle} />}
        ListHeaderComponent={head}
        ListFooterComponent={
          <View style={[styles.line, styles.note]}>
            <Icon name="info" color={NAVY} />
            <Text style={[Fonts.tiny, styles.fill, { color: INK }]}>
              Only new contacts will be imported as prospects.
            </Text>
          </View>
        }
      />
      {rows.length > 0 && (
        <FootButton
          icon="users"
          text={
            progress
              ? `Importing ${progress}`
              : `Import ${chosen.size} Contact${chosen.size === 1 ? '' : 's'}`
          }
          busy={importing}
          disabled={!chosen.size}
          onPress={() => importRows(rows.filter(({ id }) => chosen.has(id)))}
        />
      )}
    </View>
  );
}

type WayProps = { icon: IconName; color: string; title: string; text: string; children: ReactNode };

function Way({ icon, color, title, text, children }: WayProps) {
  const { Fonts } = useTheme();
  return (
    <View style={[card, styles.way]}>
      <View style={styles.line}>
        <IconTile icon={icon} color={color} size={44} />
        <View style={styles.fill}>
          <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>
            {title}
          </Text>
          <Text style={[Fonts.tiny, { color: SLATE }]}>{text}</Text>
        </View>
      </View>
      {children}
    </View>
  );
}

function Counter({ count, caption, color }: { count: number; caption: string; color: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={[card, styles.counter]}>
      <Text style={[Fonts.regular, Fonts.fw700, { color }]}>{count}</Text>
      <Text style={[Fonts.tiny, Fonts.center, { color: SLATE }]}>{caption}</Text>
    </View>
  );
}

function Tick({ checked }: { checked: boolean }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.tick, checked && styles.ticked]}>
      {checked && <Icon name="check" size={14} color={Colors.white} />}
    </View>
  );
}

type LineProps = { row: BookRow; checked: boolean; toggle: (id: string) => void };

const BookLine = memo(function BookLine({ row: { id, name, mobile }, checked, toggle }: LineProps) {
  const { Fonts } = useTheme();
  return (
    <Press
      role="checkbox"
      label={`${name}, ${mobile}`}
      checked={checked}
      onPress={() => toggle(id)}
      style={[card, styles.line, styles.row]}
    >
      <GradientAvatar
        initials={(/^./u.exec(name)?.[0] ?? '?').toUpperCase()}
        colors={gradientOfName(name)}
        size={38}
      />
      <View style={styles.fill}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>
          {name}
        </Text>
        <Text style={[Fonts.tiny, { color: SLATE }]}>{mobile}</Text>
      </View>
      <Tick checked={checked} />
    </Press>
  );
});

function Done({ result }: { result: ImportResult }) {
  const { Fonts } = useTheme();
  const { showTab } = useWorkspace();
  return (
    <View style={page}>
      <SimpleHeader title="Upload Contacts" showNotif={false} />
      <Animated.View entering={sectionIn()} style={styles.done}>
        <IconTile icon="check" color={GREEN} bg="#dff5e7" size={96} style={styles.check} />
        <Text role="heading" style={[Fonts.regular, Fonts.fw700, Fonts.center, { color: INK }]}>
          Contacts Imported!
        </Text>
        <Text style={[Fonts.ssmall, Fonts.center, { color: SLATE }]}>{summaryOf(result)}</Text>
        <GradientButton text="Go to Prospects" onPress={() => showTab('prospects')} style={styles.onward} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  head: { gap: 12, padding: 16, paddingBottom: 4 },
  way: { gap: 12 },
  rule: { flex: 1, height: 1, backgroundColor: grey.line },
  template: { gap: 6, marginVertical: -8 },
  counter: { flex: 1, alignItems: 'center', padding: 10 },
  all: { gap: 8, paddingRight: 14 },
  row: { marginHorizontal: 16, marginBottom: 8, paddingVertical: 10 },
  tick: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 7,
    borderColor: grey.border,
  },
  ticked: { borderColor: GREEN, backgroundColor: GREEN },
  note: { margin: 16, marginTop: 12, padding: 12, borderRadius: 14, backgroundColor: '#eef0fb' },
  done: { flex: 1, justifyContent: 'center', gap: 4, padding: 32, paddingBottom: 96 },
  check: { alignSelf: 'center', marginBottom: 16, borderRadius: 48 },
  onward: { marginTop: 24 },
});
