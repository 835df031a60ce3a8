import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

import { useMe } from '@/utils/me';

import { readCart, type Cart } from './cart';

/** The signed-in user's cart, read again whenever the screen comes to the front. Nothing until the first reading. */
export function useCart(): Cart | undefined {
  const userId = useMe()?.Id;
  const [cart, setCart] = useState<Cart>();
  useFocusEffect(
    useCallback(() => {
      if (userId) void readCart(userId).then(setCart);
    }, [userId]),
  );
  return cart;
}
