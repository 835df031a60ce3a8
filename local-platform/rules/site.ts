import { markup, page, type Markup } from '../engine/pages';
import type { Api } from '../engine/rules';
import { Reply } from '../engine/web';
import { articles } from './articles';

const pageSize = 10;

const ownPage = (title: string, content: Markup) => page({ site: 'Talvo Wealth', title, content });

/** The company's web pages, which the app shows in frames, and the blog behind its home screens. */
export default function site({ call }: Api) {
  call('GET web/', ({ path }) => {
    const name = path.split('/').filter(Boolean).slice(1).at(-1) ?? 'Welcome';
    const title = name.replaceAll(/[-_]+/g, ' ').replace(/^./, (first) => first.toUpperCase());
    return ownPage(
      title,
      markup`<section><p>This page stands for “${title}” on the company's web site.</p>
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
      return ownPage(
        'Blog',
        markup`${articles.map(({ slug, title }) => markup`<p><a href="${origin}blog/${slug}/">${title}</a></p>`)}`,
      );
    return ownPage(
      article.title,
      markup`<article><img alt="" src="${picture(article.slug)}"><p>${article.text}</p></article>`,
    );
  });
}
