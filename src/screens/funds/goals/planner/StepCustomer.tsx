import Ionicons from '@expo/vector-icons/Ionicons';
import { useCallback, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card, cardStyle } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { List, type ListRenderItemInfo } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { SmallButton } from '@/components/ui/SmallButton';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { INSERT_CONTACT, MYCONTACTS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useShown } from '@/hooks/useShown';
import { contactTrace } from '@/screens/leads/shared/documents';
import { useTheme } from '@/theme';
import { birthFromDay, type Birth } from '@/utils/birth';
import { toDate, toDateStr } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';
import { GetErrValue, joined } from '@/utils/string';

import { AvatarCircle } from '../../shared/AvatarCircle';
import { layout } from '../../shared/layout';
import { FieldText } from '../FieldText';
import { goalStyles } from '../goalStyles';
import { BirthFields } from './BirthFields';
import { isDobMissing, customerOf, type StepProps } from './goal';
import { StepHeading, StepPage } from './StepPage';

type Contact = NonNullable<ResultOf<typeof INSERT_CONTACT>['CreateContact']>;
type Draft = { name: string; mobile: string; pan: string; birth: Birth };

/** The customer that was picked, and the one that is being entered. */
type Entries = { selected?: Contact; birth: Birth; creating: boolean; draft: Draft };

const noBirth: Birth = { age: '', provisional: false };
const noDraft: Draft = { name: '', mobile: '', pan: '', birth: noBirth };

export function StepCustomer({ goal, update, next, step }: StepProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const list = usePagedList(MYCONTACTS, {
    filters: { Sort: [{ Field: 'FullName', Order: 'asc' }] },
    ready: !!useMe()?.Id,
  });
  // Kept apart from the pages, whose offsets they must not move.
  const [created, setCreated] = useState<Contact[]>([]);
  const [{ selected, birth, creating, draft }, setEntries] = useKept<Entries>(() => ({
    selected: undefined,
    birth: birthFromDay(toDate(goal.customer.Dob)),
    creating: false,
    draft: noDraft,
  }));
  const change = useCallback(
    (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes })),
    [setEntries],
  );
  const [search, setSearch] = useState('');

  const { Id: chosenId, Dob } = goal.customer;
  const onSelect = useCallback(
    (contact: Contact) => {
      const customer = customerOf({ ...contact, Name: contact.FullName, Dob: contact.DoB });
      // The date of birth that was entered for him stays.
      const isBack = customer.Id === chosenId && !customer.Dob;
      change({ selected: contact, ...(!isBack && { birth: noBirth }) });
      update({ customer: isBack ? { ...customer, Dob } : customer });
    },
    [change, update, chosenId, Dob],
  );
  // The same one at every letter, or all rows would be drawn again.
  const drawRow = useCallback(
    ({ item }: ListRenderItemInfo<Contact>) => <ContactRow contact={item} onSelect={onSelect} />,
    [onSelect],
  );
  const onBirth = (given: Birth) => {
    change({ birth: given });
    update({ customer: { ...goal.customer, Dob: given.dob ? toDateStr(given.dob) : '' } });
  };
  const onCreated = (contact: Contact, isAwaited: boolean) => {
    setCreated((others) => [contact, ...others]);
    // Somebody else may be entered by now.
    setEntries((held) => ({ ...held, draft: held.draft === draft ? noDraft : held.draft }));
    // Whoever was picked meanwhile stays the goal's customer.
    if (!isAwaited) return;
    change({ creating: false });
    onSelect(contact);
  };

  const heading = { step, title: 'Select customer', intro: 'Pick an existing contact or create a new one.' };
  const onward = (
    <WideButton paired text="Continue" disabled={!selected || !goal.customer.Dob} onClick={next} />
  );

  if (selected) {
    return (
      <StepPage {...heading} actions={onward}>
        <Card>
          <ContactLine contact={selected}>
            <SmallButton quiet text="Change" onPress={() => change({ selected: undefined })} />
          </ContactLine>
        </Card>
        {isDobMissing(selected.DoB) && (
          <Card>
            <View>
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
                {t('Date of birth')} <Text style={Fonts.error}>*</Text>
              </Text>
              <Text style={[Fonts.tiny, Fonts.textnumber]}>
                {t('Not on contact record — enter age or pick an exact date.')}
              </Text>
            </View>
            <BirthFields contact="known" birth={birth} onChange={onBirth} />
          </Card>
        )}
      </StepPage>
    );
  }
  if (creating) {
    return (
      <StepPage {...heading} actions={onward}>
        <Card>
          <SmallButton
            quiet
            icon="arrow-back"
            text="Back to search"
            onPress={() => change({ creating: false })}
          />
          <CreateForm draft={draft} setDraft={(typed) => change({ draft: typed })} onCreated={onCreated} />
        </Card>
      </StepPage>
    );
  }

  const sought = search.trim().toLowerCase();
  const held: Contact[] = [
    ...created,
    ...list.rows.filter(({ Id }) => !created.some((own) => own.Id === Id)),
  ];
  const shown = held.filter(({ FullName, Mobile, Pan }) =>
    [FullName, Mobile, Pan].some((text) => (text ?? '').toLowerCase().includes(sought)),
  );
  return (
    <>
      <View style={styles.page}>
        <StepHeading {...heading} />
        <View style={goalStyles.spread}>
          <View style={layout.fill}>
            <SearchField
              value={search}
              onChange={setSearch}
              placeholder={t('Search by name, mobile or PAN…')}
            />
          </View>
          <SmallButton quiet text="+ New" onPress={() => change({ creating: true })} />
        </View>
        <View style={[cardStyle, styles.box]}>
          <List
            data={shown}
            keyExtractor={({ Id }) => Id}
            onEndReached={list.loadMore}
            onEndReachedThreshold={0.4}
            maintainVisibleContentPosition={{ disabled: true }}
            keyboardShouldPersistTaps="handled"
            renderItem={drawRow}
            ListEmptyComponent={
              <Loaded block read={readingOf(list)}>
                {/* The one that is sought may stand on a page still to come: the foot tells of that. */}
                {list.loadingMore || list.error ? null : (
                  <EmptyState message={t(search ? 'No contacts match.' : 'No contacts yet — create one.')} />
                )}
              </Loaded>
            }
            ListFooterComponent={<ListFoot list={list} />}
          />
        </View>
      </View>
      <ScreenFoot bar pair>
        {onward}
      </ScreenFoot>
    </>
  );
}

function ContactRow({ contact, onSelect }: { contact: Contact; onSelect: (contact: Contact) => void }) {
  const { Colors } = useTheme();
  return (
    <Press
      label={joined(' · ', contact.FullName, contact.Mobile)}
      onPress={() => onSelect(contact)}
      style={styles.row}
    >
      <ContactLine contact={contact}>
        <Ionicons name="chevron-forward" size={18} color={Colors.shadowlightblue} />
      </ContactLine>
    </Press>
  );
}

function ContactLine({ contact, children }: { contact: Contact; children: ReactNode }) {
  const { Fonts } = useTheme();
  return (
    <View style={layout.row}>
      <AvatarCircle name={contact.FullName?.charAt(0) || '?'} size={40} />
      <View style={layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{contact.FullName}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{joined(' · ', contact.Mobile, contact.Pan)}</Text>
      </View>
      {children}
    </View>
  );
}

type FormProps = {
  draft: Draft;
  setDraft: (draft: Draft) => void;
  /** `isAwaited` is false once the user has left the form. */
  onCreated: (contact: Contact, isAwaited: boolean) => void;
};

function CreateForm({ draft, setDraft, onCreated }: FormProps) {
  const { t } = useTranslation();
  const [create, saving] = useSave(INSERT_CONTACT, { silent: true });
  const [failure, setFailure] = useState('');
  const shown = useShown();
  const { name, mobile, pan, birth } = draft;
  const set = (change: Partial<Draft>) => setDraft({ ...draft, ...change });

  const onCreateSubmit = async () => {
    setFailure('');
    const Input = {
      FullName: name.trim(),
      Mobile: mobile,
      ...(pan && { Pan: pan }),
      ...(birth.dob && { DoB: toDateStr(birth.dob) }),
    };
    const outcome = await create({ Input }, contactTrace(Input));
    if (!outcome.ok) {
      const reason = GetErrValue(outcome.error, t);
      if (shown.current) setFailure(reason);
      else showMessage({ type: 'danger', message: `${Input.FullName}: ${reason}` });
    }
    // One that was found after a lost answer may be older than its correction.
    else if (outcome.data.CreateContact)
      onCreated({ ...outcome.data.CreateContact, ...Input }, shown.current);
  };

  return (
    <>
      <View>
        <FieldText
          label="Full name *"
          placeholder="Enter full name"
          autoCapitalize="words"
          value={name}
          onChangeText={(text) => set({ name: text })}
        />
        <FieldText
          label="Mobile *"
          placeholder="10-digit number"
          inputMode="tel"
          value={mobile}
          onChangeText={(text) => set({ mobile: text })}
        />
        <FieldText
          label="PAN"
          placeholder="ABCDE1234F"
          autoCapitalize="characters"
          value={pan}
          onChangeText={(text) => set({ pan: text.slice(0, 10) })}
        />
        <BirthFields contact="new" birth={birth} onChange={(given) => set({ birth: given })} />
      </View>
      {failure ? <Notice tone="error">{failure}</Notice> : null}
      <WideButton
        text={saving ? 'Creating…' : 'Create & select'}
        disabled={saving || name.trim().length < 2 || mobile.length !== 10}
        onClick={onCreateSubmit}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 12, padding: 16 },
  box: { flex: 1, padding: 0, overflow: 'hidden' },
  row: { paddingHorizontal: 12, paddingVertical: 8 },
});
