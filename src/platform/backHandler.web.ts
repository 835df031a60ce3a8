import type { BackHandler as Phone } from './backHandler';

type Listener = Parameters<typeof Phone.addEventListener>[1];

let listeners: Listener[] = [];

// Dialogs answer the same key on the document and stop it there, before it comes to the window. One that is still
// fading in does not do so yet: what lies below it must not move all the same.
function onKeyUp(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return;
  if (document.querySelector('[aria-modal="true"]')) return;
  listeners.findLast((listener) => listener());
}

/** In the browser the Escape key is the back button. */
export const BackHandler: typeof Phone = {
  addEventListener: (_event, listener) => {
    if (!listeners.length) window.addEventListener('keyup', onKeyUp);
    listeners = [...listeners, listener];
    return {
      remove: () => {
        listeners = listeners.filter((entry) => entry !== listener);
        if (!listeners.length) window.removeEventListener('keyup', onKeyUp);
      },
    };
  },
  exitApp: () => {},
};
