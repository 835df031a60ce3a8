import { ApolloClient, ApolloLink, InMemoryCache, Observable } from '@apollo/client';
import { Kind, type FieldNode, type OperationDefinitionNode } from 'graphql';

import { correctLead } from './correctLead';

/** A server whose customer has so many leads, and what it was sent to store. */
function serverWith(leads: number) {
  const stored: Record<string, unknown> = {};
  const Contact = { __typename: 'Contact', Id: 'c1', FullName: 'Uma Nair', Mobile: '9811111111' };
  const Leads = Array.from({ length: leads }, (_, index) => ({
    __typename: 'Lead',
    Id: `l${index}`,
    Contact,
    Insurance: { __typename: 'Insurance', Id: `l${index}`, GroupTermLife: { __typename: 'Cover', Id: 'g1' } },
  }));
  const link = new ApolloLink(({ query, variables }) => {
    const { selectionSet } = query.definitions.find(
      ({ kind }) => kind === Kind.OPERATION_DEFINITION,
    ) as OperationDefinitionNode;
    const { name } = selectionSet.selections[0] as FieldNode;
    if (name.value !== 'MyLeads') stored[name.value] = variables.Input;
    return new Observable((answer) => {
      answer.next({ data: { [name.value]: { __typename: 'LeadList', Count: leads, Leads } } });
      answer.complete();
    });
  });
  const client = new ApolloClient({
    cache: new InMemoryCache(),
    link,
    devtools: { enabled: false },
    defaultOptions: { mutate: { fetchPolicy: 'no-cache' } },
  });
  return { stored, client };
}
const lead = { Id: 'l0', ContactId: 'c1' };

test('each part of a lead goes with its own call, and what has not changed not at all', async () => {
  const { client, stored } = serverWith(1);
  const changes = {
    lead: { Description: 'By ship' },
    contact: {},
    product: { Travel: { ToCountry: 'Japan' }, GroupTermLife: { Premium: 12_000 } },
  };
  expect(await correctLead(client, lead, changes)).toEqual({ ok: true, data: true });
  expect(stored).toEqual({
    UpdateMyLead: { Id: 'l0', Description: 'By ship' },
    UpdateMyTravelInsurance: { Id: 'l0', ToCountry: 'Japan' },
    // It alone has an identifier of its own.
    UpdateGroupTermLife: { Id: 'g1', Premium: 12_000 },
  });
  const nothing = { lead: {}, contact: {}, product: { Travel: {} } };
  expect(await correctLead(client, lead, nothing)).toEqual({ ok: true, data: false });
});

test.each([
  [1, { FullName: 'Uma Nayar', Email: '' }, { FullName: 'Uma Nayar', Email: '' }],
  [2, { FullName: 'uma nair', Mobile: '9811111111', Email: '' }, { Email: '' }],
  [2, { FullName: 'Meena Nair', Email: '' }, undefined],
])('with %i leads a customer takes of %j: %j', async (leads, contact, taken) => {
  const { client, stored } = serverWith(leads);
  const { ok } = await correctLead(client, lead, { lead: {}, contact, product: {} });
  expect(ok).toBe(Boolean(taken));
  expect(stored).toEqual(taken ? { UpdateMyLead: { Id: 'l0', Contact: { ...taken, Id: 'c1' } } } : {});
});
