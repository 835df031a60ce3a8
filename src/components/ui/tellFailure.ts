import { reasonOf, titleOf } from '@/graphql/outcome';
import { Alert } from '@/platform/alert';
import { i18n } from '@/translations';
import { WENT_WRONG } from '@/utils/plainWords';

type Told = { error: unknown; unanswered?: boolean };

/** Tells in a dialog what became of a save that was asked for silence. `otherwise` stands in for a missing reason. */
export const tellFailure = (
  { error, unanswered = false }: Told,
  title = 'Error',
  otherwise = WENT_WRONG,
): void => Alert.alert(i18n.t(titleOf({ unanswered }, title)), reasonOf({ error }, otherwise));
