import { Platform, type ViewProps } from 'react-native';

const steps: Partial<Record<string, 1 | -1>> = { ArrowUp: 1, ArrowRight: 1, ArrowDown: -1, ArrowLeft: -1 };

interface Adjustable {
  /** From 1 to `max`, or 0 while nothing is chosen. */
  value: number;
  max: number;
  move: (step: 1 | -1) => void;
}

/** Lets screen readers and, in browsers, the arrow keys move a draggable view step by step. */
export function adjustableProps({ value, max, move }: Adjustable): ViewProps {
  const range = { 'aria-valuemin': 1, 'aria-valuemax': max, 'aria-valuenow': value };
  if (Platform.OS !== 'web') {
    return {
      ...range,
      accessible: true,
      // With the role "slider", VoiceOver couldn't change the value, and TalkBack wouldn't say the new one.
      accessibilityRole: 'adjustable',
      ...(Platform.OS === 'ios'
        ? // Without a text, VoiceOver says a percentage. It needs no actions, and would list them in English.
          { 'aria-valuetext': value ? String(value) : '' }
        : { accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }] }),
      onAccessibilityAction: ({ nativeEvent }) => move(nativeEvent.actionName === 'increment' ? 1 : -1),
    };
  }
  const onKeyDown = (event: KeyboardEvent) => {
    const step = steps[event.key];
    // With these keys, it is a shortcut of the browser: Alt + Left goes back.
    if (!step || event.altKey || event.ctrlKey || event.metaKey) return;
    // Keeps the browser from scrolling.
    event.preventDefault();
    move(step);
  };
  return { ...range, role: 'slider', tabIndex: 0, onKeyDown } as unknown as ViewProps;
}
