import { since } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Api } from '../engine/rules';
import type { Place } from './chat.people';

interface Tools {
  peopleOf: (place: Place) => Set<string>;
  post: (entry: Draft<'ChatEntry'>, place: Place, sender: string) => void;
  addAlert: (userId: string, values: Draft<'InboxAlert'>) => void;
}

const replies = [
  'Okay, noted. I will update you by evening.',
  'Got it, thanks!',
  'Sure, let me check with the bank and come back.',
  'Good. Please keep the customer informed.',
  'Can you also send the PAN copy?',
  'Done from my side 👍',
];
const openings = [
  'Any update from the customer?',
  'I spoke to them just now, they are ready to go ahead.',
  'Documents are verified. We can move to the next step.',
  'Customer is asking for a call after 6 pm today.',
  'Please share the latest salary slip when you get it.',
];

const pick = (list: readonly string[]) => list[Math.floor(Math.random() * list.length)] ?? '';

/** Keeps the place alive for somebody who looks around alone: answers, and now and then news. */
export function smallTalk({ db, every, onSocket }: Api, { peopleOf, post, addAlert }: Tools) {
  const seen = new Set<string>();
  onSocket('getChatBadges', (_data, { me }) => seen.add(me.Id));

  const placeOf = ({ Type, TypeId }: Rec<'ChatEntry'>): Place => ({ type: Type ?? '', typeId: TypeId ?? '' });
  /** Somebody of the conversation who isn't looking on. */
  const partnerIn = (place: Place, userId: string) =>
    [...peopleOf(place)].find((id) => id !== userId && !seen.has(id));
  const say = (Text: string, last: Rec<'ChatEntry'>, sender: string) =>
    post({ Text, Product: last.Product, Contact: last.Contact }, placeOf(last), sender);

  const newest = () =>
    db.all('ChatEntry').toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? ''));

  every(5, () => {
    const [last] = newest();
    if (!last?.SenderId || !seen.has(last.SenderId)) return;
    if (since(last.CreatedAt) < 4000 || since(last.CreatedAt) > 30_000) return;
    const partner = partnerIn(placeOf(last), last.SenderId);
    if (partner) say(pick(replies), last, partner);
  });

  every(120, () => {
    for (const userId of seen) {
      const last = newest().find((entry) => peopleOf(placeOf(entry)).has(userId));
      const partner = last && partnerIn(placeOf(last), userId);
      if (partner && Math.random() < 0.6) say(pick(openings), last, partner);
      else {
        const plans = db.where('Followup', { OwnerId: userId, Status: 'Open' });
        const plan = plans.find(({ StartDate }) => since(StartDate) < 0) ?? plans[0];
        const customer = db.get('Contact', plan?.ContactId)?.FullName;
        if (!plan || !customer) continue;
        const Message = `${plan.Type} with ${customer} is coming up`;
        addAlert(userId, { Title: 'Follow-up reminder', Message, Type: 'followup', TypeId: plan.Id });
      }
    }
  });
}
