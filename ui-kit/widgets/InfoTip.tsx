import { isValidElement, type ReactNode, useRef } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { Tip, useTipTimer } from './Tip';

export interface InfoTipProps {
  label?: string;
  /** What it explains, for those who hear it. */
  about?: string | null;
  /** What the tip says. */
  tip: ReactNode;
  /** The same in words, where it is drawn. */
  spoken?: string;
  /** How long it stays, in ms. */
  duration?: number;
  onOpen?: () => void;
  style?: StyleProp<ViewStyle>;
  /** What is pressed. */
  children: ReactNode;
}

/** A press shows a few words at the thing pressed, which go by themselves. */
export function InfoTip({ label, about, tip, spoken, duration = 3000, onOpen, style, children }: InfoTipProps) {
  const trigger = useRef<ViewInstance>(null);
  const timer = useTipTimer(duration);
  const press = () => {
    onOpen?.();
    timer.open();
  };
  const isIcon = isValidElement(children) && children.type === Icon;
  return (
    <>
      <Touchable
        ref={trigger}
        label={label}
        aria-label={about || isIcon ? t('dialog_info') : undefined}
        about={about}
        hitSlop={8}
        onPress={press}
        style={style}
      >
        {children}
      </Touchable>
      <Tip isOpen={timer.isOpen} onClose={timer.close} anchor={trigger} spoken={spoken}>
        {tip}
      </Tip>
    </>
  );
}
