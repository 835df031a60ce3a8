export type Notice = {
  title: string;
  message: string;
  imageUrl?: string;
  /** Without it the notice has no "View" button. */
  onViewPress?: () => void;
};

let showNotification: ((notice: Notice) => void) | undefined;

/** Asks for the in-app notice from code outside the screens. */
export const NotificationService = {
  setShowNotification(callback: (notice: Notice) => void) {
    showNotification = callback;
  },
  show({ title, message, imageUrl, onViewPress }: Notice) {
    showNotification?.({ title, message, imageUrl, onViewPress });
  },
};
