import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Modal, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Text, Touchable } from '../base';
import { useTheme } from '../theme';

interface InfoTipProps {
  label: string;
  /** What the tip says. */
  tip: string;
  onOpen?: () => void;
  style?: StyleProp<ViewStyle>;
  /** What is pressed. */
  children: ReactNode;
}

const shownMs = 3000;

/** A press shows a few words below the thing pressed, which go by themselves. */
export function InfoTip({ label, tip, onOpen, style, children }: InfoTipProps) {
  const { Colors } = useTheme();
  const { width } = useWindowDimensions();
  const [place, setPlace] = useState<{ top: number; right: number } | null>(null);
  const trigger = useRef<View>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const close = () => setPlace(null);
  const open = () => {
    onOpen?.();
    clearTimeout(timer.current);
    timer.current = setTimeout(close, shownMs);
    trigger.current?.measureInWindow((x, y, ownWidth, height) =>
      setPlace({ top: y + height + 6, right: Math.max(8, width - x - ownWidth) }),
    );
  };

  return (
    <View ref={trigger} collapsable={false}>
      <Touchable label={label} onPress={open} style={style}>
        {children}
      </Touchable>
      <Modal visible={!!place} transparent animationType="fade" onRequestClose={close}>
        <Touchable accessibilityLabel={`${label}_close`} activeOpacity={1} style={StyleSheet.absoluteFill} onPress={close} />
        {place && (
          <View style={[styles.tip, place, { backgroundColor: Colors.PrimaryDarkColor }]}>
            <Text size="SmallSize" color="PrimaryInvertedColor">
              {tip}
            </Text>
          </View>
        )}
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  tip: { position: 'absolute', maxWidth: 280, borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8 },
});
