import { reasonOf } from '@/graphql/outcome';
import { Alert } from '@/platform/alert';

/** Tells a failed save in a dialog: its request asks for silence. */
export const alertFailure = (error: unknown, fallback: string) => Alert.alert(reasonOf({ error }, fallback));
