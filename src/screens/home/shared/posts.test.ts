import { withoutMarkup, readPosts, titleLines } from './posts';

test.each([
  ['Health cover for parents &#038; grandparents', 'Health cover for parents & grandparents'],
  ['<em>Free</em> money<script>alert(1)</script>?', 'Free moneyalert(1)?'],
  ['What &lt;b&gt; means &unknown; &#x20B9;500', 'What <b> means &unknown; ₹500'],
  ['Broken &#99999999; code', 'Broken &#99999999; code'],
])('reads %s as text', (html, text) => {
  expect(withoutMarkup(html)).toBe(text);
});

test.each([
  [
    'Five smart ways to save money on your home loan EMI every month',
    ['Five smart ways to save money', 'on your home loan EMI every...'],
  ],
  ['Gold loans explained', ['Gold loans explained']],
  ['Pneumonoultramicroscopicsilicovolcano cover', ['Pneumonoultramicroscopicsilicovolcano', 'cover']],
])('cuts %s between words', (title, lines) => {
  expect(titleLines(title)).toEqual(lines);
});

test('takes only posts from what the blog answers', () => {
  const post = { id: 7, title: { rendered: 'A' }, link: 'https://blog.example/a' };
  const source_url = 'https://blog.example/a.png';
  const media = [{ media_details: { sizes: { 'post-thumbnail': { source_url } } } }];
  expect(
    readPosts([post, { ...post, id: 8, _embedded: { 'wp:featuredmedia': media } }, null, { id: 9 }, {}]),
  ).toEqual([
    { id: 7, title: 'A', link: 'https://blog.example/a', picture: undefined },
    { id: 8, title: 'A', link: 'https://blog.example/a', picture: source_url },
  ]);
});
