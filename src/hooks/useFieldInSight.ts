import { useRef } from 'react';
import { Platform, TextInput, type LayoutChangeEvent, type ScrollView, type View } from 'react-native';

/** What stays free below a field: its message has a line there. */
const ROOM = 28;

/**
 * For a `ScrollView` with text fields, which takes `sight`: on an iPhone, `show` scrolls the field that is typed in back
 * into sight. It runs by itself when the keyboard has made the area shorter. Android does so on its own.
 */
export function useFieldInSight() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null!);
  const height = useRef(0);

  const show = () => {
    if (Platform.OS !== 'ios') return;
    const field = TextInput.State.currentlyFocusedInput() as View | null;
    content.current?.measureInWindow((_x, contentTop, _width, contentHeight) => {
      scroll.current?.getNativeScrollRef()?.measureInWindow((_at, top) => {
        field?.measureInWindow((_left, y, _wide, high) => {
          const end = y + high + ROOM;
          const isInside = y >= contentTop && y < contentTop + contentHeight;
          if (isInside && end > top + height.current)
            scroll.current?.scrollTo({ y: end - contentTop - height.current });
        });
      });
    });
  };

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
  return { sight, scroll, show };
}
