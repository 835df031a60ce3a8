// oxlint-disable-next-line no-restricted-imports -- the one place that takes it
import { Modal as BareModal, type ModalProps } from 'react-native';

import { FlashLayer } from './FlashMessage';

/** A modal is a window of its own, above all that the app draws: while it is open, flash messages show inside it. */
export function Modal({ children, ...props }: ModalProps) {
  return (
    <BareModal {...props}>
      {children}
      {props.visible !== false && <FlashLayer />}
    </BareModal>
  );
}
