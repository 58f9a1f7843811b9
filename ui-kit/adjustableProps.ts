import { Platform, type ViewProps } from 'react-native';

const steps: Partial<Record<string, 1 | -1>> = { ArrowUp: 1, ArrowRight: 1, ArrowDown: -1, ArrowLeft: -1 };

/** Lets screen readers and, in browsers, the arrow keys move a draggable view step by step. */
export function adjustableProps(move: (step: 1 | -1) => void): ViewProps {
  if (Platform.OS !== 'web') {
    return {
      accessible: true,
      accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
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
  return { tabIndex: 0, onKeyDown } as unknown as ViewProps;
}
