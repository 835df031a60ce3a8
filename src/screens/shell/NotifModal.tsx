/** The place of promotions over the whole app. None is running, so it stays empty. */
export const NotifModal = () => null;
