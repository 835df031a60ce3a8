import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { Loaded } from '@/components/ui/Loaded';
import { Pill } from '@/components/ui/Pill';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';
import { writeDay } from '@/utils/dates';
import { joined } from '@/utils/string';

import { RequestCard, StatusBadge } from '../RequestCard';
import { fmtTime } from '../time';
import { accents, leaveLabel } from '../tones';
import { Heading, layout } from '../words';
import type { ApprovalsProps, Kind, Rejection } from './useApprovals';

/** The overrides and the leave that wait for the manager. */
export function Approvals({ approvals: { lists, approve, setRejection } }: ApprovalsProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();

  function heading(kind: Kind, title: string, ground: string) {
    const { rows, reading } = lists[kind];
    if (!rows.length && reading.state !== 'failed') return null;
    return (
      <>
        <Heading title={t(title)}>
          {rows.length > 0 && <Pill text={String(rows.length)} ink={Colors.white} ground={ground} />}
        </Heading>
        <Loaded block read={reading} />
      </>
    );
  }

  function buttons(request: Rejection, question: string) {
    const { kind, Id } = request;
    const ask = () =>
      confirm(t(`Approve ${kind}`), question, { text: 'Approve', onPress: () => approve(kind, Id) });
    return (
      <View style={layout.row}>
        <SmallButton beside text="Approve" color={accents.green} disabled={lists[kind].busy} onPress={ask} />
        <SmallButton
          beside
          quiet
          text="Reject"
          color={accents.red}
          disabled={lists[kind].busy}
          onPress={() => setRejection(request)}
        />
      </View>
    );
  }

  return (
    <>
      {heading('Override', 'Attendance Override Approvals', accents.purple)}
      {lists.Override.rows.map(({ Id, EmployeeName, EmployeeCode, ...request }) => {
        const name = EmployeeName || EmployeeCode;
        const out = fmtTime(request.RequestedCheckOutTime);
        const lines = [
          `${writeDay(request.Date)} · ${t('Requested by')} ${request.ManagerName || t('manager')}`,
          joined(
            '  ',
            `${t('Requested in')}: ${fmtTime(request.RequestedCheckInTime) ?? '—'}`,
            out && `${t('Out')}: ${out}`,
          ),
        ];
        return (
          <RequestCard key={Id} title={name} lines={lines} reason={request.RequestedNotes}>
            {buttons(
              { kind: 'Override', Id, about: t('Attendance override for {{name}}', { name }) },
              t('Approve attendance override for {{name}}?', { name }),
            )}
          </RequestCard>
        );
      })}
      {heading('Leave', 'Pending Approvals', accents.red)}
      {lists.Leave.rows.map(({ Id, EmployeeName, EmployeeCode, Type: type, ...request }) => {
        const name = EmployeeName || EmployeeCode;
        return (
          <RequestCard
            key={Id}
            title={name}
            lines={[`${t(leaveLabel(type))} · ${writeDay(request.Date)}`]}
            reason={request.Reason}
            side={<StatusBadge status={request.Status} />}
          >
            {buttons(
              { kind: 'Leave', Id, about: t('{{type}} leave for {{name}}', { type, name }) },
              t('Approve {{type}} leave for {{name}}?', { type, name }),
            )}
          </RequestCard>
        );
      })}
    </>
  );
}
