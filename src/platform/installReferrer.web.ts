/** A page is not installed from a store. */
export const getInstallReferrer = async (): Promise<string> => '';
