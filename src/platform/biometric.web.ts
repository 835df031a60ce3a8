import { askAbove } from './alert.web';

/** A page cannot ask for the computer's own lock, so a dialog stands in for it. */
export const authenticate = (message: string): Promise<boolean> =>
  new Promise((resolve) => {
    askAbove({
      title: message,
      message: 'In the browser this question takes the place of your fingerprint.',
      buttons: [
        { text: 'Cancel', style: 'cancel', onPress: () => resolve(false) },
        { text: 'Confirm', onPress: () => resolve(true) },
      ],
    });
  });
