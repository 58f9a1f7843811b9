import { isValidElement, type ReactNode, type Ref, use, useRef, useState } from 'react';
import {
  type AccessibilityRole,
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { isStrayPress } from '#/platform/strayPress';
import { loggingErrors } from '#/platform/keepRunningAfterErrors';
import { afterAllTransitions } from '#/platform/transitions';
import { busyWhen } from './busyWhen';
import { Icon } from './Icon';
import { ReaderFocusContext } from './ReaderFocusContext';
import { HitArea } from './HitArea';

export interface TouchableProps extends Omit<
  PressableProps,
  'ref' | 'role' | 'children' | 'style' | 'onPress' | 'accessibilityRole' | 'accessibilityLabel'
> {
  children?: ReactNode;
  /** Names the press for analytics, and the control for tests. Screen readers don't say it. */
  eventName?: string;
  /** Logged with `eventName`. */
  eventParams?: object;
  /** For screen readers, if the control shows no text. */
  'aria-label'?: string;
  /** Read after the `aria-label`. Tells equal controls apart, by the name of a user or a product, for example. */
  labelSuffix?: string | null;
  role?: AccessibilityRole;
  style?: StyleProp<ViewStyle>;
  /**
   * If it returns a promise, the control looks pressed until that has settled. It ignores further presses until then, and
   * until an alert about the result has had time to open.
   */
  onPress?: () => unknown;
  /** Ignores presses, and tells screen readers that the control is busy. */
  isBusy?: boolean;
  /** Opacity while pressed. */
  activeOpacity?: number;
  ref?: Ref<ViewInstance>;
}

export type PressLogger = (eventName: string, eventParams: object | undefined) => void;

let logPress: PressLogger | null = null;

/** Sets the function that logs each press of a control with an `eventName`. */
export function setPressLogger(logger: PressLogger | null): void {
  logPress = logger;
}

const drawingMs = 50;

/** A `Pressable` that logs presses and ignores accidental ones. */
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
  'aria-label': label,
  labelSuffix,
  ...rest
}: TouchableProps) {
  const setReaderFocus = use(ReaderFocusContext);
  const isRunning = useRef(false);
  const [isPending, setPending] = useState(false);

  const press = (event?: GestureResponderEvent) => {
    if (isBusy || isRunning.current || isStrayPress(isRunning, event)) return;
    // React Native's types still allow a numeric tag, as in the old architecture.
    if (typeof event?.currentTarget === 'object') setReaderFocus?.(event.currentTarget);
    if (eventName) logPress?.(eventName, eventParams);
    const result = onPress?.();
    if (!(result instanceof Promise)) return;
    isRunning.current = true;
    setPending(true);
    const end = () => {
      setPending(false);
      // Until the alert covers this control, a second press would send the same again.
      afterAllTransitions(() => setTimeout(() => (isRunning.current = false), drawingMs));
    };
    result.then(end, (error: unknown) => {
      end();
      console.warn('The promise that onPress returned was rejected', error);
    });
  };

  const spoken = [label, labelSuffix].filter(Boolean).join(', ') || undefined;
  // Screen readers would read a disabled `Pressable` as "disabled", although there is nothing to press.
  if (role === 'none' && (disabled || !onPress)) {
    const { ref, accessible = true } = rest;
    return (
      <View ref={ref} accessible={accessible} role={role} aria-label={spoken} testID={eventName} style={style}>
        {children}
      </View>
    );
  }
  return (
    <Pressable
      accessibilityRole={role}
      testID={eventName}
      aria-label={spoken}
      {...busyWhen(isBusy)}
      // Only enlarges another control's touch area: keep it out of the tab order.
      tabIndex={role === 'none' ? -1 : undefined}
      // VoiceOver couldn't reach the controls inside such an area.
      accessible={role !== 'none'}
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
