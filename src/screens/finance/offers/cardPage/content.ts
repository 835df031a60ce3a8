import { palette } from '@/theme/palette';

export const rewards = [
  { title: '10%', subtitle: 'Off on flights,\nhotels and buses' },
  { title: '0%', subtitle: 'PG charges on \ntrain bookings' },
  { title: '0%', subtitle: 'Forex \nmarkup fee' },
  { title: '10%', subtitle: 'Reward points\n(Including UPI)' },
];

export const waivedFees = [
  {
    title: '999',
    subtitle: 'Joining Fee\nWaived Off',
    titleColor: '#C639AF',
    gradientColors: ['#F8EBFF', palette.white],
  },
  {
    title: '999',
    subtitle: 'Renewal Fee\nWaived Off',
    titleColor: '#DFAE19',
    gradientColors: ['#FFF6D1', palette.white],
  },
] as const;

export const promotions = [
  {
    img: 'batch.png',
    title: 'Get 1000',
    title2: 'Reward Points',
    subtitle: 'Earn rewards with 1 purchase\nin first 30 days',
  },
  {
    img: 'golden-gift.png',
    title: 'Enjoy Free',
    title2: 'Welcome Gift',
    subtitle: 'On your first spend within 30 days\nof card activation',
  },
];

export const points = [
  {
    img: 'easy-hand.png',
    title: '10 points',
    subtitle: 'for every\n₹200 spent\nonline',
    textColor: 'primary',
  },
  { img: 'bulk.png', title: '5 points', subtitle: 'Fuel\nsurcharge\nwaiver', textColor: 'gain' },
  { img: 'bag.png', title: '2X points', subtitle: 'on travel &\nhotel\nbookings', textColor: 'primary' },
] as const;

export const faq = [
  {
    title: 'What is a credit card?',
    content:
      'A card with which the bank pays for your purchases, up to a limit. You pay the bank back once a month.',
  },
  {
    title: 'How is it different from a debit card?',
    content:
      'A debit card takes the money from your own account at once. A credit card lends it to you until the bill is due.',
  },
  {
    title: 'How does the billing cycle work?',
    content:
      'All that you spend in about 30 days comes on one statement. It shows the total, the minimum due and the last day to pay.',
  },
  {
    title: 'What is the interest-free period?',
    content:
      'The days from a purchase to the due date of its bill, usually 20 to 50. Pay the whole bill by then and there is no interest.',
  },
  {
    title: 'What happens if I pay late?',
    content:
      'The bank charges a late fee, and interest on what is unpaid. It also reports the delay, which can lower your credit score.',
  },
];
