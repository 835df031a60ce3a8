/** In tests the connection changes when the test calls the listener. */
export const onConnection = jest.fn((_tell: (isOnline: boolean) => void) => () => {});
