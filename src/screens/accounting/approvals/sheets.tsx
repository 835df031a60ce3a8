import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Notice } from '@/components/ui/Notice';
import { WideButton } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { anyOf } from '@/graphql/filters';
import { stepOf } from '@/graphql/trace';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';

import { Hint } from '../shared/Hint';
import { layout } from '../shared/layout';
import { tellVerdict } from '../shared/saving';
import { SheetFrame } from '../shared/SheetFrame';
import { wash } from '../shared/tones';
import {
  BULK_VERIFY_ACCOUNTING_APPROVALS,
  MY_ACCOUNTING_APPROVALS,
  REVIEW_ACCOUNTING_APPROVAL,
  VERIFY_ACCOUNTING_APPROVAL,
  type Entry,
} from './documents';
import { actionWord, changesOf, entityOf, steps } from './entry';

type Shown = { open: boolean; close: () => void };
type Deciding = Shown & {
  onDecided: () => void;
};

const decided = (ids: readonly string[], decision: Partial<Entry>) =>
  stepOf(MY_ACCOUNTING_APPROVALS, { Conditions: anyOf('Id', ids) }, decision);

const verified = (ids: readonly string[], verify: boolean) =>
  decided(ids, verify ? { Verified: true } : { Status: 'Rejected' });

function Request({ entry }: { entry: Entry }) {
  const { t } = useTranslation();
  return (
    <View>
      <Hint>{`${t('Requested by')}: ${entry.RequestedBy?.FullName || '-'}`}</Hint>
      <Hint>{`${t('Action')}: ${t(actionWord(entry))}`}</Hint>
    </View>
  );
}

function ChangeList({ entry }: { entry: Entry }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const isNew = entry.ActionType === 'Create';
  const changes = changesOf(entry);
  if (!changes.length) return null;
  return (
    <>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
        {t(isNew ? 'New Details:' : 'Proposed Changes:')}
      </Text>
      {changes
        .filter(({ now }) => now !== undefined)
        .map(({ words, now, before, changed }) => (
          <View
            key={words}
            style={[styles.change, { backgroundColor: changed ? steps.waiting.ground : Colors.lightshadow }]}
          >
            <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber]}>{t(words)}</Text>
            {!isNew && <Hint>{`${t('Original')}: ${before}`}</Hint>}
            <Text
              style={[Fonts.ltiny, Fonts.textblue, changed && [Fonts.fw600, { color: steps.waiting.color }]]}
            >
              {isNew ? now : `${t('New')}: ${now}`}
            </Text>
          </View>
        ))}
    </>
  );
}

type CommentProps = {
  rejects?: boolean;
  placeholder?: string;
  value: string;
  onChange: (text: string) => void;
};

function CommentBox({ rejects, placeholder, value, onChange }: CommentProps) {
  const { t } = useTranslation();
  useStayOffline();
  return (
    <FloatingLabelInput
      label={t(rejects ? 'Rejection Reason' : 'Comment (Optional)')}
      placeholder={t(placeholder ?? (rejects ? 'Enter rejection reason' : 'Enter comment (optional)'))}
      multiline
      numberOfLines={3}
      value={value}
      onChangeText={onChange}
      error={null}
    />
  );
}

export function ChangesSheet({ entry, ...shown }: Shown & { entry: Entry }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const foot = <WideButton text="Close" color={Colors.textGray400} onClick={shown.close} />;
  return (
    <SheetFrame {...shown} title={`${t('All Changes')} - ${t(entityOf(entry).word)}`} foot={foot}>
      <Request entry={entry} />
      <ChangeList entry={entry} />
    </SheetFrame>
  );
}

/** The approver's step. */
export function ReviewSheet({
  entry,
  approve,
  onDecided,
  ...shown
}: Deciding & { entry: Entry; approve: boolean }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [Comment, setComment] = useState('');
  const [review, busy] = useSave(REVIEW_ACCOUNTING_APPROVAL);
  const verb = approve ? 'Approve' : 'Reject';

  const send = async () => {
    const outcome = await review(
      { Input: { ApprovalId: entry.Id, Approve: approve, Comment } },
      decided([entry.Id], { Status: approve ? 'Approved' : 'Rejected' }),
    );
    if (!outcome.ok) return;
    const verdict = outcome.data.ReviewAccountingApproval;
    if (tellVerdict(verdict, 'Approval processed successfully', 'Failed to process approval')) onDecided();
  };

  const foot = (
    <>
      <CommentBox rejects={!approve} value={Comment} onChange={setComment} />
      <WideButton text={verb} color={approve ? Colors.success : steps.reject} busy={busy} onClick={send} />
    </>
  );
  return (
    <SheetFrame
      {...shown}
      title={t('{{verb}} {{entity}}', { verb: t(verb), entity: t(entityOf(entry).word) })}
      foot={foot}
    >
      <Request entry={entry} />
      <ChangeList entry={entry} />
    </SheetFrame>
  );
}

/** The reviewer's step. The button of the present mode sends; the other, paler one only turns the sheet over. */
export function VerifySheet({ entry, onDecided, ...shown }: Deciding & { entry: Entry }) {
  const { t } = useTranslation();
  const [Verify, setVerify] = useState(true);
  const [Comment, setComment] = useState('');
  const [verify, busy] = useSave(VERIFY_ACCOUNTING_APPROVAL);

  const send = async () => {
    const outcome = await verify(
      { Input: { ApprovalId: entry.Id, Verify, Comment } },
      verified([entry.Id], Verify),
    );
    if (!outcome.ok) return;
    const verdict = outcome.data.VerifyAccountingApproval;
    if (tellVerdict(verdict, 'Verification processed successfully', 'Failed to process verification'))
      onDecided();
  };
  const turn = () => {
    setVerify(!Verify);
    setComment('');
  };
  const buttonFor = (mode: boolean, color: string) => ({
    ...(mode === Verify ? { color } : { color: wash(color), textStyle: { color } }),
    onClick: mode === Verify ? send : turn,
    busy: busy && mode === Verify,
    disabled: busy,
    containerStyle: layout.fill,
  });

  const foot = (
    <View style={layout.row}>
      <WideButton text="Reject" {...buttonFor(false, steps.reject)} />
      <WideButton text="Verify" {...buttonFor(true, steps.verify)} />
    </View>
  );
  return (
    <SheetFrame
      {...shown}
      title={t('{{verb}} {{entity}}', {
        verb: t(Verify ? 'Verify' : 'Reject'),
        entity: t(entityOf(entry).word),
      })}
      foot={foot}
    >
      <Notice>
        {t(
          'As a reviewer, you can verify this approval or reject it. Once verified, the approver can approve or reject it.',
        )}
      </Notice>
      <Request entry={entry} />
      <CommentBox rejects={!Verify} value={Comment} onChange={setComment} />
    </SheetFrame>
  );
}

export function BulkSheet({
  ids,
  verify,
  onDecided,
  ...shown
}: Deciding & { ids: string[]; verify: boolean }) {
  const { t } = useTranslation();
  const [Comment, setComment] = useState('');
  const [decide, busy] = useSave(BULK_VERIFY_ACCOUNTING_APPROVALS);
  const counted = (words: string) => `${t(words)} (${ids.length})`;

  const send = async () => {
    const outcome = await decide(
      { Input: { ApprovalIds: ids, Verify: verify, Comment } },
      verified(ids, verify),
    );
    if (!outcome.ok) return;
    const verdict = outcome.data.BulkVerifyAccountingApprovals;
    if (tellVerdict(verdict, 'Verification processed successfully', 'Bulk verify failed')) onDecided();
  };

  const text = counted(verify ? 'Confirm Verify' : 'Confirm Reject');
  const foot = (
    <WideButton text={text} color={verify ? steps.verify : steps.bulkReject} busy={busy} onClick={send} />
  );
  return (
    <SheetFrame {...shown} title={counted(verify ? 'Bulk Verify' : 'Bulk Reject')} foot={foot}>
      {verify ? (
        <Notice>{t('Verified approvals still require final approval by an approver.')}</Notice>
      ) : (
        <Notice tone="warning">
          {t('Rejection at verification stage is final for each selected approval.')}
        </Notice>
      )}
      <CommentBox
        placeholder="Add a comment for all selected approvals..."
        value={Comment}
        onChange={setComment}
      />
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  change: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 10 },
});
