import { Alert } from '@/platform/alert';
import { GetErrValue } from '@/utils/string';

/** Tells a failed save in a dialog: its request asks for silence. */
export const alertFailure = (error: unknown, fallback: string) =>
  Alert.alert(GetErrValue(error, (english) => english).trim() || fallback);
