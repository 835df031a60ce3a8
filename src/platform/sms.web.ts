import type * as phone from './sms';

// A browser shows nobody the phone's number or messages; its own autofill offers both.
export const requestPhoneNumber: typeof phone.requestPhoneNumber = async () => '';
export const getAppSignatures: typeof phone.getAppSignatures = async () => [];
export const listenForMessages: typeof phone.listenForMessages = () => () => {};
