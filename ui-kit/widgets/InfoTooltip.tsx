import { isValidElement, type ReactNode, useRef } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { Tooltip, useTooltipTimer } from './Tooltip';

export interface InfoTooltipProps {
  eventName?: string;
  /** What it explains, for screen readers. */
  labelSuffix?: string | null;
  tip: ReactNode;
  /** What screen readers say if `tip` is not a text. */
  accessibilityText?: string;
  /** How long it stays, in ms. By default, until the user presses beside it. */
  duration?: number;
  onOpen?: () => void;
  style?: StyleProp<ViewStyle>;
  /** A press on them opens the tooltip. */
  children: ReactNode;
}

/** Shows a tooltip when its children are pressed. */
export function InfoTooltip({
  eventName,
  labelSuffix,
  tip,
  accessibilityText,
  duration,
  onOpen,
  style,
  children,
}: InfoTooltipProps) {
  const trigger = useRef<ViewInstance>(null);
  const timer = useTooltipTimer(duration);
  const press = () => {
    onOpen?.();
    timer.open();
  };
  const isIcon = isValidElement(children) && children.type === Icon;
  return (
    <>
      <Touchable
        ref={trigger}
        eventName={eventName}
        aria-label={labelSuffix || isIcon ? t('dialog_info') : undefined}
        labelSuffix={labelSuffix}
        hitSlop={8}
        onPress={press}
        style={style}
      >
        {children}
      </Touchable>
      <Tooltip isOpen={timer.isOpen} onClose={timer.close} anchor={trigger} accessibilityText={accessibilityText}>
        {tip}
      </Tooltip>
    </>
  );
}
