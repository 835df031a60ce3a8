const written: [string, string][] = [
  [
    'Five smart ways to save money on your home loan EMI every month',
    'Prepay a little each year, compare rates before the reset date, and keep the tenure as short as your salary allows.',
  ],
  [
    'What your credit score says about you',
    'Lenders read how regularly you pay and how much of your limit you use. Both can be changed within months.',
  ],
  [
    'SIP or lumpsum? How to choose',
    'A monthly plan takes the guesswork out of timing; a lumpsum suits money that has already arrived.',
  ],
  [
    'Term insurance: how much cover is enough',
    'Start with ten to fifteen times your yearly income, then add your loans.',
  ],
  [
    'Before you renew your car policy',
    'Check the declared value, the no-claim bonus and the add-ons you really use.',
  ],
  ['Health cover for parents & grandparents', 'Look at waiting periods first, premiums second.'],
  [
    'Credit cards without regrets',
    'Pay in full, on time, and let the rewards be a bonus rather than a reason to spend.',
  ],
  [
    'A first-timer’s guide to mutual funds',
    'Begin with your goal and its date; the kind of fund follows from them.',
  ],
  [
    'Plots or flats? Thinking about land',
    'Titles, approvals and access roads matter more than the brochure.',
  ],
  ['Gold loans explained', 'Quick money against jewellery: what to ask about interest, auctions and safety.'],
  [
    'Building an emergency fund in six months',
    'Put aside three months of expenses before you invest the first rupee.',
  ],
  [
    'How balance transfers cut your interest',
    'Moving a loan pays when the difference outweighs the fees. Here is the sum.',
  ],
  ['Tax saving that also grows', 'Instruments under section 80C differ in lock-in, risk and return.'],
  ['Travelling abroad? Insure the trip', 'One hospital night abroad can cost more than the holiday.'],
  ['Why your claim was delayed', 'Most delays come from three missing papers. Keep them ready.'],
  ['Saving for your child’s education', 'Fees rise faster than prices. Plan with ten percent a year.'],
  ['Understanding your salary slip', 'What is deducted, why, and what comes back to you.'],
  ['Two-wheeler insurance in plain words', 'Third-party cover is the law; own-damage cover is common sense.'],
  ['Retirement at 60: the sum you need', 'Work backwards from the monthly income you would like to have.'],
  ['Spotting loan frauds early', 'No lender asks for money before it lends. Five more signs.'],
  ['Nominees: the form everybody forgets', 'Five minutes today spare your family months.'],
  ['Small businesses & working capital', 'Match the loan to the cycle of your stock.'],
  ['Reading a fund fact sheet', 'Four numbers tell most of the story.'],
];

export const articles = written.map(([title, text]) => ({
  title,
  text,
  slug: title
    .toLowerCase()
    .replaceAll(/[^a-z0-9]+/g, '-')
    .replaceAll(/^-|-$/g, ''),
}));
