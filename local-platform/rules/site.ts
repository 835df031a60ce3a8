import type { Api } from '../engine/rules';
import { escapeHtml, html, Reply } from '../engine/web';
import { articles } from './articles';

const pageSize = 10;

const page = (title: string, content: string) =>
  html(`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  body { margin: 0; font: 16px/1.6 system-ui, sans-serif; color: #26263a; background: #f6f7fc; }
  header { padding: 16px 20px; background: #3b3085; color: #fff; font-weight: 600; }
  main { max-width: 640px; margin: 0 auto; padding: 24px 20px 48px; }
  h1 { font-size: 24px; line-height: 1.3; }
  article, section { background: #fff; border-radius: 16px; padding: 20px; margin: 16px 0; }
  img { width: 100%; border-radius: 12px; }
  a { color: #4930d4; }
</style>
</head>
<body><header>Talvo Wealth</header><main><h1>${escapeHtml(title)}</h1>${content}</main></body>
</html>`);

/** The company's web pages, which the app shows in frames, and the blog behind its home screens. */
export default function site({ call }: Api) {
  call('GET web/', ({ path }) => {
    const name = path.split('/').filter(Boolean).slice(1).at(-1) ?? 'Welcome';
    const title = name.replaceAll(/[-_]+/g, ' ').replace(/^./, (first) => first.toUpperCase());
    return page(
      title,
      `<section><p>This page stands for “${escapeHtml(title)}” on the company's web site.</p>
<p>Products, plans and forms that are not part of the app open here.</p></section>
<section><h2>Need help?</h2><p><a href="tel:+911800123456">Call us</a> or <a href="mailto:support@talvo.example">write to us</a>.</p></section>`,
    );
  });

  call('GET blog/', ({ path, query, origin }) => {
    const name = path.split('/').filter(Boolean).slice(1).join('/');
    const picture = (slug: string) => `${origin}store/static/blog/${slug}.png`;
    if (name === 'wp-json/wp/v2/posts') {
      const pages = Math.ceil(articles.length / pageSize);
      const number = Number(query.get('page') ?? 1);
      if (!(number >= 1 && number <= pages)) return new Reply(400, { code: 'rest_post_invalid_page_number' });
      const posts = articles.slice((number - 1) * pageSize, number * pageSize).map(({ slug, title }) => ({
        id: articles.findIndex((article) => article.slug === slug) + 101,
        title: { rendered: title.replaceAll('&', '&#038;').replaceAll('’', '&#8217;') },
        link: `${origin}blog/${slug}/`,
        _embedded: {
          'wp:featuredmedia': [
            { media_details: { sizes: { 'post-thumbnail': { source_url: picture(slug) } } } },
          ],
        },
      }));
      return new Reply(200, posts, {
        'x-wp-totalpages': String(pages),
        'x-wp-total': String(articles.length),
      });
    }
    const article = articles.find(({ slug }) => slug === name);
    if (!article)
      return page(
        'Blog',
        articles
          .map(({ slug, title }) => `<p><a href="${origin}blog/${slug}/">${escapeHtml(title)}</a></p>`)
          .join(''),
      );
    return page(
      article.title,
      `<article><img alt="" src="${picture(article.slug)}"><p>${escapeHtml(article.text)}</p></article>`,
    );
  });
}
