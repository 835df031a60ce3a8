import type { Api } from '../engine/rules';

export default function home({ call, files }: Api) {
  // What the blog shows where an entry's own picture is missing.
  call('GET blog/wp-content/uploads/2024/04/Prepaid-Cards-scaled.jpg', () =>
    files.open('static/blog/prepaid-cards.png'),
  );
}
