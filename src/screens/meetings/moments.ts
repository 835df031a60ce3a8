export const DAY = 'DD MMM YYYY';
export const TIME = 'hh:mm a';
