import { today } from '../engine/clock';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asList, asText } from '../engine/values';
import { foliosOf, lineOf, linesOf } from './funds.ledger';
import { reportAddress } from './funds.reports';
import { investorsFor } from './funds.rights';
import { adviceFor, planOf, replayOf, reportOf } from './goals.baskets';

type Customer = Pick<Rec<'MfGoalPlan'>, 'CustomerPan' | 'CustomerMobile'>;

const statuses = new Set(['Active', 'Achieved', 'Cancelled']);

const keyOf = (folio: { FolioNo?: unknown; MfSchemeId?: unknown; Rta?: unknown }) =>
  [folio.FolioNo, folio.MfSchemeId, folio.Rta].map(asText).join('|');

/** PAN and mobile are typed by the caller, so they find only investors whom the caller may read anyway. */
const investorsOf = (db: Db, { CustomerPan, CustomerMobile }: Customer, call: Call) =>
  investorsFor(db, call).filter(
    ({ Pan, Mobile }) => (Pan && Pan === CustomerPan) || (Mobile && Mobile === CustomerMobile),
  );

export default function goals({ db, files, record, query, mutation, remove }: Api) {
  record('MfDnaResult', { owners: ['Contact.OwnerId'] });
  record('MfGoalFolioMap', { owners: ['Goal.CreatedBy'] });
  record('MfGoalPlan', {
    owners: ['CreatedBy'],
    writable: ['Title', 'TargetAmount', 'Status'],
    parts: ['MfGoalFolioMap.GoalId'],
    check({ Status }) {
      if (Status !== undefined && !statuses.has(asText(Status)))
        refuse('ERR_INVALID_VALUE', 'Unknown status');
    },
  });

  function contactFor(id: unknown, call: Call) {
    const contact = db.get('Contact', id);
    return contact && call.isMine(contact.OwnerId) ? contact : refuse('ERR_PERMISSION');
  }

  function goalFor(id: unknown, call: Call) {
    const goal = db.get('MfGoalPlan', id);
    return goal && call.isMine(goal.CreatedBy) ? goal : refuse('ERR_PERMISSION');
  }

  const foliosFor = (GoalId: unknown, call: Call) =>
    foliosOf(db, investorsOf(db, goalFor(GoalId, call), call));

  function mappingsOf(GoalId: string) {
    const MfGoalFolioMaps = db.where('MfGoalFolioMap', { GoalId });
    return { Count: MfGoalFolioMaps.length, MfGoalFolioMaps };
  }

  query(
    'MfCustomerDnaResult',
    ({ ContactId }, call) => db.find('MfDnaResult', { ContactId: contactFor(ContactId, call).Id }) ?? null,
  );

  mutation('SaveMfCustomerDnaResult', ({ Input }, call) => {
    const input = asInput(Input);
    const ContactId = contactFor(input.ContactId, call).Id;
    const [Score, QuestionCount] = [Math.round(Number(input.Score)), Math.round(Number(input.QuestionCount))];
    if (!(QuestionCount >= 6 && QuestionCount <= 12 && Score >= QuestionCount && Score <= 5 * QuestionCount))
      refuse('ERR_INVALID_VALUE', 'This score cannot be reached');
    const result = {
      ContactId,
      Score,
      QuestionCount,
      ProfileName: asText(input.ProfileName),
      BasketName: asText(input.BasketName),
    };
    const old = db.find('MfDnaResult', { ContactId });
    return old ? db.update('MfDnaResult', old.Id, result) : db.insert('MfDnaResult', result);
  });

  query('MfGoalPlan', ({ Input }) => adviceFor(db, planOf(Input)));

  query('MfGoalTimeMachine', ({ Input }) => {
    const plan = planOf(Input);
    const { BasketName } = asInput(Input);
    const asked = adviceFor(db, plan).Baskets.filter(({ Name }) => !BasketName || Name === BasketName);
    return { ...plan, Baskets: asked.map((basket) => replayOf(plan, basket)) };
  });

  query('MfGoalPlanReport', ({ Input }) => ({
    PdfUrl: reportAddress(files, files.pdf('Goal Plan', reportOf(db, asInput(Input))), 'Goal Plan.pdf'),
  }));

  mutation('SaveMfGoalPlan', ({ Input }, call) => {
    const input = asInput(Input);
    const text = (name: string) => asText(input[name]).trim();
    const customer = {
      CustomerPan: text('CustomerPan').toUpperCase(),
      CustomerMobile: text('CustomerMobile'),
    };
    const investors = investorsOf(db, customer, call);
    // A family may share a mobile, never a PAN.
    const investor = investors.find(({ Pan }) => Pan === customer.CustomerPan) ?? investors[0];
    const asTyped = ['CustomerName', 'CustomerDob', 'Title', 'ReturnColumn', 'Warning', 'ChosenBasketName'];
    return db.insert('MfGoalPlan', {
      ...Object.fromEntries(asTyped.map((name) => [name, text(name)])),
      ...planOf(input),
      ...customer,
      CreatedBy: call.me.Id,
      ContactId: contactFor(input.ContactId, call).Id,
      CustomerUserId: investor?.UserId,
      TargetAmount: Number(input.TargetAmount) || 0,
      Status: statuses.has(text('Status')) ? text('Status') : 'Active',
      Baskets: { Items: asList(input.Baskets) },
    });
  });

  mutation('DeleteMfGoalPlan', ({ Id }, call) => {
    remove('MfGoalPlan', goalFor(Id, call).Id, call);
    return true;
  });

  query('MfGoalCustomerFolios', ({ GoalId }, call) =>
    linesOf(db, foliosFor(GoalId, call), today(), 'live').map(
      ({ folio, scheme, CurValue, NetInv, Profit }) => ({
        FolioNo: folio.FolioNo,
        MfSchemeId: folio.MfSchemeId,
        Rta: folio.Rta,
        // A registrar's line that was never matched with a scheme of the utility.
        MfuSchemeId: folio.$unmatched ? '' : scheme.Id,
        SchemeName: scheme.PlanName,
        CurValue,
        NetInv,
        Profit,
      }),
    ),
  );

  query('MfGoalFolioMaps', ({ GoalId }, call) => mappingsOf(goalFor(GoalId, call).Id));

  query('MfGoalMappedFolios', ({ GoalId }, call) => {
    const taken = new Set(
      db.all('MfGoalFolioMap').flatMap((map) => (map.GoalId === GoalId ? [] : keyOf(map))),
    );
    return foliosFor(GoalId, call)
      .map(keyOf)
      .filter((key) => taken.has(key));
  });

  mutation('SaveMfGoalFolioMaps', ({ Input }, call) => {
    const input = asInput(Input);
    const GoalId = goalFor(input.GoalId, call).Id;
    const folios = new Map(foliosFor(GoalId, call).map((folio) => [keyOf(folio), folio]));
    for (const { Id } of db.where('MfGoalFolioMap', { GoalId })) db.remove('MfGoalFolioMap', Id);
    for (const row of asList(input.Mappings).map(asInput)) {
      const folio = folios.get(keyOf(row));
      if (row.FolioNo && !folio) refuse('ERR_INVALID_VALUE', 'This folio does not belong to the customer');
      db.insert('MfGoalFolioMap', {
        GoalId,
        MfuSchemeId: asText(row.MfuSchemeId),
        SchemeName: asText(row.SchemeName),
        WeightPct: Number(row.WeightPct) || 0,
        PlanAmount: Number(row.PlanAmount) || 0,
        FolioNo: folio?.FolioNo ?? '',
        MfSchemeId: folio?.MfSchemeId ?? '',
        Rta: folio?.Rta ?? '',
        CurValue: (folio && lineOf(db, folio, today(), 'live')?.CurValue) ?? 0,
        MatchType: row.MatchType === 'auto' ? 'auto' : 'manual',
        Status: folio ? 'mapped' : 'unfulfilled',
      });
    }
    return mappingsOf(GoalId);
  });
}
