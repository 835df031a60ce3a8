import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useLayoutEffect } from 'react';
// oxlint-disable-next-line no-restricted-imports -- the one place that takes it
import { Keyboard, Modal as BareModal, Platform, type ModalProps } from 'react-native';

import { staysForEntries } from '@/entries/offlineScreens';
import { TypedLasts } from '@/entries/step';
import { askFirst } from '@/entries/useTyped';
import { GroundContext } from '@/hooks/useGround';
import { PlaceContext, useTurn } from '@/platform/presentations';
import { markWish } from '@/utils/presses';

import { AboveKeyboard } from './AboveKeyboard';
import { FlashLayer } from './FlashMessage';
import { Still } from './Still';

type Props = ModalProps & {
  /** It still slides out: the next one may come, and messages show below it. */
  leaving?: boolean;
  /** Holds nothing that was typed, so it goes when a link or a notice leads to another screen. */
  viewer?: boolean;
};

/**
 * A modal is a window of its own, above all that the app draws: while it is open, flash messages show inside it. It
 * waits until the phone can open it, and lies over its own screen alone.
 */
export function Modal({
  children,
  visible = true,
  leaving = false,
  viewer,
  onRequestClose,
  ...props
}: Props) {
  const ground = use(GroundContext);
  const routeKey = use(NavigationRouteContext)?.key;
  const isCovered = Boolean(ground?.covered);
  /** What was typed stays: on an iPhone in sight; Android takes the modal away with its screen, and keeps its views. */
  const stays = isCovered && !viewer && Boolean(routeKey && staysForEntries(routeKey));
  const { id, isOpen } = useTurn(
    // One that slides out ends by itself: taken away half-way, it would come back with its screen.
    visible && (!isCovered || stays || leaving),
    props.animationType ?? 'none',
    leaving || (stays && Platform.OS === 'android'),
  );
  const enter = ground?.enter;
  useLayoutEffect(() => (isOpen ? enter?.() : undefined), [isOpen, enter]);
  // An iPhone keeps the keyboard of a field that the modal covers, and with it half of the modal.
  useEffect(() => {
    if (isOpen && Platform.OS === 'ios') Keyboard.dismiss();
  }, [isOpen]);
  const requestClose: typeof onRequestClose = (event) => {
    markWish();
    askFirst(() => onRequestClose?.(event));
  };
  return (
    <BareModal
      {...props}
      onRequestClose={requestClose}
      visible={isOpen}
      // Android shows a modal again only with a new property, and this one does nothing there.
      supportedOrientations={stays ? ['portrait'] : undefined}
    >
      <PlaceContext value={id}>
        {/* An iPhone has no back button, and not every sheet has a cross. */}
        <AboveKeyboard onEscape={requestClose as () => void}>
          {/* Nothing in it outlasts it, also where it belongs to a step that does. */}
          <TypedLasts value={false}>
            <Still shown={isOpen && !leaving}>{children}</Still>
          </TypedLasts>
        </AboveKeyboard>
      </PlaceContext>
      {isOpen && <FlashLayer layer={id} />}
    </BareModal>
  );
}
