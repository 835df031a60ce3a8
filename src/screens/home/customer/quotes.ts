import { siteConfig } from '@/settings';

/** What somebody says of the app. The quote is one sentence in two lines. */
export type Voice = {
  id: number;
  name: string;
  position: string;
  complement: string;
  feedBack: string;
  image: string;
  rating: string;
};

type Words = [name: string, position: string, complement: string, feedBack: string];
const app = siteConfig.siteName;

const make = (picture: string, words: Words[]): Voice[] =>
  words.map(([name, position, complement, feedBack], index) => ({
    id: index + 1,
    name,
    position,
    complement,
    feedBack,
    image: `${picture}${index + 1}.png`,
    rating: '5',
  }));

export const partnerStories = make('pos', [
  [
    'Karthik Raja',
    'Insurance Advisor',
    `With ${app} I follow every lead`,
    'from the first call to the payout.',
  ],
  ['Divya Suresh', 'Loan Consultant', 'My customers get their offers', 'while we are still having tea.'],
  ['Harpreet Singh', 'Plot Advisor', 'I show the free plots on my phone', 'and book them on the spot.'],
  ['Lakshmi Narayan', 'Homemaker', `${app} gave me an income`, 'around the hours of my family.'],
  [
    'Joel Fernandes',
    'Tax Consultant',
    'One app for loans, cover and funds',
    'saves me a drawer full of forms.',
  ],
  [
    'Saroja Devi',
    'Retired Teacher',
    'The training took away my doubts,',
    'and the team is always a call away.',
  ],
]);

export const customerVoices = make('user', [
  ['Naveen Prasad', 'Coimbatore', `${app} found me a loan`, 'that my own bank had refused.'],
  ['Anitha George', 'Kochi', 'Health cover for all four of us,', 'chosen and paid in one evening.'],
  ['Ramesh Patil', 'Pune', 'Somebody explained every charge', 'before I signed anything.'],
  ['Farida Begum', 'Hyderabad', 'My first monthly plan with ₹500,', `and ${app} reminds me of it.`],
]);
