import { createContext, useEffect, useEffectEvent, useRef, useState, type Ref } from 'react';
import type { View } from 'react-native';

import { markFirstObstacle, useObstacle } from '@/hooks/obstacles';

import { useChain } from '../FormScroll';

/** Long enough to look up the next digits of a number. */
export const PAUSE = 1200;
/** Longer than the way to the next field takes. */
export const REST = 5000;

/** Takes the line under a field, so that its form can scroll to it. */
export const MessageContext = createContext<Ref<View>>(null);

const rests = new WeakMap<object, ReturnType<typeof setTimeout>>();

type Field = {
  form: object;
  value: unknown;
  isDirty: boolean;
  /** It breaks a rule, if only by never having been filled. */
  isInvalid: boolean;
  /** It breaks a rule with what it holds, or with having been emptied. */
  isWrong: boolean;
};

/**
 * Whether a field is to say what is wrong with it, so that a button which waits for a valid form is not grey without
 * a reason: the user has stopped at a wrong value, has rested with this field next to fill, or has tapped the button.
 */
export function usePause({ form, value, isDirty, isInvalid, isWrong }: Field, onPause: () => void) {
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
  useObstacle(form, mark, () => chain?.reveal(message.current));

  useEffect(() => {
    if (!isDirty) return;
    clearTimeout(rests.get(form));
    const timer = setTimeout(() => markFirstObstacle(form), REST);
    rests.set(form, timer);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each change starts the wait again
  }, [form, value, isDirty]);
  return { paused, message };
}
