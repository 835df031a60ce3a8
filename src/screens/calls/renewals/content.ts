import type { PlainRoute } from '@/utils/navigation';

export type Line = {
  title: string;
  icon: string;
  ground: string;
  color: string;
  /** Its list, once it has one. */
  screen?: PlainRoute;
};

export const lines: Line[] = [
  {
    title: 'Motor Renewals',
    icon: 'Bike.png',
    ground: 'card.png',
    color: '#D824FB',
    screen: 'MotorRenewals',
  },
  { title: 'Health Renewals', icon: 'Health.png', ground: 'card02.png', color: '#41CBE2' },
  { title: 'Life Renewals', icon: 'life.png', ground: 'card03.png', color: '#F77605' },
  { title: 'Term Renewals', icon: 'Term.png', ground: 'card04.png', color: '#6A6AD7' },
];

export type Tile = { label: string; picture: string };

export const actions: Tile[] = [
  { label: 'Call All\nExpiring Clients', picture: 'phone.png' },
  { label: 'Share\nPayment Link', picture: 'pay.png' },
  { label: 'WhatsApp\nReminder', picture: 'msg.png' },
];

export const gains: Tile[] = [
  { label: 'Higher\nsuccess rate', picture: 'star-icon.png' },
  { label: 'No\npolicy lapse', picture: 'note.png' },
  { label: 'Full\ncommission', picture: 'coin-icon.png' },
];

export const questions = [
  {
    id: 1,
    title: 'How are renewal leads generated?',
    content:
      'A motor policy that you or your team sold appears under Motor Renewals as its end comes near. Tap "Create Renewal Lead" and a new lead opens with the customer and the vehicle filled in.',
  },
  {
    id: 2,
    title: 'Do renewals convert better than fresh leads?',
    content:
      'Usually, yes. The customer knows you, needs the cover and has a date by which to decide, so a timely call often does what takes several with a stranger.',
  },
  {
    id: 3,
    title: 'Can I offer other products during a renewal?',
    content:
      'Yes. A renewal is a good moment to ask what has changed in the family, and to offer add-ons, health or term cover that you are certified to sell as a point-of-sale person.',
  },
  {
    id: 4,
    title: 'What does a late renewal do to my commission?',
    content:
      'Commission is earned when the premium is paid, so it comes later too. A lapsed policy may need an inspection, and a customer who renews elsewhere meanwhile earns you nothing.',
  },
  {
    id: 5,
    title: 'Is the commission the same as on a new policy?',
    content:
      'The rate depends on the insurer and the product, and may differ from that of the first year. A renewal takes far less work, and it comes back every year.',
  },
];
