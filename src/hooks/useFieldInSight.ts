import { useRef } from 'react';
import { Platform, TextInput, type LayoutChangeEvent, type ScrollView, type View } from 'react-native';

/** What stays free below a field: its message has a line there. */
const ROOM = 28;

/**
 * For a `ScrollView` with text fields, which takes `sight`: on an iPhone, `show` scrolls the field that is typed in back
 * into sight. It runs by itself when the keyboard has made the area shorter. Android does so on its own. `reveal` does
 * it for a view that has grown, as far as its top stays in sight.
 */
export function useFieldInSight() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null!);
  const height = useRef(0);

  /** Gives where the view stands in the content, and from where on the content is in sight. */
  const locate = (view: View | null, then: (top: number, end: number, from: number) => void) => {
    // The browser's form fills no `innerViewRef`.
    const inner = content.current ?? (scroll.current?.getInnerViewNode() as View | null);
    inner?.measureInWindow((_x, contentTop, _width, contentHeight) => {
      scroll.current?.getNativeScrollRef()?.measureInWindow((_at, areaTop) => {
        view?.measureInWindow((_left, y, _wide, high) => {
          const top = y - contentTop;
          if (top >= 0 && top < contentHeight) then(top, top + high, areaTop - contentTop);
        });
      });
    });
  };

  const show = () => {
    if (Platform.OS !== 'ios') return;
    locate(TextInput.State.currentlyFocusedInput() as View | null, (_top, end, from) => {
      if (end + ROOM > from + height.current) scroll.current?.scrollTo({ y: end + ROOM - height.current });
    });
  };
  const reveal = (view: View | null) =>
    locate(view, (top, end, from) => {
      const y = Math.min(top, end - height.current);
      if (y > from) scroll.current?.scrollTo({ y });
    });

  const sight = {
    ref: scroll,
    innerViewRef: content,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      height.current = nativeEvent.layout.height;
      show();
    },
    // An iPhone is still making the area shorter when it is told to scroll.
    scrollToOverflowEnabled: true,
  };
  return { sight, scroll, show, reveal };
}
