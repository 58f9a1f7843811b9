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
import { loggingErrors } from '#/platform/keepRunningAfterErrors';
import { Icon } from './Icon';
import { PressContext } from './PressContext';
import { HitArea } from './HitArea';

export interface TouchableProps extends Omit<
  PressableProps,
  'ref' | 'role' | 'children' | 'style' | 'onPress' | 'accessibilityRole' | 'accessibilityLabel'
> {
  children?: ReactNode;
  /** Names a press in the log, and the control for tests. Nobody hears it. */
  eventName?: string;
  /** What the log says of a press besides. */
  eventParams?: object;
  /** Read out where no words stand on the control. */
  'aria-label'?: string;
  /** Tells it from equal ones for those who hear it: the name of whom or what it is for, after the `aria-label`. */
  labelSuffix?: string | null;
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

export type PressLogger = (eventName: string, eventParams: object | undefined) => void;

let logPress: PressLogger | null = null;

/** Hears of every press of a labelled control. */
export function setPressLogger(logger: PressLogger | null): void {
  logPress = logger;
}

/** Whatever can be pressed. */
export function Touchable({
  eventName,
  eventParams,
  role = 'button',
  style,
  onPress,
  isBusy = false,
  disabled,
  activeOpacity = 0.6,
  children,
  'aria-label': words,
  labelSuffix,
  ...rest
}: TouchableProps) {
  const rememberPress = use(PressContext);
  const isRunning = useRef(false);
  const [isPending, setHeld] = useState(false);

  const press = (event?: GestureResponderEvent) => {
    if (isBusy || isRunning.current || isStrayPress(isRunning, event)) return;
    // React Native's types still allow the tag of the old architecture.
    if (typeof event?.currentTarget === 'object') rememberPress?.(event.currentTarget);
    if (eventName) logPress?.(eventName, eventParams);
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
      testID={eventName}
      aria-label={labelSuffix ? `${words}, ${labelSuffix}` : words}
      aria-busy={isBusy || undefined}
      // Nothing to press, or only a larger reach of something else: a keyboard passes over it.
      tabIndex={role === 'none' ? -1 : undefined}
      {...rest}
      disabled={disabled}
      onPress={onPress || eventName ? loggingErrors(press) : undefined}
      style={({ pressed }) => [style, (pressed || (isPending && !isBusy)) && { opacity: activeOpacity }]}
    >
      <HitArea hitSlop={rest.hitSlop} isIcon={isValidElement(children) && children.type === Icon} />
      {children}
    </Pressable>
  );
}
