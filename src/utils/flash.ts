import type { ReactNode } from 'react';

import { forgetSuccess, tellSuccess } from './successes';

export type FlashRequest = {
  /** Shown as it is: callers translate. */
  message?: string;
  /** "success" and "danger" have looks of their own, everything else is a notice. */
  type?: 'success' | 'danger' | 'warning' | 'info' | 'error' | 'default';
  /** Draws the content in place of the message. */
  component?: () => ReactNode;
  position?: 'top' | 'bottom';
  /** A message replaces the one before it. This one stays when other bad news follows at once. */
  firm?: boolean;
  /** How many milliseconds it stays, where that is not the usual time. */
  duration?: number;
};

export type FlashHost = {
  showFlashMessage: (request: FlashRequest) => void;
  closeFlashMessage: () => void;
};

/** What follows sooner belongs to the same tap. */
const AT_ONCE = 250;

let host: FlashHost | undefined;
let firmUntil = 0;
let latest: string | undefined;
/** When the message was shown, if it is bad news. */
let badSince = 0;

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

function show({ message, type = 'default', component, position = 'bottom', firm, duration }: FlashRequest) {
  if (firm) firmUntil = Date.now() + AT_ONCE;
  else if (type !== 'success' && Date.now() < firmUntil) return;
  latest = message;
  badSince = type === 'danger' || type === 'warning' ? Date.now() : 0;
  FlashMessageManager.getDefault()?.showFlashMessage({ message, type, component, position, duration });
}

export function showMessage(request: FlashRequest): void {
  if (request.type === 'success') return tellSuccess(() => show(request));
  forgetSuccess();
  show(request);
}

/** Ends the message on show; with its text, only that one. */
export function hideMessage(only = latest): void {
  if (only !== latest) return;
  firmUntil = badSince = 0;
  FlashMessageManager.getDefault()?.closeFlashMessage();
}

/** For the start of another try: what was said of the last one would outlast its success. */
export function beginTry(): void {
  if (badSince && Date.now() > badSince + AT_ONCE) hideMessage();
}
