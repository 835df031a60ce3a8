import { use, useRef } from 'react';
import { Platform, TextInput, type LayoutChangeEvent, type ScrollView, type View } from 'react-native';

import { frontPlace, PlaceContext } from '@/platform/presentations';

/** What stays in sight above a message, for its field, and below a field, for its message: in Tamil that has three lines. */
const ABOVE = 96;
const BELOW = 64;

/** The text field that is typed in. The browser's form of it has another name. */
const fieldInUse = () =>
  (Platform.OS === 'web'
    ? TextInput.State.currentlyFocusedField()
    : TextInput.State.currentlyFocusedInput()) as View | null;

/**
 * For a `ScrollView` with text fields, which takes `sight`: whatever field the cursor goes to stands in sight with its
 * message, also above the keyboard. A phone by itself shows no more than the box. `reveal` does the same for any view in
 * it, as far as its top stays in sight.
 */
export function useFieldInSight() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null!);
  const height = useRef(0);
  const place = use(PlaceContext);

  const reveal = (view: View | null) => {
    // The fields of a modal tell the page below it, too.
    if (frontPlace() !== place) return;
    // The browser's form fills no `innerViewRef`.
    const inner = content.current ?? (scroll.current?.getInnerViewNode() as View | null);
    inner?.measureInWindow((_x, contentTop, _width, contentHeight) => {
      scroll.current?.getNativeScrollRef()?.measureInWindow((_at, areaTop) => {
        view?.measureInWindow((_left, viewTop, _wide, high) => {
          const top = viewTop - contentTop;
          if (top < 0 || top >= contentHeight) return;
          const from = areaTop - contentTop;
          const end = Math.min(top + high + BELOW, contentHeight);
          const isAbove = top + high < from;
          const y = isAbove ? top - ABOVE : Math.min(top, end - height.current);
          if (isAbove || y > from) scroll.current?.scrollTo({ y: Math.max(0, y) });
        });
      });
    });
  };
  const show = () => reveal(fieldInUse());

  const sight = {
    ref: scroll,
    innerViewRef: content,
    onFocus: show,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      height.current = nativeEvent.layout.height;
      show();
    },
    // An iPhone is still making the area shorter when it is told to scroll.
    scrollToOverflowEnabled: true,
  };
  return { sight, scroll, reveal };
}
