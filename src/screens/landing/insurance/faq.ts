export const data = [
  {
    id: 1,
    title: 'What is insurance?',
    content:
      'It is a contract: you pay a small amount regularly, and the insurer pays for a large loss if it happens.',
  },
  {
    id: 2,
    title: 'Why do I need insurance?',
    content: 'It keeps one accident, illness or death from using up what your family has saved over years.',
  },
  {
    id: 3,
    title: 'What types of insurance are available?',
    content: 'You can insure your life, your health, your vehicle, your travels, and your home or business.',
  },
  {
    id: 4,
    title: 'What is a premium?',
    content: 'It is the price of your policy, paid once or at fixed times to keep the cover in force.',
  },
  {
    id: 5,
    title: 'What is a sum insured?',
    content: 'It is the most that the insurer will pay for your claims during the term of the policy.',
  },
];
