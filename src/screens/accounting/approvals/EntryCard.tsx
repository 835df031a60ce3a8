import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';
import { useMe } from '@/utils/me';
import { isAdmin } from '@/utils/roles';

import { Hint } from '../shared/Hint';
import { layout } from '../shared/layout';
import { StatusPill } from '../shared/StatusPill';
import type { Entry } from './documents';
import { actionWord, changesOf, entityOf, rightsOf, steps } from './entry';

const PREVIEWED = 3;

export type Wish = 'view' | 'verify' | 'reject' | 'approve' | 'changes' | 'remove' | 'select';

type Props = {
  entry: Entry;
  /** Missing outside the selection mode. */
  selected?: boolean;
  onWish: (wish: Wish, entry: Entry) => void;
};

export const EntryCard = memo(function EntryCard({ entry, selected, onWish }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const me = useMe();
  const may = rightsOf(entry, me);
  const { word, color = Colors.grey } = entityOf(entry);
  const changes = changesOf(entry);
  const more = t('+{{n}} more changes...', { n: changes.length - PREVIEWED });
  const wish = (name: Wish) => () => onWish(name, entry);
  const selecting = selected !== undefined;
  const mark = t(selected ? 'Selected' : 'Tap to select');

  return (
    <Pressable
      testID="approval"
      // Its buttons and its box speak for it.
      accessible={false}
      focusable={false}
      onPress={selecting ? wish('select') : undefined}
      onLongPress={!selecting && isAdmin(me) ? wish('select') : undefined}
      style={[cardStyle, layout.listed, styles.card, selected && styles.selected]}
    >
      {selecting && (
        <Press
          role="checkbox"
          label={mark}
          checked={selected}
          onPress={wish('select')}
          style={[layout.row, styles.mark]}
        >
          <Ionicons
            name={selected ? 'checkmark-circle' : 'ellipse-outline'}
            size={24}
            color={selected ? steps.view : Colors.grey}
          />
          <Hint>{mark}</Hint>
        </Press>
      )}
      <View style={layout.top}>
        <View style={[layout.wrap, layout.fill]}>
          <StatusPill text={word} color={color} />
          <StatusPill
            text={actionWord(entry)}
            {...(entry.ActionType === 'Create' ? steps.good : steps.waiting)}
          />
        </View>
        <Hint>{getMomentDate(entry.RequestedAt, 'DD MMM YYYY, hh:mm a') ?? ''}</Hint>
      </View>
      <View>
        <Text
          style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}
        >{`${t('By')}: ${entry.RequestedBy?.FullName || t('Unknown')}`}</Text>
        <Hint>{`${t('Reviewer')}: ${entry.Reviewer?.FullName || t('Not Assigned')}`}</Hint>
        <Hint>{`${t('Approver')}: ${entry.Approver?.FullName || t('Not Assigned')}`}</Hint>
      </View>
      <View style={layout.wrap}>
        {entry.Verified ? (
          <StatusPill
            text={t('Verified by {{name}}', { name: entry.VerifiedBy?.FullName || t('Reviewer') })}
            {...steps.good}
          />
        ) : (
          <StatusPill text="Awaiting Review" {...steps.waiting} />
        )}
      </View>
      {changes.length > 0 && (
        <View style={[styles.preview, { backgroundColor: Colors.lightshadow }]}>
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>{t('Changes Preview:')}</Text>
          {changes
            .slice(0, PREVIEWED)
            .map(
              ({ words, now }) =>
                now !== undefined && <Hint key={words}>{`${t(words)}: ${now || '-'}`}</Hint>,
            )}
          {changes.length > PREVIEWED && (
            <Press label={more} onPress={wish('changes')} style={styles.more}>
              <Text style={[Fonts.tiny, Fonts.fw500, Fonts.link, styles.link]}>{more}</Text>
            </Press>
          )}
        </View>
      )}
      {may.remove && (
        <SmallButton text="Delete Entry" icon="trash-outline" {...steps.remove} onPress={wish('remove')} />
      )}
      <View style={layout.wrap}>
        <SmallButton
          text="View"
          icon="eye-outline"
          color={steps.view}
          onPress={wish('view')}
          style={styles.step}
        />
        {may.verify && (
          <SmallButton text="Verify" color={steps.verify} onPress={wish('verify')} style={styles.step} />
        )}
        {may.reject && (
          <SmallButton text="Reject" color={steps.reject} onPress={wish('reject')} style={styles.step} />
        )}
        {may.approve && (
          <SmallButton text="Approve" color={Colors.success} onPress={wish('approve')} style={styles.step} />
        )}
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  card: { borderWidth: 1.5, borderColor: 'transparent' },
  selected: { borderColor: steps.view, backgroundColor: steps.selected },
  mark: { justifyContent: 'flex-start', marginVertical: -8 },
  preview: { padding: 10, borderRadius: 12 },
  more: { marginBottom: -10 },
  link: { textDecorationLine: 'underline' },
  step: { flexGrow: 1, minWidth: '30%' },
});
