/** Loans, cards and the other finance products. */
export const finance: Record<string, string> = {};
