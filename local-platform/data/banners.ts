import type { Seeds } from '../engine/seeds';

const card = (title: string, text: string, from: string, to: string) =>
  `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">
<style>body{margin:0;font-family:system-ui,sans-serif}div{box-sizing:border-box;margin:0 12px;height:96vh;padding:28px 24px;
border-radius:20px;color:#fff;background:linear-gradient(150deg,${from},${to});display:flex;flex-direction:column;justify-content:flex-end}
h1{font-size:26px;line-height:1.2;margin:0 0 8px}p{font-size:16px;line-height:1.5;margin:0}</style>
<div><h1>${title}</h1><p>${text}</p></div>`;

export default function banners({ db, options }: Seeds) {
  db.insert('Carousel', {
    Name: 'Dashboard',
    CarouselName: 'Dashboard',
    Height: 140,
    Html: card('Refer a friend', 'Earn with every partner you bring.', '#3b3085', '#7474b9'),
    Link: 'Rewards',
  });
  // It covers the whole app at each sign-in; a test that wants it adds it.
  if (options.testMode) return;
  db.insert('Carousel', {
    Name: 'AppWelcomePopup',
    CarouselName: 'AppWelcomePopup',
    Height: 400,
    HtmlList: [
      card('Welcome back', 'Your leads, customers and earnings are one tap away.', '#4930d4', '#fb40b7'),
      card('Renewals pay twice', 'Call the customers whose policies end this month.', '#0f766e', '#23b1a0'),
      card(
        'New on the shelf',
        'Health plans for the whole family, without a medical test.',
        '#b45309',
        '#f59e0b',
      ),
    ],
  });
}
