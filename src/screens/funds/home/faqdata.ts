export const faqdata = [
  {
    id: 1,
    title: 'Which investments qualify for the tax deduction on savings?',
    content: [
      'Under the old tax regime, these count towards the yearly deduction for savings:',
      '1. Equity-linked savings schemes (ELSS), locked in for three years',
      '2. The Public Provident Fund and your own share of the Employees’ Provident Fund',
      '3. National Savings Certificates',
      '4. Tax-saving fixed deposits of five years',
      '5. Life insurance premiums',
    ],
  },
  {
    id: 2,
    title: 'Which investments give the highest returns?',
    content: [
      'Higher returns come with higher risk, and none is promised. From the boldest to the calmest:',
      '1. Shares of single companies',
      '2. Equity mutual funds',
      '3. Property',
      '4. Gold',
      '5. Hybrid mutual funds',
      '6. Bonds and debt mutual funds',
      '7. Fixed deposits and post-office schemes',
    ],
  },
  {
    id: 3,
    title: 'Why should I invest at all?',
    content:
      'Prices rise every year, so money that lies idle buys a little less each year. Invested money earns returns, and those returns earn their own. The earlier you begin, the less you need to put aside for a home, an education or retirement.',
  },
  {
    id: 4,
    title: 'Why do fixed deposits count as safe?',
    content:
      'The rate is agreed on the day you open the deposit and does not move with the markets, so you know what you will get and when. Bank deposits are also insured, up to a limit for each depositor in each bank. The price of that calm is a return that may barely keep up with inflation after tax.',
  },
] as const;
