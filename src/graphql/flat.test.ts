import { parse, print } from 'graphql';

import { flat } from './flat';

test('fragments give their fields, nested ones too, and no document names their types', () => {
  const document = parse(`
    query Leads($Filters: Filters) { MyLeads(Filters: $Filters) { ...Rows } }
    fragment Rows on LeadRows { Count Leads { ...Core Owner { ...Name } } }
    fragment Core on Lead { Id }
    fragment Name on User { FullName }
  `);
  expect(print(flat(document))).toBe(
    print(
      parse(
        'query Leads($Filters: Filters) { MyLeads(Filters: $Filters) { Count Leads { Id Owner { FullName } } } }',
      ),
    ),
  );
});
