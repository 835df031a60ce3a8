export const data = [
  {
    id: 1,
    title: 'How does Refer & Earn work?',
    content:
      'Share your link, and you earn a reward whenever a friend who joined through it has a policy approved.',
  },
  { id: 2, title: 'How much can I earn in a month?', content: 'Your rewards can add up to ₹25,000 a month.' },
  {
    id: 3,
    title: 'Do my friends benefit too?',
    content: 'Yes, they can compare and buy in one place and get the offers for new members.',
  },
  {
    id: 4,
    title: 'Is there a limit on referrals?',
    content: 'No, you can invite as many people as you like.',
  },
  {
    id: 5,
    title: 'When are my earnings credited?',
    content: 'A reward is credited once your friend’s policy has been approved.',
  },
];
