import type { ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle, ViewInstance } from 'react-native';
import { View } from 'react-native';
import { type Box, measureOnScreen } from '#/platform/screen';
import { tour } from './tour';

interface Props {
  zone: number;
  text: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Marks its children as a step of the guided tour. */
export function TourZone({ zone, text, style, children }: Props) {
  const view = useRef<ViewInstance>(null);
  useEffect(() => {
    const measure = () =>
      new Promise<Box | null>((resolve) => {
        if (view.current) measureOnScreen(view.current, resolve);
        else resolve(null);
      });
    return tour.addStep({ zone, text, measure });
  }, [zone, text]);
  return (
    <View ref={view} collapsable={false} style={style}>
      {children}
    </View>
  );
}
