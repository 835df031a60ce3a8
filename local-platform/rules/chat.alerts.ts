import type { Draft, Rec } from '../engine/records';
import type { Api } from '../engine/rules';

const pageSize = 20;

const asMessage = ({ Id, Title, Message, Type, TypeId, Read, CreatedAt }: Rec<'InboxAlert'>) => ({
  _id: Id,
  title: Title,
  message: Message,
  type: Type,
  typeId: TypeId,
  read: Boolean(Read),
  createdAt: CreatedAt,
});

/** Puts an alert into somebody's inbox, and onto their open screens. */
export function sendAlert({ db, sendTo }: Api, userId: string, values: Draft<'InboxAlert'>) {
  const alert = db.insert('InboxAlert', { ...values, UserId: userId, Read: false });
  sendTo(userId, 'alert', JSON.stringify(asMessage(alert)));
}

/** The inbox of notifications, and what gives people one. Answers how to send one. */
export function liveAlerts(api: Api) {
  const { db, onSocket, record } = api;
  const add = (userId: string, values: Draft<'InboxAlert'>) => sendAlert(api, userId, values);

  const alertsOf = (UserId: string) =>
    db
      .where('InboxAlert', { UserId })
      .toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? ''));

  onSocket('getAlertBadges', (data, { me }, answer) => {
    const skip = Number(data.skip) || 0;
    const alerts = alertsOf(me.Id);
    answer('onAlertBadges', {
      alertSorted: alerts.slice(skip, skip + pageSize).map(asMessage),
      totalCount: alerts.length,
      unreadCount: alerts.filter(({ Read }) => !Read).length,
    });
  });
  onSocket('markAlertRead', (_data, { me }) => {
    for (const { Id } of alertsOf(me.Id)) db.update('InboxAlert', Id, { Read: true });
  });
  onSocket('updateAlertRead', ({ ID }, { me }) => {
    const alert = db.get('InboxAlert', ID);
    if (alert?.UserId === me.Id) db.update('InboxAlert', alert.Id, { Read: true });
  });

  record('Lead', {
    saved(lead, { me }, old) {
      const customer = db.get('Contact', lead.ContactId)?.FullName ?? 'A customer';
      const about = { Type: 'lead', TypeId: lead.Id };
      if (lead.OwnerId && lead.OwnerId !== me.Id && lead.OwnerId !== old?.OwnerId) {
        const Message = `${customer}, ${lead.ProductType}, from ${me.FullName}`;
        add(lead.OwnerId, { ...about, Title: 'New lead for you', Message });
      }
      if (!old || old.Status === lead.Status) return;
      const Message = `${customer}'s ${lead.ProductType} lead is now "${lead.Status}"`;
      for (const id of new Set([lead.ReferrerId, old.OwnerId, lead.TcallerId])) {
        if (id && id !== me.Id) add(id, { ...about, Title: 'Lead updated', Message });
      }
    },
  });
  record('Followup', {
    saved(followup, { me }, old) {
      if (old || !followup.OwnerId || followup.OwnerId === me.Id) return;
      const customer = db.get('Contact', followup.ContactId)?.FullName ?? 'a customer';
      const Message = `${followup.Type} with ${customer}, planned by ${me.FullName}`;
      add(followup.OwnerId, { Type: 'followup', TypeId: followup.Id, Title: 'New follow-up', Message });
    },
  });
  return add;
}
