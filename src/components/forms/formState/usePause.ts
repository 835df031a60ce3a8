import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';

import { markFirstObstacle, obstacles } from '@/utils/obstacles';

/** Long enough to look up the next digits of a number. */
export const PAUSE = 1200;
/** Longer than the way to the next field takes. */
export const REST = 5000;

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
export function usePause({ form, value, isDirty, isInvalid, isWrong }: Field, onPause: () => void): boolean {
  const screen = use(NavigationContext);
  const [paused, setPaused] = useState(false);
  const pause = useEffectEvent(() => {
    setPaused(true);
    onPause();
  });
  useEffect(() => {
    if (!isWrong) return;
    const timer = setTimeout(() => pause(), PAUSE);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each change starts the wait again
  }, [value, isWrong]);

  const mark = useEffectEvent(() => {
    if (!isInvalid || screen?.isFocused() === false) return false;
    pause();
    return true;
  });
  useEffect(() => {
    const field = { form, mark: () => mark() };
    obstacles.add(field);
    return () => void obstacles.delete(field);
  }, [form]);

  useEffect(() => {
    if (!isDirty) return;
    clearTimeout(rests.get(form));
    const timer = setTimeout(() => markFirstObstacle(form), REST);
    rests.set(form, timer);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each change starts the wait again
  }, [form, value, isDirty]);
  return paused;
}
