import type { Seeds } from '../engine/seeds';

/** Stands for the object store in a card's HTML: where that is served is known when the card is asked for. */
export const STORE = '{store}';

/** The words stand in the picture, in the firm's own font. */
const card = (picture: string, words: string) =>
  `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">
<style>body{margin:0 12px}img{display:block;width:100%;height:100vh;object-fit:cover;border-radius:20px}</style>
<img src="${STORE}static/welcome/${picture}.png" alt="${words}">`;

export default function banners({ db, testMode }: Seeds) {
  db.insert('Carousel', {
    Name: 'Dashboard',
    CarouselName: 'Dashboard',
    Height: 140,
    Html: card('refer', 'Refer a friend and earn with them'),
    Link: 'Rewards',
  });
  // It covers the whole app at each sign-in; a test that wants it adds it.
  if (testMode) return;
  db.insert('Carousel', {
    Name: 'AppWelcomePopup',
    CarouselName: 'AppWelcomePopup',
    Height: 400,
    HtmlList: [
      card('hello', 'Welcome! Your customers, their policies and your earnings in one place.'),
      card('renewals', 'Renewals pay twice. Call the customers whose policies end this month.'),
      card('together', 'Bring a partner, earn together. Everybody whom you bring adds to your income.'),
    ],
  });
}
