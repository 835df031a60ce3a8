/** The code in a text message meant for this app: "OTP 1234" or "#1234". */
export const readOtp = (message: string): string | undefined => {
  const match = /OTP (\d{4})|#(\d{4})/.exec(message);
  return match?.[1] ?? match?.[2];
};

/** The number with only its ends to be read. */
export const maskMobile = (mobile: string): string => `${mobile.slice(0, 2)}******${mobile.slice(8)}`;
