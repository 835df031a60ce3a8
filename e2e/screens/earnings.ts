import type { routes } from '../../src/screens/earnings/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  LedgerTaxes: {},
  MfLoyaltyPoints: {},
  LifeLoyaltyPoints: {},
  MfLoyaltyLedger: {},
  LifeLoyaltyLedger: {},
  MfPayoutFolios: {
    params(db, me) {
      const { AccDate, Amount } = db
        .where('MfLedger', { UserId: me.Id })
        .findLast((entry) => entry.Amount! > 0)!;
      return { AccDate, Amount };
    },
  },
  LifeLedgerCommissions: {
    params(db, me) {
      const { Id, Amount, CreatedAt } = db.where('LifeLedger', { UserId: me.Id }).at(-1)!;
      return { LedgerId: Id, Amount, CreatedAt };
    },
  },
  PosTdsForms: {},
};
