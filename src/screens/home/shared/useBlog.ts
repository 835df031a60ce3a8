import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';

import { fetchPosts, type Post } from './posts';

/** The blog's entries, page by page. A page that fails is asked for again when the user comes back to the screen. */
export function useBlog() {
  const [posts, setPosts] = useState<Post[]>([]);
  const [loading, setLoading] = useState(true);
  const place = useRef({ page: 0, pages: 1, busy: false, failed: false });

  const loadMore = useCallback(async () => {
    const at = place.current;
    if (at.busy || at.page >= at.pages) return;
    at.busy = true;
    setLoading(true);
    try {
      const answer = await fetchPosts(at.page + 1);
      at.page += 1;
      // A blog that does not say how many pages it has gives its first one.
      at.pages = answer.pages || 0;
      at.busy = false;
      setPosts((known) => [...known, ...answer.posts]);
      setLoading(false);
    } catch (error) {
      at.failed = true;
      console.error('Blog entries could not be read', error);
    }
  }, []);

  useFocusEffect(
    useCallback(() => {
      const at = place.current;
      if (at.failed) Object.assign(at, { busy: false, failed: false });
      else if (at.page) return;
      void loadMore();
    }, [loadMore]),
  );
  return { posts, loading, loadMore };
}
