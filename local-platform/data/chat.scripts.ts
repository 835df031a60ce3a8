/**
 * Conversations as they are led about each kind of product. A line begins with who says it: ">" the partner, "<" a
 * colleague from the office, "^" the team leader. "{name}" is the customer; "[RC.jpg]" sends a file.
 */
export const scripts: Record<string, string[][]> = {
  Loan: [
    [
      '> Hi, {name} needs the personal loan before the 15th. Can we push it?',
      '< Saw it. Bank wants the last 3 salary slips and 6 months statement.',
      '> Salary slips I have. Statement is password protected, I will get the password.',
      '> [Salary slips.pdf] Here are the slips',
      '< Perfect. Logged in with the bank today, login number follows.',
      '^ Good work both. Keep {name} posted so that we do not lose this one.',
      '> Will call in the evening 👍',
    ],
    [
      '< {name} has a credit score of 742, offer looks good.',
      '> What rate can I tell?',
      '< Between 10.75 and 11.5 %. Exact rate only after underwriting.',
      '> Processing fee?',
      '< 1 %, they may waive half this month.',
    ],
  ],
  'Motor Insurance': [
    [
      '> Renewal for {name} is due this week. Please check if the old no claim bonus is still valid.',
      '< Yes, 35 % NCB as the last policy had no claim. Send me the RC.',
      '> [RC front.jpg]',
      '< Got it. Cheapest comprehensive quote is ₹9,840 with zero dep.',
      '> {name} says ok. Please send the payment link.',
      '< Sent. Link is valid till midnight: https://pay.example.in/q/48211',
    ],
    [
      '> Vehicle inspection is needed for {name}, old policy expired 4 days back.',
      '< Surveyor will call today between 3 and 5.',
      '> Inspection done, all fine.',
    ],
  ],
  'Health Insurance': [
    [
      '> {name} wants a floater for 4, parents separately. Father is 67 with BP.',
      '< For the father we need a medical test. 10 lakh cover is possible.',
      '^ Suggest the plan with restore benefit, premium is only slightly higher.',
      '> Makes sense. Please share the comparison, I will explain it in Tamil.',
      '< [Health comparison.pdf]',
      '> 🙏 thanks',
    ],
  ],
  'Credit Card': [
    [
      '< {name} is eligible for the lifetime free card.',
      '> Great, they travel a lot. Anything with lounge access?',
      '< Yes, 8 visits a year. Fee ₹499, waived on spends of 50k.',
      '> I will ask and come back tomorrow.',
    ],
  ],
  Plots: [
    [
      '> {name} wants to see the corner plot on Sunday with the family.',
      '< Site visit is booked for 10.30. Cab will pick them up.',
      '^ Please carry the DTCP approval copy, they asked for it last time.',
      '< [DTCP approval.pdf]',
      '> They liked it! Token advance on Monday.',
      '^ Super 👏',
    ],
  ],
  other: [
    [
      '> {name} has some questions before going ahead. Who can join a call at 5?',
      '< I can. Send me the number please.',
      '> It is in the lead. They prefer Tamil.',
      '< Call done, all clear now. Going ahead.',
    ],
    [
      '< KYC of {name} is still pending, name on PAN and Aadhaar do not match.',
      '> They changed the name after marriage. Will a marriage certificate do?',
      '< Yes, or a gazette copy.',
    ],
  ],
};

/** What people write to each other over weeks; the longest conversation is made of it. */
export const chatter = [
  '> Good morning! Any news on this one?',
  '< Good morning, not yet. Bank opens at 10.',
  '< They ask for the office address proof.',
  '> Electricity bill ok?',
  '< If it is not older than 2 months, yes.',
  '> [Electricity bill.jpg]',
  '< Clear enough, thanks.',
  '> {name} called twice today, a little impatient 😅',
  '< Tell them 2 working days, I am on it.',
  '^ What is holding it up?',
  '< Field verification, agent did not find the house.',
  '> Opposite to the Murugan temple, blue gate. I will send the location.',
  '> https://maps.example.in/?q=10.78,79.13',
  '< Forwarded to the agent.',
  '^ Thanks. Let us close this before the weekend.',
  '< Verification positive ✅',
  '> Wow, that was quick!',
  '< Now only the sanction letter.',
  '> Can they take a lower amount with the same tenure?',
  '< Yes, EMI comes down to about ₹8,150.',
  '> Okay, I will explain and confirm by tonight.',
  '> They are fine with it.',
  '< Updated the application.',
];
