import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Notice } from '@/components/ui/Notice';
import { Pill } from '@/components/ui/Pill';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { staffColor } from '@/utils/avatar';
import { writeDay } from '@/utils/dates';

import { DetailSheet } from '../DetailSheet';
import type { SheetProps } from '../FormSheet';
import { StaffAvatar } from '../StaffAvatar';
import { tones, type Tone } from '../tones';
import { Heading, InfoRow, layout, Words } from '../words';
import type { Member } from './documents';
import { nameOf } from './status';

const veil = 'rgba(8, 31, 69, 0.22)';

export function EmployeeDetailModal({ member, ...sheet }: SheetProps & { member: Member }) {
  const { t } = useTranslation();
  const { white } = useTheme().Colors;
  const {
    EmployeeCode,
    Designation: post,
    DateOfJoining,
    Status,
    WorkEmail,
    WorkPhone,
  } = member.Employee ?? {};
  const name = nameOf(member);
  const status = Status || 'Active';

  const box = (value: string, label: string, tone: Tone) => (
    <View style={layout.fill}>
      <Notice tone={tone}>
        <Words kind="name" center color={tone.ink}>
          {value}
        </Words>
        <Words center>{t(label)}</Words>
      </Notice>
    </View>
  );

  const head = (
    <>
      <StaffAvatar name={name} size={64} ground={veil} />
      <Words kind="figure" center color={white}>
        {name}
      </Words>
      <Words kind="label" color={white}>
        {EmployeeCode && `#${EmployeeCode}`}
      </Words>
      {post?.Name ? <Pill text={post.Name} ink={white} ground={veil} /> : null}
    </>
  );

  return (
    <DetailSheet {...sheet} label={name} colors={[staffColor(name), staffColor(name)]} head={head}>
      <View style={layout.row}>
        {box(t(term(status)), 'Status', status === 'Active' ? tones.present : tones.absent)}
        {DateOfJoining ? box(writeDay(DateOfJoining), 'Joined', tones.note) : null}
      </View>
      {post?.Department?.Name ? (
        <Card>
          <Heading title={t('Department')} />
          <InfoRow label="Department" value={post.Department.Name} />
          <InfoRow label="Designation" value={post.Name} />
        </Card>
      ) : null}
      <Card>
        <Heading title={t('Contact')} />
        <InfoRow label="Work Email" value={WorkEmail || member.Email} />
        <InfoRow label="Work Phone" value={WorkPhone || member.Mobile} />
        <InfoRow label="Username" value={member.UserName} />
      </Card>
    </DetailSheet>
  );
}
