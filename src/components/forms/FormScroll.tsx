import {
  createContext,
  use,
  useEffect,
  useImperativeHandle,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewProps, type TextInput } from 'react-native';

import { onceRead } from '@/entries/useUnread';
import { useFieldInSight } from '@/hooks/useFieldInSight';

type Actions = {
  /** The return key of the last field. */
  done?: () => void;
  reveal: (view: View | null) => void;
};

type Chain = {
  add: (input: TextInput) => () => void;
  /** Sets the cursor into the next text field; after the last one the form is done. */
  next: (input: TextInput | null) => void;
  /** Scrolls to the view, or to what has appeared in it, above the keyboard. */
  reveal: (view: View | null) => void;
  on: (actions: Actions) => void;
};

const ChainContext = createContext<Chain | null>(null);

const FOLLOWS = 4;
/** Fields can appear between others later on: what counts is where they stand. */
const inOrder = (a: TextInput, b: TextInput) =>
  ((a as unknown as Partial<Node>).compareDocumentPosition?.(b as unknown as Node) ?? FOLLOWS) & FOLLOWS
    ? -1
    : 1;

function createChain(): Chain {
  const inputs = new Set<TextInput>();
  let actions: Actions | undefined;
  return {
    on: (given) => {
      actions = given;
    },
    add: (input) => {
      inputs.add(input);
      return () => {
        inputs.delete(input);
      };
    },
    reveal: (view) => actions?.reveal(view),
    next: (input) => {
      const ordered = [...inputs].sort(inOrder);
      const following = input && ordered[ordered.indexOf(input) + 1];
      if (following) return following.focus();
      input?.blur();
      actions?.done?.();
    },
  };
}

export const useChain = () => use(ChainContext);

type Props = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  children: ReactNode;
  /** Called by the return key of the last text field. */
  onDone?: () => void;
  /** Stays in sight below the area, above the keyboard: the form's main button. */
  footer?: ReactNode;
};

/**
 * The scrolling area of a form: the keyboard never hides the field being typed in, the return key moves on to the
 * next one, and buttons take a tap while the keyboard is open.
 */
export function FormScroll({
  ref,
  children,
  onDone,
  footer,
  style,
  contentContainerStyle,
  onLayout,
  ...rest
}: Props) {
  const [chain] = useState(createChain);
  const { sight, scroll, reveal } = useFieldInSight();
  useImperativeHandle(ref, () => scroll.current!, [scroll]);
  useEffect(() => {
    chain.on({ done: onDone && (() => onceRead(onDone)), reveal });
  });
  return (
    <ChainContext value={chain}>
      <View style={styles.fill}>
        <ScrollView
          {...sight}
          onLayout={(event) => {
            sight.onLayout(event);
            onLayout?.(event);
          }}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="interactive"
          {...rest}
          style={[styles.fill, style]}
          contentContainerStyle={[styles.content, contentContainerStyle]}
        >
          {children}
        </ScrollView>
        {footer}
      </View>
    </ChainContext>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { padding: 16, paddingBottom: 32 },
});
