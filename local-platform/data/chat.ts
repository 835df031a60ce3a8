import { withoutText } from '../../artwork/render';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { chatter, scripts } from './chat.scripts';

export const after = ['users', 'contacts', 'leads', 'followups'];

const minute = 1 / 1440;

/** A paper on a table, as people photograph them. */
export function photoOf(title: string) {
  const lines = Array.from({ length: 7 }, (_, at) => {
    const width = [230, 190, 210, 120, 225, 200, 90][at];
    return `<rect x="85" y="${110 + at * 22}" width="${width}" height="8" rx="4" fill="#b8c4d6"/>`;
  });
  return withoutText(`<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300"><rect width="400" height="300" fill="#8d6e56"/>
<g transform="rotate(-3 200 150)"><rect x="60" y="30" width="280" height="250" rx="4" fill="#fdfcf8"/>
<rect x="60" y="30" width="280" height="14" fill="#2f7bcc"/>
<text x="85" y="84" font-family="Poppins" font-size="22" font-weight="700" fill="#081f45">${title}</text>
${lines.join('')}</g></svg>`);
}

export default function chat(seeds: Seeds) {
  const { db } = seeds;
  const byMobile = (Mobile: string) => db.find('User', { Mobile }) as Rec<'User'>;
  const partner = byMobile('9000000007');
  const leader = byMobile('9000000004');
  const telecaller = byMobile('9000000005');

  interface Talk {
    type: string;
    typeId: string;
    lines: string[];
    /** Days since its last message, and how long it went on before. */
    ended: number;
    lasted: number;
    name: string;
    product: string;
    office: string;
  }

  function hold({ type, typeId, lines, ended, lasted, name, product, office }: Talk) {
    const speakers: Record<string, string> = { '>': partner.Id, '<': office, '^': leader.Id };
    lines.forEach((line, at) => {
      const [, who = '>', file, text = ''] = /^(.) (?:\[(.+?)\] ?)?(.*)$/s.exec(line) ?? [];
      const left = (lines.length - 1 - at) / Math.max(lines.length - 1, 1);
      const CreatedAt = seeds.daysAgo(ended + lasted * left + (left ? seeds.chance() * minute : 0));
      const entry: Draft<'ChatEntry'> = {
        Type: type,
        TypeId: typeId,
        SenderId: speakers[who],
        CreatedAt,
        SentAt: CreatedAt,
        Text: text.replaceAll('{name}', name),
        File: file ? store(type, typeId, file) : null,
        Duration: file?.endsWith('.mp3') ? 4 : null,
        Mentions: [],
        Product: product,
        Contact: name,
      };
      db.insert('ChatEntry', entry);
    });
  }

  /** Photos are kept as they were sent; the store has samples of everything else. */
  function store(type: string, typeId: string, name: string) {
    const stored = `${seeds.id()}_${name}`;
    if (name.endsWith('.jpg')) {
      const body = Buffer.from(photoOf(name.replace('.jpg', '')));
      seeds.files.put(`chat/${type}/${typeId}/${stored}`, { body, type: 'image/svg+xml' });
    }
    return stored;
  }

  /** Whoever of the office is on the lead. */
  const officeOf = ({ TcallerId, OwnerId }: Rec<'Lead'>) =>
    TcallerId ?? (OwnerId === partner.Id ? leader.Id : (OwnerId ?? leader.Id));

  const leads = db
    .where('Lead', { ReferrerId: partner.Id })
    .toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? ''));
  leads.slice(0, 34).forEach((lead, at) => {
    const name = db.get('Contact', lead.ContactId)?.FullName?.split(' ')[0] ?? 'Customer';
    const product = lead.ProductType ?? '';
    const place = { type: 'lead', typeId: lead.Id, name, product, office: officeOf(lead) };
    if (at === 1) {
      // One that has gone on for weeks, with a voice note at its end.
      const lines = [...chatter, ...chatter, ...chatter, '< [Voice note.mp3]', '> Heard it, will do 👍'];
      hold({ ...place, lines, ended: 25 * minute, lasted: 18 });
      return;
    }
    const lines = seeds.pick(scripts[product] ?? scripts.other ?? []);
    const ended = at < 4 ? (at * 70 + 12) * minute : at * 0.8 + seeds.chance() * 0.5;
    // The newest end with somebody else's words, so that there is something to read.
    const whole = at < 4 && lines.at(-1)?.startsWith('>') ? lines.slice(0, -1) : lines;
    hold({ ...place, lines: whole, ended, lasted: seeds.pick([0.03, 0.2, 1.1]) });
  });

  const [plan] = db.where('Followup', { OwnerId: partner.Id, Status: 'Open' });
  if (plan) {
    const name = db.get('Contact', plan.ContactId)?.FullName?.split(' ')[0] ?? 'Customer';
    const lines = [
      '^ Shall I join this meeting?',
      '> Yes please, they have questions about the rates.',
      '^ Okay, see you there.',
    ];
    const place = { type: 'followup', typeId: plan.Id, name, office: leader.Id };
    hold({ ...place, product: plan.Type ?? '', lines, ended: 0.4, lasted: 0.1 });
  }

  const UserIds = [leader.Id, telecaller.Id, partner.Id];
  const room = db.insert('ChatRoom', { Name: 'Weekend loan camp', UserIds });
  const lines = [
    '^ Loan camp on Saturday, 10 to 4, at the community hall.',
    '< I will call the customers of last month.',
    '> Banner and forms are with me.',
  ];
  const camp = { type: 'task', typeId: room.Id, name: room.Name ?? '', product: 'Task' };
  hold({ ...camp, lines, ended: 1.3, lasted: 0.2, office: telecaller.Id });

  // Everything is read but what came last.
  const talks = new Map(
    db.all('ChatEntry').map(({ Type, TypeId }) => [`${Type} ${TypeId}`, { Type, TypeId }]),
  );
  for (const user of db.all('User')) {
    const ReadAt = seeds.daysAgo(user.Id === partner.Id ? 100 * minute : 0.5);
    for (const place of talks.values()) db.insert('ChatReading', { UserId: user.Id, ...place, ReadAt });
  }

  for (const user of [partner, leader, telecaller]) {
    const own = db.all('Lead').filter((lead) => [lead.ReferrerId, lead.TcallerId].includes(user.Id));
    const plans = db.where('Followup', { OwnerId: user.Id });
    for (let at = 0; at < 26; at += 1) {
      const common = { UserId: user.Id, CreatedAt: seeds.daysAgo(0.02 + at ** 1.6 / 9), Read: at > 2 };
      const followup = at % 3 === 0 && plans.length ? seeds.pick(plans) : undefined;
      const lead = own.length ? seeds.pick(own) : undefined;
      const customer = db.get('Contact', (followup ?? lead)?.ContactId)?.FullName;
      if (followup) {
        const Message = `${followup.Type} with ${customer} is coming up`;
        const Title = 'Follow-up reminder';
        db.insert('InboxAlert', { ...common, Title, Message, Type: 'followup', TypeId: followup.Id });
      } else if (lead) {
        const Message = `${customer}'s ${lead.ProductType} lead is now "${lead.Status}"`;
        db.insert('InboxAlert', { ...common, Title: 'Lead updated', Message, Type: 'lead', TypeId: lead.Id });
      }
    }
  }
}
