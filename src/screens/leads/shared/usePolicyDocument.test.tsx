import { ApolloClient, InMemoryCache } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { MockLink } from '@apollo/client/testing';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';

import { openLink } from '@/platform/openLink';
import { showMessage } from '@/utils/flash';
import { navigationRef } from '@/utils/navigation';

import { motorSources, usePolicyDocument, type Policy } from './usePolicyDocument';
import { GETMOTORPOLICYPDF } from './view/documents';

jest.mock('@/platform/openLink', () => ({ openLink: jest.fn(async () => true) }));
jest.mock('@/utils/flash', () => ({ showMessage: jest.fn() }));

const stored = 'https://store.example/policy.pdf';
const made = 'https://store.example/made.pdf';
const policy = {
  Id: 'p1',
  PdfLink: ` ${stored} `,
  MotorQuoteId: 'q1',
  PolicyNum: '7',
  Insurer: 'Go Digit',
} as Policy;

/** What lies in the store: the end of an address, and the type of what it answers. */
let files: Record<string, string>;
const ask = jest.fn(async (address: string) => {
  const type = Object.entries(files).find(([end]) => address.endsWith(end))?.[1];
  return { ok: !!type, headers: new Headers({ 'content-type': type ?? 'application/xml' }) };
});

beforeEach(() => {
  jest.clearAllMocks();
  globalThis.fetch = ask as unknown as typeof fetch;
});

async function open(record: Policy, times = 1) {
  const { MotorQuoteId, PolicyNum, Insurer } = record;
  const answer = {
    request: { query: GETMOTORPOLICYPDF, variables: { Input: { MotorQuoteId, PolicyNum, Insurer } } },
    result: {
      data: { GetMotorPolicyPdf: { __typename: 'MotorPolicyPdf', PdfLink: made, KycLink: null } },
    },
    maxUsageCount: 2,
  };
  const client = new ApolloClient({
    cache: new InMemoryCache(),
    link: new MockLink([answer]),
    devtools: { enabled: false },
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <ApolloProvider client={client}>{children}</ApolloProvider>
  );
  const { result } = renderHook(() => usePolicyDocument(motorSources(record)), { wrapper });
  for (let time = 0; time < times; time += 1) {
    // oxlint-disable-next-line no-await-in-loop -- one press after the other
    await act(() => result.current.handleDownload());
  }
  expect(result.current.stage).toBe('idle');
  return jest.mocked(openLink).mock.calls.map(([address]) => address);
}

test('the uploaded copy comes first, then the stored link; an XML answer is no document', async () => {
  files = { 'p1/PolicyCopy': 'application/pdf', 'policy.pdf': 'application/pdf' };
  expect(await open(policy)).toEqual([expect.stringMatching(/lead\/insurance\/motor\/p1\/PolicyCopy$/)]);
  jest.mocked(openLink).mockClear();
  files = { 'p1/PolicyCopy': 'text/xml; charset=utf-8', 'policy.pdf': 'application/pdf' };
  expect(await open(policy)).toEqual([stored]);
});

test('without either the server makes one, and every press opens it', async () => {
  files = {};
  expect(await open({ ...policy, PdfLink: '  ' }, 2)).toEqual([made, made]);
  expect(ask).toHaveBeenCalledTimes(2);
});

test.each([null, '00000000-0000-0000-0000-000000000000'])(
  'the quote %s is nothing to make it from',
  async (MotorQuoteId) => {
    files = {};
    expect(await open({ ...policy, MotorQuoteId })).toEqual([]);
    expect(showMessage).toHaveBeenCalledWith({
      message: 'Unable to download policy - no accessible source',
      type: 'danger',
    });
  },
);

test('a document that is found late does not open over another screen', async () => {
  files = { 'policy.pdf': 'application/pdf' };
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  const inFront = jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'else', name: 'Chat' });
  inFront.mockReturnValueOnce({ key: 'lead', name: 'LeadView' });
  expect(await open(policy)).toEqual([]);
  expect(showMessage).not.toHaveBeenCalled();
  jest.restoreAllMocks();
});
