import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

type Props = { expanded: boolean; duration?: number; children: ReactNode };

/** Folds its content away. It stays mounted, so that the fields of a closed card are checked too. */
export function Collapse({ expanded, duration = 250, children }: Props) {
  const [height] = useState(() => new Animated.Value(0));
  const [full, setFull] = useState(0);
  const [isShut, setIsShut] = useState(!expanded);
  if (expanded && isShut) setIsShut(false);

  useEffect(() => {
    const fold = Animated.timing(height, { toValue: expanded ? full : 0, duration, useNativeDriver: false });
    fold.start(({ finished }) => finished && !expanded && setIsShut(true));
    return () => fold.stop();
  }, [height, expanded, full, duration]);

  return (
    <Animated.View style={[styles.frame, { height }, isShut && styles.shut]}>
      <View style={styles.content} onLayout={({ nativeEvent }) => setFull(nativeEvent.layout.height)}>
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  shut: { display: 'none' },
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
});
