import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { NO_CONNECTION } from '@/utils/plainWords';
import { getChatFileUrl } from '@/utils/uploads';

import { getSessionNumber } from '../session';
import { isOpen, type Socket } from '../socket';
import type { ChatMessage, Place } from './message';
import { PATIENCE } from './pages';

const tell = (text: string) => showMessage({ type: 'danger', message: i18n.t(text), position: 'top' });

/** Asks for a message's deletion. The server tells of a success only, so silence is the failure. */
export function deleteMessage(socket: Socket | null, place: Place, { _id, file }: ChatMessage): void {
  if (!socket || !isOpen(socket)) return tell(NO_CONNECTION);
  const session = getSessionNumber();
  const timer = setTimeout(() => {
    socket.off('message', hear);
    if (session === getSessionNumber()) tell('The message could not be deleted. Please try again.');
  }, PATIENCE);
  const hear = (text: string) => {
    const notice = JSON.parse(text) as ChatMessage;
    if (!notice.isDel || notice._id !== _id) return;
    clearTimeout(timer);
    socket.off('message', hear);
  };
  socket.on('message', hear);
  socket.emit(
    'delMsg',
    JSON.stringify({ ID: _id, Name: getChatFileUrl(place.type, place.typeId, String(file)) }),
  );
}
