import { createContext, useEffect, useEffectEvent, useRef, useState, type Ref } from 'react';
import type { View } from 'react-native';

import { useObstacle } from '@/hooks/obstacles';

import { useChain } from '../FormScroll';

/** Long enough to look up the next digits of a number. */
export const PAUSE = 1200;

/** Takes the line under a field, so that its form can scroll to it. */
export const MessageContext = createContext<Ref<View>>(null);

type Field = {
  value: unknown;
  /** It breaks a rule, if only by never having been filled. */
  isInvalid: boolean;
  /** It breaks a rule with what it holds, or with having been emptied. */
  isWrong: boolean;
};

/**
 * Whether a field is to say what is wrong with it, so that a button which waits for a valid form is not grey without
 * a reason: the user has stopped at a wrong value, or has tapped the button.
 */
export function usePause({ value, isInvalid, isWrong }: Field, onPause: () => void) {
  const chain = useChain();
  const message = useRef<View>(null);
  const [paused, setPaused] = useState(false);
  const say = () => {
    setPaused(true);
    onPause();
  };
  const pause = useEffectEvent(say);
  useEffect(() => {
    if (!isWrong) return;
    const timer = setTimeout(() => pause(), PAUSE);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each change starts the wait again
  }, [value, isWrong]);

  const mark = () => {
    if (isInvalid) say();
    return isInvalid;
  };
  useObstacle(mark, () => chain?.reveal(message.current));
  return { paused, message };
}
