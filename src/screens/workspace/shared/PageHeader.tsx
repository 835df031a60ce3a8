import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { badgeText } from '@/components/shell/footerTabs';
import { Press } from '@/components/ui/Press';
import { askFirst, everything } from '@/entries/useTyped';
import { useBackButton } from '@/hooks/useBackButton';
import { useUnreadCounts } from '@/hooks/useInbox';
import { useNav } from '@/hooks/useNav';
import { useScreenTitle } from '@/hooks/useScreenTitle';
import { useTheme } from '@/theme';
import { Icon, ORANGE, type IconName } from '@/theme/workspace';

import { useWorkspace } from '../frame/useWorkspace';
import { Gradient } from './Gradient';

/** The ground of buttons and chips on the gradient. */
export const GLASS = 'rgba(255,255,255,0.14)';
/** Second-rank text on the gradient. */
export const HAZE = 'rgba(255,255,255,0.78)';

type Props = {
  title?: string;
  /** One step back without it. */
  onBack?: () => unknown;
  /** `HeaderButton`s at the end of the top row. */
  right?: ReactNode;
  /** Below the top row. They bring their own headline, so the title gives way to them unless `keepTitle` is set. */
  children?: ReactNode;
  keepTitle?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function PageHeader({ title, onBack, right, children, keepTitle, style }: Props) {
  const { Fonts } = useTheme();
  const leave = useLeave(onBack);
  const isShown = !!title && (keepTitle || !children);
  const heading = useScreenTitle(isShown);
  return (
    <Gradient style={[styles.header, style]}>
      <View style={styles.row}>
        <HeaderButton icon="arrow-left" label="Back" onPress={leave} />
        <View {...heading} style={styles.title}>
          {isShown && (
            <Text numberOfLines={1} style={[Fonts.lsmall, Fonts.fw700, Fonts.white]}>
              {title}
            </Text>
          )}
        </View>
        {right}
      </View>
      {children ? <View style={styles.below}>{children}</View> : null}
    </Gradient>
  );
}

/** What the arrow does, and the phone's back button with it. */
function useLeave(onBack?: () => unknown) {
  const navigation = useNavigation();
  const { back } = useWorkspace();
  // A page that stands alone in its tab is not closed by going back, and nothing would ask for its texts.
  const isAlone = () => !onBack && navigation.getState()?.index === 0;
  const leaveAlone = () => askFirst(back, everything);
  useBackButton(() => isAlone() && leaveAlone());
  return () => (isAlone() ? leaveAlone() : (onBack ?? back)());
}

/** The header of the prospects' pages, with the bell and the way home. */
export function SimpleHeader({ showNotif = true, ...header }: Props & { showNotif?: boolean }) {
  const right = showNotif && (
    <>
      <BellButton />
      <HomeButton />
    </>
  );
  return <PageHeader right={right} {...header} />;
}

type ButtonProps = { icon: IconName; label: string; onPress: () => unknown; count?: number };

export function HeaderButton({ icon, label, onPress, count = 0 }: ButtonProps) {
  const { Colors } = useTheme();
  return (
    <Press label={count > 0 ? `${label}, ${count} unread` : label} onPress={onPress} style={styles.target}>
      <View style={styles.button}>
        <Icon name={icon} size={18} color={Colors.white} />
      </View>
      <CountBadge count={count} />
    </Press>
  );
}

export function BellButton() {
  const nav = useNav();
  const { alerts } = useUnreadCounts();
  return (
    <HeaderButton
      icon="bell"
      label="Notifications"
      count={alerts}
      onPress={() => nav.navigate('AlertNotif')}
    />
  );
}

export function HomeButton() {
  const { showTab } = useWorkspace();
  // The way back to this tab leads to its first page: a half-filled form would be gone.
  return (
    <HeaderButton
      icon="home"
      label="Workspace home"
      onPress={() => askFirst(() => showTab('home'), everything)}
    />
  );
}

/** Sits on the top right corner of its parent; nothing for 0. */
function CountBadge({ count }: { count: number }) {
  const { Fonts } = useTheme();
  if (count <= 0) return null;
  return (
    <View style={styles.badge}>
      <Text style={[Fonts.micro, Fonts.fw700]}>{badgeText(count)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 16, paddingVertical: 10 },
  row: { flexDirection: 'row', alignItems: 'center', marginHorizontal: -4 },
  title: { flex: 1, paddingHorizontal: 8 },
  below: { paddingTop: 6, paddingBottom: 10 },
  target: { alignItems: 'center' },
  button: {
    width: 36,
    height: 36,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: GLASS,
  },
  badge: {
    position: 'absolute',
    top: -1,
    right: -1,
    minWidth: 18,
    height: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ORANGE,
  },
});
