import type { ReactNode } from 'react';

export type FlashRequest = {
  /** Shown as it is: callers translate. */
  message?: string;
  /** "success" and "danger" have looks of their own, everything else is a notice. */
  type?: 'success' | 'danger' | 'warning' | 'info' | 'error' | 'default';
  /** Draws the content in place of the message. */
  component?: () => ReactNode;
  position?: 'top' | 'bottom';
};

export type FlashHost = {
  showFlashMessage: (request: FlashRequest) => void;
  closeFlashMessage: () => void;
};

let host: FlashHost | undefined;

/** Connects callers anywhere in the app to the one host that draws flash messages. */
export const FlashMessageManager = {
  register(candidate: FlashHost) {
    host ??= candidate;
  },
  unregister(_host: FlashHost) {
    host = undefined;
  },
  getDefault: () => host,
};

export function showMessage({
  message,
  type = 'default',
  component,
  position = 'bottom',
}: FlashRequest): void {
  FlashMessageManager.getDefault()?.showFlashMessage({ message, type, component, position });
}

export function hideMessage(): void {
  FlashMessageManager.getDefault()?.closeFlashMessage();
}
