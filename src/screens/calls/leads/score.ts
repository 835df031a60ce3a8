type Report = { ExpScore?: number | string | null } | null;

type Scored = {
  Finance?: { Loan?: { CreditReport?: Report } | null } | null;
  Referrer?: { CrReport?: Report } | null;
};

/** The loan's credit score, else the referrer's. Lenders write a score of 0, a person without a history, as -1. */
export function scoreOf({ Finance, Referrer }: Scored): string {
  const score = String((Finance?.Loan?.CreditReport?.ExpScore || Referrer?.CrReport?.ExpScore) ?? '');
  return score === '0' ? '-1' : score;
}
