import { StyleSheet } from 'react-native';

import { family } from '@/platform/font';
import type { Picture } from '@/theme/Images';
import { palette } from '@/theme/palette';

/** How a drop-down list looks, by its parts. */
export default StyleSheet.create({
  container: { width: '95%', borderWidth: 1, borderColor: '#0CC568', borderRadius: 4 },
  listItemContainer: { height: 40, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  listChildContainer: { paddingLeft: 40 },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 10,
    backgroundColor: palette.grey300,
  },
  searchInput: {
    flex: 1,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderWidth: 1,
    borderColor: palette.grey300,
    borderRadius: 8,
  },
  modalTitle: { fontFamily: family('Poppins-Medium'), fontSize: 18 },
});

export const ICONS: Record<'ARROW_DOWN' | 'ARROW_UP' | 'TICK' | 'CLOSE', Picture> = {
  ARROW_DOWN: require('@/theme/assets/images/drop-down/arrow-down.png'),
  ARROW_UP: require('@/theme/assets/images/drop-down/arrow-up.png'),
  TICK: require('@/theme/assets/images/drop-down/tick.png'),
  CLOSE: require('@/theme/assets/images/drop-down/close.png'),
};
