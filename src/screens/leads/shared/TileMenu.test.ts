import type { LeadViewProps } from './section';
import { policyTile } from './TileMenu';

test.each([
  ['Quotes Sent', false, 'owner', 'Add\nPolicy'],
  ['Quotes Sent', false, 'other', false],
  ['Policy Issued', false, 'owner', false],
  ['Quotes Sent', true, 'owner', 'Edit\nPolicy'],
  ['Policy Issued', true, 'other', 'View\nPolicy'],
  ['Open', true, 'owner', false],
])('"%s", policy %s, for the %s: %j', (Status, exists, Id, text) => {
  const props = { lead: { Status, OwnerId: 'owner' }, Me: { Id, Role: 'POS' } } as LeadViewProps;
  const tile = policyTile(props, { exists, view: () => {}, add: () => {} });
  expect(tile && tile.txt).toBe(text);
});
