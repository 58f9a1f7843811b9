import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { Text } from '../base/Text';
import { useTheme } from '../theme';
import { Announce } from './Announce';

export interface ToastMessage {
  title?: string;
  text: string;
  /** For a single character, such as an emoji. */
  isLarge?: boolean;
  /** Set if another host has already shown the message for a while. */
  remainingMs?: number;
}

const hosts = new Set<(message: ToastMessage) => void>();

/** Shows a message for three seconds, in the `ToastHost` that was mounted last. */
export function toast(message: ToastMessage): void {
  [...hosts].at(-1)?.(message);
}

const shownMs = 3000;

interface ToastHostProps {
  bottom?: number;
  /** For a dialog: when it closes, the screen below goes on showing the message. */
  isInDialog?: boolean;
}

/** Shows the messages of `toast` on its screen. A new one replaces the last. */
export function ToastHost({ bottom = 20, isInDialog }: ToastHostProps) {
  const { Colors } = useTheme();
  const [message, setMessage] = useState<ToastMessage | null>(null);
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    let last: ToastMessage | undefined;
    let shownAt = 0;
    const show = (next: ToastMessage) => {
      last = next;
      shownAt = Date.now();
      setMessage({ ...next });
    };
    hosts.add(show);
    return () => {
      hosts.delete(show);
      const remainingMs = shownAt + shownMs - Date.now();
      if (isInDialog && last && remainingMs > 0) toast({ ...last, remainingMs });
    };
  }, [isInDialog]);
  useEffect(() => {
    if (!message) return;
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: 200, useNativeDriver: supportsNativeDriver });
    const animation = Animated.sequence([fade(1), Animated.delay(message.remainingMs ?? shownMs), fade(0)]);
    animation.start(({ finished }) => finished && setMessage(null));
    return () => animation.stop();
  }, [message, opacity]);
  if (!message) return null;
  return (
    <Animated.View
      pointerEvents="none"
      style={[styles.toast, { bottom, opacity, backgroundColor: Colors.DefaultBackground }]}
    >
      <Announce>{!message.remainingMs && [message.title, message.text].filter(Boolean).join('. ')}</Announce>
      {!!message.title && (
        <Text size={14} weight="700" align="center">
          {message.title}
        </Text>
      )}
      <Text size={message.isLarge ? 20 : 14} align="center">
        {message.text}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    zIndex: 100,
    alignSelf: 'center',
    minWidth: '30%',
    maxWidth: '90%',
    borderRadius: 16,
    paddingHorizontal: 16,
    paddingVertical: 12,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.2,
    shadowRadius: 8,
    elevation: 6,
  },
});
