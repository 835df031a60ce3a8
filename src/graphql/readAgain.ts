import type { ApolloClient, ObservableQuery } from '@apollo/client';

import { holdScreen } from '@/utils/heldScreens';
import { getCurrentRoute } from '@/utils/navigation';

import { isUnanswered } from './transport';

let unread: ObservableQuery[] = [];
let reading = false;

/** Runs with the screen in front kept in place: nobody asked for these requests. */
export async function inPlace<Result>(task: () => Promise<Result>): Promise<Result> {
  const route = getCurrentRoute();
  const release = route && holdScreen(route.key);
  return task().finally(release);
}

/** Goes on with what the screens still have to ask again, now that the server can be reached. */
export async function goOnReading() {
  if (reading || !unread.length) return;
  reading = true;
  await inPlace(async () => {
    for (let query = unread.pop(); query; query = unread.pop()) {
      if (!query.hasObservers()) continue;
      // oxlint-disable-next-line no-await-in-loop -- one at a time, for a weak network
      const error: unknown = await query.refetch().then(
        (answer) => answer.error,
        (failure: unknown) => failure,
      );
      if (!isUnanswered(error)) continue;
      unread.push(query);
      break;
    }
  });
  reading = false;
}

/**
 * What the open screens show may be older than a mutation that nobody answered. They ask again, the latest first,
 * and those that cannot do so now when the server next answers.
 */
export function readAgain(client: ApolloClient) {
  unread = [...client.getObservableQueries('active')];
  void goOnReading();
}
