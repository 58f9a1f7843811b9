import { isValidElement, type ReactNode, type Ref, use, useRef, useState } from 'react';
import {
  type AccessibilityRole,
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { isStrayPress } from '#/platform/strayPress';
import { loggingErrors } from '#/platform/surviveErrors';
import { Icon } from './Icon';
import { NotePress } from './NotePress';
import { PressArea } from './PressArea';

export interface TouchableProps extends Omit<
  PressableProps,
  'ref' | 'role' | 'children' | 'style' | 'onPress' | 'accessibilityRole' | 'accessibilityLabel'
> {
  children?: ReactNode;
  /** Names a press in the log, and the control for tests. Nobody hears it. */
  label?: string;
  /** What the log says of a press besides. */
  details?: object;
  /** Read out where no words stand on the control. */
  'aria-label'?: string;
  /** Tells it from equal ones for those who hear it: the name of whom or what it is for, after the `aria-label`. */
  about?: string | null;
  role?: AccessibilityRole;
  style?: StyleProp<ViewStyle>;
  /** Until a returned promise has ended, it looks held and ignores further presses. */
  onPress?: () => unknown;
  /** Ignores presses while what an earlier one has started is still running. */
  isBusy?: boolean;
  /** How strongly it fades while held; 1 shows nothing. */
  activeOpacity?: number;
  ref?: Ref<ViewInstance>;
}

export type PressLogger = (label: string, details: object | undefined) => void;

let logPress: PressLogger | null = null;

/** Hears of every press of a labelled control. */
export function setPressLogger(logger: PressLogger | null): void {
  logPress = logger;
}

/** Whatever can be pressed. */
export function Touchable({
  label,
  details,
  role = 'button',
  style,
  onPress,
  isBusy = false,
  disabled,
  activeOpacity = 0.6,
  children,
  'aria-label': words,
  about,
  ...rest
}: TouchableProps) {
  const notePress = use(NotePress);
  const isRunning = useRef(false);
  const [isHeld, setHeld] = useState(false);

  const press = (event?: GestureResponderEvent) => {
    if (isBusy || isRunning.current || isStrayPress(isRunning, event)) return;
    // React Native's types still allow the tag of the old architecture.
    if (typeof event?.currentTarget === 'object') notePress?.(event.currentTarget);
    if (label) logPress?.(label, details);
    const result = onPress?.();
    if (!(result instanceof Promise)) return;
    isRunning.current = true;
    setHeld(true);
    const end = () => {
      isRunning.current = false;
      setHeld(false);
    };
    result.then(end, (error: unknown) => {
      end();
      console.warn('What a press has started failed', error);
    });
  };

  return (
    <Pressable
      accessibilityRole={role}
      testID={label}
      aria-label={about ? `${words}, ${about}` : words}
      aria-busy={isBusy || undefined}
      // Nothing to press, or only a larger reach of something else: a keyboard passes over it.
      tabIndex={role === 'none' ? -1 : undefined}
      {...rest}
      disabled={disabled}
      onPress={onPress || label ? loggingErrors(press) : undefined}
      style={({ pressed }) => [style, (pressed || (isHeld && !isBusy)) && { opacity: activeOpacity }]}
    >
      <PressArea hitSlop={rest.hitSlop} isIcon={isValidElement(children) && children.type === Icon} />
      {children}
    </Pressable>
  );
}
