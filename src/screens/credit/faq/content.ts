type Steps = {
  paragraph: string;
  ol?: readonly string[];
  link: { text: string; url: string };
  ul: readonly string[];
};
export type Answer = string | readonly string[] | Steps;

export const creditScoreFaqs: readonly { question: string; answer: Answer }[] = [
  {
    question: 'What is a credit score?',
    answer:
      'A number from 300 to 900 that sums up how you have handled loans and credit cards so far. Lenders look at it first: the higher it is, the easier and cheaper it is to borrow.',
  },
  {
    question: 'How can I improve my credit score?',
    answer: [
      '1. Pay every EMI and card bill by its due date. An automatic payment helps.',
      '2. Keep what you owe on your cards below a third of their limits.',
      '3. Keep your oldest card open, even if you rarely use it.',
      '4. Apply for new credit only when you need it, and not with many lenders at once.',
      '5. Read your report a few times a year and have mistakes corrected.',
    ],
  },
  {
    question: 'Why can I not see my score online?',
    answer: [
      '1. You have not had a loan or a credit card yet, or none in the last few years.',
      '2. Your first account is younger than six months, so the bureau has too little to go by.',
      '3. The name, date of birth, PAN or mobile number you gave differs from what your lenders reported.',
    ],
  },
  {
    question: 'How do I change my personal information?',
    answer: {
      paragraph:
        'Some details can be changed in this app. Others are kept by the credit bureaus, which change them only on your own request.',
      ol: [
        'Change your e-mail address and your employer in your profile.',
        'For your name, date of birth, PAN or address, write to the bureau from your own mail address.',
        'Attach a copy of your PAN card and of a proof of address.',
      ],
      link: { text: 'https://www.cibil.com/dispute', url: 'https://www.cibil.com/dispute' },
      ul: [
        'Experian - consumer.support@in.experian.com',
        'Equifax - ecissupport@equifax.com',
        'Highmark - crifcare@crifhighmark.com',
      ],
    },
  },
  {
    question: 'Why does my credit health matter?',
    answer:
      'It decides whether a loan or card is granted, how much you can borrow and at what interest. Good credit health can save you lakhs over the life of a home loan, and it is there when you need money quickly.',
  },
  {
    question: 'How is my credit score calculated?',
    answer:
      'The bureau weighs five things: whether you pay on time, how much of your card limits you use, how many accounts you have and of which kind, how long you have had credit, and how often lenders have asked about you lately.',
  },
  {
    question: 'How do I stop the monthly report e-mails?',
    answer:
      'Open one of these e-mails and tap “Unsubscribe” at its end. You can still read your report here whenever you like.',
  },
  {
    question: 'How long does it take to improve my score?',
    answer:
      'Lenders report once a month, so a paid card bill can show within 30 to 45 days. After late payments, expect six months to a year of regular payments before the score has clearly recovered.',
  },
];

export const creditReportFaqs: readonly { id: number; title: string; content: string | readonly string[] }[] =
  [
    {
      id: 1,
      title: 'What is a credit report?',
      content:
        'A record of your loans and credit cards that a credit bureau keeps: who lent you money, how much you owe, and whether you paid on time. Your credit score is worked out from it.',
    },
    {
      id: 2,
      title: 'Are credit score and credit rating the same?',
      content:
        'No. A credit score is about a person and runs from 300 to 900. A credit rating is about a company or a government and is written in letters, such as AAA.',
    },
    {
      id: 3,
      title: 'How is the score in my report calculated?',
      content:
        'Each bureau has a formula of its own, fed by what your lenders report every month. That is why two bureaus can show slightly different scores for the same person.',
    },
    {
      id: 4,
      title: 'How do I get my free credit report in this app?',
      content: [
        '1. Your report comes from Experian, a licensed credit bureau.',
        '2. Open “Credit” in the menu and tap “View My Credit Score”.',
        '3. Fill in your name, date of birth, address, PAN and mobile number.',
        '4. Agree that we may ask the bureau for your report, and tap “Submit”.',
        '5. If the bureau sends you a one-time password, enter it to confirm that it is you.',
      ],
    },
    {
      id: 5,
      title: 'Do I have to pay for the report?',
      content: 'No. Your credit report and score are free in this app, as often as you renew them.',
    },
    {
      id: 6,
      title: 'Is it safe?',
      content:
        'Yes. Your details travel encrypted and go only to the credit bureau. We never sell them, and nobody sees your report without your consent.',
    },
    {
      id: 7,
      title: 'How long does it take?',
      content:
        'Usually less than two minutes: you fill in a short form, and the report opens as soon as the bureau answers.',
    },
    {
      id: 8,
      title: 'What does the report contain?',
      content:
        'Your score, every loan and card with its balance and payment history, the lenders that have asked about you, and the personal details that your lenders have reported.',
    },
    {
      id: 9,
      title: 'Which errors should I look for?',
      content: [
        '1. Personal details that are wrong or out of date.',
        '2. Loans or cards that are not yours, or that stand there twice.',
        '3. Payments marked late, or accounts marked open, although you have paid.',
      ],
    },
    {
      id: 10,
      title: 'How do I open the protected report file?',
      content:
        'With your date of birth: day, month and the four digits of the year, without anything between them. For 5 March 1990 that is 05031990.',
    },
    {
      id: 11,
      title: 'Does my score rise when I pay off a loan or close a card?',
      content:
        'Paying off a loan helps in the long run. Closing a card can lower your score for a while, because your total limit shrinks and a long history ends.',
    },
    {
      id: 12,
      title: 'Do loan enquiries lower my score?',
      content:
        'Each application to a lender can cost a few points for some months. Looking at your own report never does.',
    },
  ];
