import { useContext, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { isOpen, SocketContext } from '@/session/socket';
import { useTheme } from '@/theme';

const REST = 1500;

/** Says that nothing comes in or goes out now. A short break, as when the app starts, isn't told. */
export function ConnectionNote() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const socket = useContext(SocketContext);
  const [isConnected, setConnected] = useState(true);
  useEffect(() => {
    const check = () => setConnected(!!socket && isOpen(socket));
    let timer = setTimeout(check, REST);
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(check, REST);
    };
    socket?.on('connect', check);
    socket?.on('disconnect', wait);
    return () => {
      clearTimeout(timer);
      socket?.off('connect', check);
      socket?.off('disconnect', wait);
    };
  }, [socket]);
  if (isConnected) return null;
  return (
    <Text role="status" style={[Fonts.tiny, Fonts.fw500, Fonts.center, Fonts.textnumber, styles.note]}>
      {t('Connecting…')}
    </Text>
  );
}

const styles = StyleSheet.create({ note: { paddingVertical: 6, backgroundColor: '#FFF7E0' } });
